// A libFuzzer target for the readers of packed data. What it finds belongs into UnpackingBadBytesTests.cpp.
//
//     cmake --preset debug -B build/fuzz -DFUZZ=ON && cmake --build build/fuzz --target fuzz-unpacker
//     build/fuzz/fuzz-unpacker build/fuzz/corpus -max_total_time=180 -malloc_limit_mb=64
#include "foundation/Files.h"
#include "tests/fuzz/Unpacker.h"

using VOSKFramework::Core::Unpacker;

namespace {

Unpacker* unpacker = nullptr;   // never destroyed: the fuzzer ends the process

}   // namespace

// If the first argument is the corpus folder, puts the valid samples into it.
extern "C" int LLVMFuzzerInitialize(int* count, char*** arguments) {
    unpacker = new Unpacker;
    const std::filesystem::path corpus = *count > 1 ? (*arguments)[1] : "-";
    if (corpus.string().starts_with('-') || std::filesystem::is_regular_file(corpus)) return 0;
    std::filesystem::create_directories(corpus);
    for (int number = 0; const foundation::Bytes& sample : unpacker->Samples())
        foundation::WriteFile(corpus / ("sample-" + std::to_string(number++)),
                              std::string(sample.begin(), sample.end()));
    return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    unpacker->Accepts({data, size});
    return 0;
}
