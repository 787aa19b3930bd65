/*
 * Checks that rewriting a JSON text to new values leaves the spacing, key order and number
 * spelling of unchanged parts alone.
 */
#include "foundation/Fields.h"
#include "tools/balance-sheets/JsonText.h"

#include <gtest/gtest.h>

namespace {

using foundation::Json;

TEST(RewriteJson, ChangesOnlyWhatDiffers) {
    // Numbers are tricky: 0.80 must count as equal to 0.8f, yet 16777217, which a float rounds to
    // 16777216, must count as a change.
    const std::tuple<const char*, Json, const char*> cases[] = {
        {"{ \"a\" :0.80,\r\n \"b\": 1e2 }\n", {{"b", 100}, {"a", 0.8f}}, "{ \"a\" :0.80,\r\n \"b\": 1e2 }\n"},
        {R"({"x\":,": "]\\",  "b": [1 , 2]})",
         {{"x\":,", "]\\"}, {"b", {1, 0.1f}}},
         R"({"x\":,": "]\\",  "b": [1 , 0.1]})"},
        {"[16777216]", Json::array({16777217}), "[16777217]"},
        {"[\n  1,\n  2\n]", Json::array({1}), "[\n  1\n]"},
        {R"({"a": 1, "b": 2})", {{"b", 2}, {"c", {{"d", {1, 2}}}}}, R"({"b": 2, "c": {"d": [1, 2]}})"},
        {R"({"a": []})", {{"a", {1, 2}}}, R"({"a": [1, 2]})"},
        {"{\n  \"t\": [{\"a\": 1,  \"b\": 2}]\n}", Json::parse(R"({"t": [{"b": 2, "a": 1}, {"b": 4, "a": 3}]})"),
         "{\n  \"t\": [\n      {\"a\": 1,  \"b\": 2},\n      {\"a\": 3,  \"b\": 4}\n  ]\n}"}};
    for (const auto& [text, wanted, rewritten] : cases) EXPECT_EQ(Balance::RewriteJson(text, wanted), rewritten);
}

}   // namespace
