// One JSON file of the player's, and the rules that keep it safe. What can't be read may be sound, and only out of
// reach for a moment: it is never replaced, moved or copied over. A file that is damaged, or that somebody else put
// there during the run, is kept as NAME.broken, and until that has succeeded nothing is written over it. A write that
// fails is logged, and repeated until one succeeds; it never throws.
#pragma once

#include "foundation/Event.h"

#include <optional>
#include <string>
#include <string_view>

namespace Systems {

class SaveFile {
public:
    explicit SaveFile(std::string_view fileName) : fileName(fileName) {}
    ~SaveFile() { WriteOwed(); }   // at the quit
    SaveFile(const SaveFile&) = delete;

    std::optional<std::string> Read();   // nothing if there is no file; throws a system_error if it can't be read
    // Returns where the damaged text is kept: in a copy, or in the file itself if none can be made. Only the first
    // report does, so that the player is told once.
    std::string ReportDamage(std::string_view fault);
    void Write(std::string text);   // does nothing before the file was read
    std::string WriteOwed();        // repeats a write that has failed; why it fails again, or nothing

private:
    void TryToWrite();
    std::string SetAside();   // returns the copy's path, or nothing if there was nothing to keep

    std::string fileName;
    bool isRead = false, isDamaged = false;
    std::optional<std::string> replaceable;   // the content that was loaded, copied or written last
    // What was to be saved last. A failed write repeats this text, and not the game's state at that time: in mid-battle
    // that may hold what no save may have.
    std::string content;
    std::string faultOfWrite;           // while a write is owed
    foundation::Subscription retries;   // since the first failure
};

}   // namespace Systems
