// Waiting within a world: a job is a plain value with two functions, stepped once in each of the world's frames.
//
//     struct Wait { float RemainingTime; void Run(); bool IsComplete() const; };
//     co_await RunJob(Wait{0.5f}, *Owner->World);   // goes on within that world's update
//
// The run that RunJob returns can abort the job. An exception from the job reaches the awaiting task.
#pragma once

#include "foundation/Event.h"
#include "foundation/Task.h"
#include "framework/core/EntityManager.h"
#include "framework/core/collections/ConcurrentQueue.h"
#include "framework/core/collections/DeferredChanges.h"

#include <chrono>
#include <concepts>
#include <coroutine>
#include <exception>
#include <functional>
#include <future>
#include <vector>

namespace VOSKFramework::Core {

template <class T>
concept IVoskJob = requires(T job) {
    job.Run();
    { job.IsComplete() } -> std::convertible_to<bool>;
};

class JobRun : public Recycled {
public:
    void AbortOperation() { isAborted = true; }   // it ends at its next step, as if it were complete
    bool IsAborted() const { return isAborted; }
    bool IsFinished() const { return isFinished; }

protected:
    virtual void Run() = 0;
    virtual bool IsComplete() const = 0;
    virtual void NotifyComplete() = 0;

    class Waiter : public foundation::Signal::Wait {
    public:
        explicit Waiter(foundation::Ref<JobRun> run) : Wait(run->finish), run(std::move(run)) {}
        bool await_ready() const { return run->isFinished || run->IsComplete(); }

    protected:
        void RethrowError() const {
            if (run->error) std::rethrow_exception(run->error);
        }
        const foundation::Ref<JobRun> run;
    };

private:
    friend class ExecuteInUpdate;
    void Step();

    foundation::Signal finish;
    std::exception_ptr error;
    bool isAborted = false, isFinished = false;
};

template <class T> struct JobResult {
    bool IsAborted = false;
    T Result;
};

template <IVoskJob T> class VOSKJobRun final : public JobRun {
public:
    explicit VOSKJobRun(T job) : Job(std::move(job)) {}
    T Job;
    foundation::Event<const JobResult<T>&> OnComplete;   // after the awaiting tasks have resumed; not after an error

    friend auto operator co_await(foundation::Ref<VOSKJobRun> run) {
        struct TypedWaiter : Waiter {
            using Waiter::Waiter;
            JobResult<T> await_resume() const {
                this->RethrowError();
                const auto& run = static_cast<const VOSKJobRun&>(*this->run);
                return {run.IsAborted(), run.Job};
            }
        };
        return TypedWaiter(std::move(run));
    }

private:
    void Run() override { Job.Run(); }
    bool IsComplete() const override { return Job.IsComplete(); }
    void NotifyComplete() override { OnComplete.Invoke(JobResult<T>{IsAborted(), Job}); }
};

// Tells whether a job still runs.
template <IVoskJob T> struct JobAlive {
    foundation::Ref<VOSKJobRun<T>> CurrentJob;
    bool IsAlive() const { return CurrentJob && !CurrentJob->IsFinished(); }
};

// Another thread waits for the action with get(), a task of the main thread with co_await.
struct PendingAction : std::future<void> {
    foundation::Until operator co_await() && {
        return foundation::Until([end = share()] {
            if (end.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return false;
            end.get();   // throws what the action has thrown
            return true;
        });
    }
};

// The jobs of one world, and what other threads want done on the main one.
class ExecuteInUpdate {
public:
    template <IVoskJob T> foundation::Ref<VOSKJobRun<T>> ExecuteJob(T job) {
        foundation::Ref run = new VOSKJobRun<T>(std::move(job));
        changes.Add(run);
        return run;
    }

    // Runs the action in the world's next frame. What it throws is logged, and reaches whoever waits for it.
    PendingAction ExecuteAction(std::function<void()> action);

    void UpdateLocal();
    void Close();   // the world has ended: whoever waits for an action gets an exception

private:
    VOSKList<foundation::Ref<JobRun>> running;
    AddAndRemoveHelper<foundation::Ref<JobRun>> changes{running};
    ConcurrentQueue<std::function<void()>> actions;
};

template <IVoskJob T> foundation::Ref<VOSKJobRun<T>> RunJob(T job, World& world = EntityManager::Default()) {
    return world.GlobalUpdateSystem.ExecuteInUpdate().ExecuteJob(std::move(job));
}

/// [VOSK, Job] A job that completes when the entity holds a T, or has ended.
template <class T> struct WaitFor {
    AliveEntity Entity;
    void Run() {}
    bool IsComplete() const { return !Entity.IsAlive() || Entity.Entity->template ContainsMask<T>(); }
};

/// [VOSK, Job] A job that completes when the entity no longer holds a T, or has ended.
template <class T> struct WaitRemove {
    AliveEntity Entity;
    void Run() {}
    bool IsComplete() const { return !Entity.IsAlive() || !Entity.Entity->template ContainsMask<T>(); }
};

}   // namespace VOSKFramework::Core
