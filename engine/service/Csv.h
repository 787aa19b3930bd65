// Parses comma-separated values. A cell that begins with a quote may hold commas, line breaks and doubled quotes. In
// any other cell a quote is an ordinary character: 5" gun.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

using Rows = std::vector<std::vector<std::string>>;

Rows ReadCsv(std::string_view text);

}   // namespace engine
