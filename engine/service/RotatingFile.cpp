#include "engine/service/RotatingFile.h"

#include "foundation/Log.h"

#include <utility>

namespace engine {

RotatingFile::RotatingFile(std::filesystem::path path, Start start)
    : file(std::move(path)), stream(file, start == Start::Empty ? std::ios::trunc : std::ios::app) {
    if (!stream) foundation::Log::Warning(file.string() + " can't be written; its lines are lost");
    std::error_code error;
    if (const auto found = std::filesystem::file_size(file, error); !error) size = found;
}

void RotatingFile::WriteLine(std::string_view line) {
    line = line.substr(0, sizeLimit - 1);
    if (size + line.size() + 1 > sizeLimit) Rotate();
    stream << line << '\n';
    size += line.size() + 1;
}

void RotatingFile::Rotate() {
    stream.close();
    std::error_code ignored;   // if the rename fails, truncating still keeps the limit
    std::filesystem::rename(file, file.string() + ".old", ignored);
    stream.open(file, std::ios::trunc);
    size = 0;
}

}   // namespace engine
