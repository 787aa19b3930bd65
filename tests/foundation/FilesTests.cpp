/*
 * Tests reading, writing and cleaning up against a real folder that lives for one test. A write
 * must replace the file as a whole, keep its mode, follow the links that lead to it and leave
 * nothing beside it, also when it fails. Abandoned temporary files are told by their names alone:
 * the target's name, a process id, a number and .new. The tests count on Linux for its process
 * ids, its /proc and /sys files and its error texts.
 */
#include "foundation/Files.h"

#include <gtest/gtest.h>

#include <unistd.h>
#include <thread>

using namespace foundation;

namespace {

class FilesTest : public testing::Test {
protected:
    FilesTest() { std::filesystem::create_directory(folder); }
    // remove_all deletes links without following them, so the loops and links that tests leave
    // here do no harm.
    ~FilesTest() override { std::filesystem::remove_all(folder); }

    // The process id keeps apart test programs that run at the same time; within one program the
    // tests follow each other and each removes the folder.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("files-test-" + std::to_string(getpid()));
};

TEST_F(FilesTest, AFileIsReplacedAsAWhole) {
    const auto file = folder / "save.json";
    WriteFile(file, "a long first text");
    // The length is given because a plain literal would end at the zero byte. The text is shorter
    // than the first, so a leftover tail would show.
    WriteFile(file, std::string_view("a\0b", 3));
    EXPECT_EQ(ReadFile(file), std::string("a\0b", 3));
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 1) << "nothing may be left beside it";
}

TEST_F(FilesTest, TwoWritersNeverTearAFile) {
    const auto file = folder / "save.json";
    const std::string shortText(100, 'a'), longText(200'000, 'b');
    // Returns nothing, as ASSERT macros require. A failure ends only this writer's loop, not the
    // test.
    const auto writeAndRead = [&](const std::string& text) {
        for (int i = 0; i < 30; ++i) {
            ASSERT_NO_THROW(WriteFile(file, text));
            const std::string read = ReadFile(file);
            // The comparison stands inside ASSERT_TRUE so that a failure does not print 200,000
            // characters.
            ASSERT_TRUE(read == shortText || read == longText);
        }
    };
    // Declared after the path and the texts, so it joins before they are destroyed. Both threads
    // do 30 rounds, and either text is a right answer for a read, since the other writer may have
    // come between.
    const std::jthread other(writeAndRead, longText);
    writeAndRead(shortText);
}

TEST_F(FilesTest, AReplacedFileKeepsItsModeAndNoPlantedLinkIsFollowed) {
    using std::filesystem::perms;
    const auto file = folder / "save.json", victim = folder / "victim";
    WriteFile(victim, "untouched");
    WriteFile(file, "old");
    // Group and others get no access, which differs from the usual mode of a new file; a
    // replacement that forgot the old mode would show.
    std::filesystem::permissions(file, perms::owner_read | perms::owner_write);
    // The link stands at a name that is easy to foresee for a temporary file. A writer that opened
    // it would overwrite victim.
    std::filesystem::create_symlink(victim, folder / "save.json.new");
    WriteFile(file, "new");
    EXPECT_EQ(ReadFile(victim), "untouched");
    EXPECT_EQ(std::filesystem::status(file).permissions(), perms::owner_read | perms::owner_write);
}

TEST_F(FilesTest, ALinkStaysAndWhatItLeadsToIsWritten) {
    namespace fs = std::filesystem;
    const auto link = folder / "save.json", elsewhere = folder / "elsewhere", target = elsewhere / "real.json";
    fs::create_directory(elsewhere);
    // The first link is relative and counts from the folder it stands in, not from the working
    // directory; the second is absolute. A write has to go through both to real.json.
    fs::create_symlink("elsewhere/next", link);
    fs::create_symlink(target, elsewhere / "next");
    WriteFile(link, "first");   // the target does not exist yet
    fs::permissions(target, fs::perms::owner_read | fs::perms::owner_write);
    WriteFile(link, "second");
    EXPECT_EQ(ReadFile(target), "second");
    EXPECT_EQ(fs::status(target).permissions(), fs::perms::owner_read | fs::perms::owner_write);
    EXPECT_TRUE(fs::is_symlink(link) && fs::is_symlink(elsewhere / "next"));

    WriteFile(elsewhere / "real.json.9999999-3.new", "");   // above the highest id that Linux gives
    WriteFile(elsewhere / "other.json.9999999-3.new", "");
    // Only the link's folder is given, yet the leftover beside real.json must go, because
    // save.json leads there. The one of other.json stays: no link in this folder leads to that
    // file.
    RemoveAbandonedWrites(folder);
    EXPECT_FALSE(fs::exists(elsewhere / "real.json.9999999-3.new"));
    EXPECT_TRUE(fs::exists(elsewhere / "other.json.9999999-3.new"));

    fs::remove(target);
    // Closes a circle: save.json leads to next, next to real.json, and that back to save.json. The
    // write must give up with an error instead of following it without end.
    fs::create_symlink(link, target);
    EXPECT_THROW(WriteFile(link, "round and round"), std::system_error);
}

TEST_F(FilesTest, AFailedWriteLeavesNoTemporaryFile) {
    // A folder stands where the file should go, so the write cannot succeed. It is also the one
    // entry counted at the end.
    std::filesystem::create_directory(folder / "taken");
    EXPECT_THROW(WriteFile(folder / "taken", "text"), std::system_error);
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 1);
}

