// The game's data with the tests' own numbers, for tests of rules that expect a certain price, damage or health:
//
//     RunningGame game{{.assets = AssetsWithTestBalance()}};
//
// The numbers are the sheets in tests/game/sheets/ and the list in TestBalance.cpp. They do not follow the game's, so
// a designer may tune those, and add weapons and locations, without breaking these tests.
#pragma once

#include <filesystem>

// All tests of a process share this folder, so none may write to it.
const std::filesystem::path& AssetsWithTestBalance();
