#include "foundation/Files.h"

#include <gtest/gtest.h>

#include <unistd.h>

using namespace foundation;

namespace {

class FilesTest : public testing::Test {
protected:
    FilesTest() { std::filesystem::create_directory(folder); }
    ~FilesTest() override { std::filesystem::remove_all(folder); }

    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("files-test-" + std::to_string(getpid()));
};

TEST_F(FilesTest, AFileIsReplacedAsAWhole) {
    const auto file = folder / "save.json";
    WriteFile(file, "a long first text");
    WriteFile(file, std::string_view("a\0b", 3));
    EXPECT_EQ(ReadFile(file), std::string("a\0b", 3));
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 1) << "nothing may be left beside it";
}

TEST_F(FilesTest, AnErrorNamesTheFile) {
    const auto inNoFolder = folder / "nowhere" / "save.json";
    for (const auto& work : {std::function([&] { ReadFile(inNoFolder); }), {[&] { WriteFile(inNoFolder, ""); }}}) {
        try {
            work();
            ADD_FAILURE();
        } catch (const std::exception& error) {
            EXPECT_NE(std::string(error.what()).find(inNoFolder.string()), std::string::npos) << error.what();
        }
    }
}

}   // namespace
