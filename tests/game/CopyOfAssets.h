// The game's own data in a temporary folder, for a test that alters some of it.
#pragma once

#include "tests/TestData.h"

struct CopyOfAssets : TemporaryFolder {
    CopyOfAssets() { std::filesystem::copy(SOURCE_FOLDER "/assets", path, std::filesystem::copy_options::recursive); }
};
