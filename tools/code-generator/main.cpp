// code-generator FOLDER
// Writes the generator's texts for the game's types into the folder. Files of the same names are replaced.
#include "foundation/Files.h"
#include "framework/core/EntityManager.h"
#include "tools/code-generator/GeneratedFiles.h"
#include "tools/code-generator/ProgramTypes.h"

#include <iostream>

int main(int count, char** arguments) try {
    namespace Generator = VOSKFramework::Core::Generator;
    if (count != 2 || arguments[1][0] == '-') throw std::invalid_argument("usage: code-generator FOLDER");

    const VOSKFramework::Core::EntityManager manager;
    const auto files = Generator::GeneratedFiles(Generator::ProgramTypes());
    for (const auto& [name, text] : files) {
        const auto file = std::filesystem::path(arguments[1]) / name;
        std::filesystem::create_directories(file.parent_path());
        foundation::WriteFile(file, text);
    }
    std::cout << "Wrote " << files.size() << " files to " << arguments[1] << '\n';
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}
