// The base of modules that everybody reaches through Current(): the newest one that lives, so that tests may nest them.
//
//     class Scene : public foundation::Reachable<Scene> { ... };
#pragma once

#include <cassert>
#include <utility>

namespace foundation {

template <class Self> class Reachable {
public:
    Reachable(const Reachable&) = delete;
    static Self& Current() {
        assert(current && "it is used only while one lives");
        return *current;
    }

protected:
    Reachable() : previous(std::exchange(current, static_cast<Self*>(this))) {}
    ~Reachable() { current = previous; }

    static inline Self* current = nullptr;

private:
    Self* const previous;
};

}   // namespace foundation
