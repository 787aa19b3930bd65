// gather-documentation OUTPUT LISTS FOLDER...
// Reads the sources in the folders, and writes their documentation rows and the names of their commands into the folder
// OUTPUT. LISTS is the folder of the type lists.
#include "tools/gather-documentation/Gatherer.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <span>
#include <sstream>

namespace {

namespace fs = std::filesystem;

std::string Read(const fs::path& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw std::runtime_error("cannot read " + file.string());
    return (std::ostringstream() << stream.rdbuf()).str();
}

// An unchanged file keeps its time stamp, so that nothing is compiled again.
void WriteIfChanged(const fs::path& file, const std::string& text) {
    if (fs::exists(file) && Read(file) == text) return;
    if (!(std::ofstream(file, std::ios::binary) << text << std::flush))
        throw std::runtime_error("cannot write " + file.string());
}

std::vector<std::string> SourcesIn(std::span<char*> folders) {
    std::vector<std::string> files;
    for (const char* folder : folders)
        for (const auto& entry : fs::recursive_directory_iterator(folder))
            if (const auto& file = entry.path().native(); file.ends_with(".h") || file.ends_with(".cpp"))
                if (entry.is_regular_file()) files.push_back(file);
    std::ranges::sort(files);
    return files;
}

}   // namespace

int main(int count, char** arguments) try {
    if (count < 4) throw std::runtime_error("usage: gather-documentation OUTPUT LISTS FOLDER...");
    const fs::path lists = arguments[2];
    Documentation::Gatherer gatherer(Read(lists / "DocumentationTags.txt"), Read(lists / "Components.inc"),
                                     Read(lists / "Systems.inc"));
    auto files = SourcesIn({arguments + 3, arguments + count});
    files.push_back(lists / "RowsWithoutClass.txt");
    for (const auto& file : files) gatherer.Read(file, Read(file));

    for (const auto& error : gatherer.Errors()) std::cerr << error << '\n';
    if (!gatherer.Errors().empty()) return 1;
    const fs::path output = arguments[1];
    WriteIfChanged(output / "DocumentationRows.inc", gatherer.Table());
    WriteIfChanged(output / "CommandNames.inc", gatherer.CommandNames());
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}
