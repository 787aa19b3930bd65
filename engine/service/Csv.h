// Tables as text: a comma ends a cell, a line break a row. Quotes around a cell keep both in it, and a doubled quote in
// there is one.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

using Rows = std::vector<std::vector<std::string>>;

Rows ReadCsv(std::string_view text);

}   // namespace engine