TEST_F(FilesTest, OnlyTheTemporaryFilesOfDeadWritersAreRemoved) {
    // The file with this process's own id has to go although the process is alive. The one of
    // process 1 stays, unless the test itself runs as process 1, as it may in a container. The
    // rest miss a part of the pattern: the id and number, the ending, or a number without letters
    // after it.
    const std::pair<std::string, bool> staysByName[] = {
        {"save.json.9999999-3.new", false},   // above the highest id that Linux gives
        {"save.json." + std::to_string(getpid()) + "-0.new", false},
        {"save.json.1-0.new", getpid() != 1},   // the first process lives for ever
        {"save.json", true},
        {"save.json.new", true},
        {"save.json.9999999-3", true},
        {"notes.9999999-3rd.new", true}};
    for (const auto& [name, stays] : staysByName) WriteFile(folder / name, "");
    RemoveAbandonedWrites(folder);
    for (const auto& [name, stays] : staysByName) EXPECT_EQ(std::filesystem::exists(folder / name), stays) << name;
}

TEST_F(FilesTest, AnErrorNamesTheFileAndTheCause) {
    const std::string inNoFolder = folder / "nowhere" / "save.json";
    // The message is the path, a colon and the system's text for the error. A folder can be opened
    // for reading and fails only at the read; /proc/self/mem opens too, but nothing is mapped at
    // its start.
    const std::pair<std::function<void()>, std::string> cases[] = {
        {[&] { ReadFile(inNoFolder); }, inNoFolder + ": No such file or directory"},
        {[&] { WriteFile(inNoFolder, ""); }, inNoFolder + ": No such file or directory"},
        {[&] { ReadFile(folder); }, folder.string() + ": Is a directory"},
        {[&] { ReadFile("/proc/self/mem"); }, "/proc/self/mem: Input/output error"},
        // Ends before the size that it claims.
        {[&] { ReadFile("/sys/devices/system/cpu/online"); }, "/sys/devices/system/cpu/online: Input/output error"},
    };
    for (const auto& [work, message] : cases) {
        try {
            work();
            // Reached only if the work did not throw, which is a failure as well.
            ADD_FAILURE() << message;
        } catch (const std::exception& error) {
            EXPECT_EQ(error.what(), message);
        }
    }
}

}   // namespace
