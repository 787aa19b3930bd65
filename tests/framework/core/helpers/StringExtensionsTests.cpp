/*
 * Checks that nested tags close in reverse order and that markup inside the text is kept
 * unescaped.
 */
#include "framework/core/helpers/StringExtensions.h"

#include <gtest/gtest.h>

TEST(StringExtensions, WrapATextAsItStands) {
    using namespace Helpers;
    EXPECT_EQ(Color(Bold(Italic("5")), "#FF0000") + NextLine(Size("<b>", 12)),
              "<color=#FF0000><b><i>5</i></b></color><size=12><b></size>\n");
}
