// What a header needs to declare `static FieldTable Fields();`. The rows are made of foundation/Fields.h.
#pragma once

#include <span>

namespace foundation {

struct FieldRow;
using FieldTable = std::span<const FieldRow>;

}   // namespace foundation
