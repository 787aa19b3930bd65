// The game's own data in a temporary folder, for a test that alters some of it.
#pragma once

#include "foundation/Files.h"
#include "tests/TestData.h"

struct CopyOfAssets : TemporaryFolder {
    CopyOfAssets() { std::filesystem::copy(SOURCE_FOLDER "/assets", path, std::filesystem::copy_options::recursive); }

    // Merges a JSON text into one of the files.
    void Extend(const std::string& file, std::string_view extra) const {
        Write(file, Merged(foundation::ReadFile(path / file), extra));
    }
};
