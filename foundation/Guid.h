#pragma once

#include <atomic>
#include <compare>
#include <cstddef>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

namespace foundation {

class Guid {
public:
    static Guid New();
    // Takes the form that Text() gives, in either case; nothing for any other text.
    static std::optional<Guid> Parse(std::string_view text);

    std::string Text() const;   // "0f8fad5b-d9cb-469f-a165-70867728950e"
    bool IsEmpty() const { return high == 0 && low == 0; }

    // One thread may change a GUID in this way while others compare it in that way.
    void ChangeShared(const Guid& other) {
        std::atomic_ref(high).store(other.high, std::memory_order_relaxed);
        std::atomic_ref(low).store(other.low, std::memory_order_relaxed);
    }
    bool EqualsShared(const Guid& other) {
        return std::atomic_ref(high).load(std::memory_order_relaxed) == other.high &&
               std::atomic_ref(low).load(std::memory_order_relaxed) == other.low;
    }

    friend auto operator<=>(const Guid&, const Guid&) = default;

private:
    friend struct std::hash<Guid>;
    std::uint64_t high = 0, low = 0;
};

}   // namespace foundation

template <> struct std::hash<foundation::Guid> {
    std::size_t operator()(const foundation::Guid& guid) const noexcept { return guid.high ^ guid.low; }
};
