// Parses comma-separated values. A cell that begins with a quote may hold commas, line breaks and doubled quotes. In
// any other cell a quote is an ordinary character: 5" gun.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

using Rows = std::vector<std::vector<std::string>>;

// A quote that is still open at the end has swallowed the rows behind it: that is a DataError, which begins with
// `name`.
Rows ReadCsv(std::string_view text, const std::string& name = "the table");

}   // namespace engine
