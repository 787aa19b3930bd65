#include "engine/service/RotatingFile.h"

#include "foundation/Log.h"

#include <utility>

namespace engine {

namespace {

bool EndsInMidLine(const std::filesystem::path& file) {
    std::ifstream stream(file);
    char last = 0;
    return stream.seekg(-1, std::ios::end).get(last) && last != '\n';
}

}   // namespace

RotatingFile::RotatingFile(std::filesystem::path path) : file(std::move(path)) {
    Open();
    if (!stream) foundation::Log::Warning(file.string() + " can't be written; its lines are lost");
    if (EndsInMidLine(file)) WriteLine("");   // the half line of a run that was killed must not spoil the next one
}

void RotatingFile::Open() {
    stream.close();
    stream.open(file, std::ios::app);
    std::error_code error;
    const auto found = std::filesystem::file_size(file, error);
    size = error ? 0 : found;
}

void RotatingFile::WriteLine(std::string_view line) {
    std::error_code ignored;
    if (!stream.is_open() || !std::filesystem::exists(file, ignored)) Open();   // somebody has deleted it
    line = line.substr(0, sizeLimit - 1);
    if (size + line.size() + 1 > sizeLimit) Rotate();
    stream.clear();   // a disk that was full may have room again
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
