#pragma once

#include <string>

namespace Helpers {

struct ValueConverter {
    // A number short enough for a button or a bar: "999", "1.5k", "2M". Below a thousand the fraction is cut off.
    static std::string FloatToRoundedString(float value);
};

}   // namespace Helpers
