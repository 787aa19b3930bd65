// Commands and requests: how systems speak to each other without knowing each other.
//
// A command is a plain struct. `entity.Command(DamageCommand{...})` reaches the systems of that entity which list
// IReactCommand<DamageCommand>, `world.Command(SaveCommand{})` every system of the world which lists
// IReactGlobalCommand<SaveCommand>. When the call returns, all of them have run. A command that nobody hears is
// dropped.
//
// A request asks the one system of a world that lists IRequestProvider: `world.Request<Answer>(question)`.
#pragma once

#include "foundation/SteadyList.h"
#include "framework/core/System.h"

#include <string>

namespace VOSKFramework::Core {

namespace detail {

// Commands and requests are numbered before main begins: a world keeps one list for each.
int NextMessageNumber(std::string_view name);
int MessageCount();
std::string_view MessageName(int number);
template <class T> inline const int messageNumber = NextMessageNumber(foundation::TypeName<T>());

struct Listener {
    int message = 0;
    BaseSystem* system = nullptr;
    void* reactor = nullptr;   // the system as the interface that reacts
    explicit operator bool() const { return reactor != nullptr; }
};

// In the order in which the systems were bound. A system bound twice hears everything twice.
using Listeners = foundation::SteadyList<Listener>;

// What a listener or an update throws costs neither its neighbours nor the sender. It is logged once, since it may be
// thrown in every frame.
void LogFaultOf(const Entity* owner);

void ListenToOwner(int command, BaseSystem& system, void* reactor);
void ListenToWorld(int command, BaseSystem& system, void* reactor);
void ProvideToWorld(int request, BaseSystem& system, void* provider, std::string_view answer,
                    std::string_view question);
void StopListeningToWorld(int message, BaseSystem& system);

}   // namespace detail

template <class T> class IReactCommand {
public:
    virtual void CommandReact(const T& command) = 0;

    static void Follow(Moment moment, IReactCommand& self,
                       BaseSystem& system) {   // Unbind removes all of a system's listeners at once
        if (moment == Moment::Bind) detail::ListenToOwner(detail::messageNumber<T>, system, &self);
    }
};

template <class T> class IReactGlobalCommand {
public:
    virtual void CommandGlobalReact(const T& command) = 0;

    static void Follow(Moment moment, IReactGlobalCommand& self, BaseSystem& system) {
        if (moment == Moment::Bind) detail::ListenToWorld(detail::messageNumber<T>, system, &self);
        if (moment == Moment::Unbind) detail::StopListeningToWorld(detail::messageNumber<T>, system);
    }
};

// A world has one provider for each pair of answer and question.
template <class Answer, class Question = void> class IRequestProvider {
public:
    virtual Answer Request(const Question& question) = 0;

    static void Follow(Moment moment, IRequestProvider& self, BaseSystem& system) {
        constexpr auto answer = foundation::TypeName<Answer>(), question = foundation::TypeName<Question>();
        const int request = detail::messageNumber<IRequestProvider>;
        if (moment == Moment::Bind) detail::ProvideToWorld(request, system, &self, answer, question);
        if (moment == Moment::Unbind) detail::StopListeningToWorld(request, system);
    }
};

template <class Answer> class IRequestProvider<Answer, void> {
public:
    virtual Answer Request() = 0;

    static void Follow(Moment moment, IRequestProvider& self, BaseSystem& system) {
        const int request = detail::messageNumber<IRequestProvider>;
        if (moment == Moment::Bind) detail::ProvideToWorld(request, system, &self, foundation::TypeName<Answer>(), {});
        if (moment == Moment::Unbind) detail::StopListeningToWorld(request, system);
    }
};

}   // namespace VOSKFramework::Core
