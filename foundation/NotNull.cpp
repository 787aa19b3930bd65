/*
 * Throws a std::logic_error whose message names the type that was missing.
 */
#include "foundation/NotNull.h"

#include <stdexcept>
#include <string>

namespace foundation {

void detail::ThrowNull(std::string_view type) {
    throw std::logic_error("a needed " + std::string(type) + " is missing");
}

}   // namespace foundation
