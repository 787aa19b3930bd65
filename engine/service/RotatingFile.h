// A text file that grows by lines, across runs, within a size limit. When it is full it is renamed to NAME.old, which
// replaces the previous one, and a new file is begun.
#pragma once

#include <cstdint>
#include <filesystem>
#include <fstream>
#include <string_view>

namespace engine {

class RotatingFile {
public:
    static constexpr std::uintmax_t sizeLimit = 1 << 20;   // bytes

    // A file that can't be written costs a warning and its lines, nothing else.
    explicit RotatingFile(std::filesystem::path file);

    void WriteLine(std::string_view line);   // never logs, so a log sink may call it
    void Flush() { stream.flush(); }

private:
    void Open();
    void Rotate();

    std::filesystem::path file;
    std::ofstream stream;
    std::uintmax_t size = 0;
};

}   // namespace engine
