// Hooks that must all run, whatever they throw: the first exception is kept for the caller, the others are logged.
#pragma once

#include "foundation/Log.h"
#include "framework/core/Entity.h"

#include <exception>

namespace VOSKFramework::Core {

class Steps {
public:
    explicit Steps(const Entity& entity) : entity(entity) {}

    template <class Step> void Run(Step step) {
        try {
            step();
        } catch (...) {
            if (firstError)
                foundation::Log::CurrentExceptionOnce(entity.NameInLog());
            else
                firstError = std::current_exception();
        }
    }
    void RethrowFirstError() const {
        if (firstError) std::rethrow_exception(firstError);
    }

private:
    const Entity& entity;
    std::exception_ptr firstError;
};

}   // namespace VOSKFramework::Core
