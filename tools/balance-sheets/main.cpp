// Copies the numbers of the balance sheets into the defaults. tools/update-defaults builds and runs it.
//
//     update-defaults ASSETS_FOLDER
#include "engine/Engine.h"
#include "foundation/Files.h"
#include "tools/balance-sheets/Defaults.h"

#include <cstdio>

// Loads the given assets folder, reads its sheets and writes the changed files, but only if no
// sheet has a fault. All faults are printed before the error that ends the run with exit code 1,
// so they can be mended together.
int main(int count, char** words) try {
    if (count != 2) throw std::invalid_argument("usage: update-defaults ASSETS_FOLDER");
    // Must exist before ReadSheets, which works on the current engine.
    const engine::Engine engine({.assets = std::filesystem::absolute(words[1])});
    const Balance::Sheets sheets = Balance::ReadSheets();
    for (const std::string& fault : sheets.faults) std::fprintf(stderr, "%s\n", fault.c_str());
    if (!sheets.faults.empty()) throw std::runtime_error("nothing was changed; mend the sheets first");

    const auto files = Balance::UpdatedDefaults(sheets);
    for (const auto& [file, text] : files) {
        foundation::WriteFile(words[1] / file, text);
        std::printf("updated %s\n", (words[1] / file).c_str());
    }
    if (files.empty()) std::puts("The defaults agree with the sheets.");
} catch (const std::exception& error) {
    std::fprintf(stderr, "update-defaults: %s\n", error.what());
    return 1;
}
