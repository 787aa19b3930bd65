#pragma once

#include <string>

namespace engine {

// The wall clock as a time stamp: "2031-05-04T12:00:07Z".
std::string UtcTimeNow();

}   // namespace engine
