// One JSON file of the player's, and the rules that keep it safe. A file that could not be read in full is kept as
// NAME.broken, and until that has succeeded nothing is written over it. A write that fails is logged, and repeated
// until one succeeds; it never throws.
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

    std::optional<std::string> Read() const;   // nothing if there is no file; throws if it can't be read
    void ReportDamage(std::string_view fault);
    void Write(std::string text);

private:
    void TryToWrite();
    void WriteOwed();
    void SetAside();

    std::string fileName;
    bool isDamaged = false, mustBeSetAside = false;
    // What was to be saved last. A failed write repeats this text, and not the game's state at that time: in mid-battle
    // that may hold what no save may have.
    std::string content;
    bool isOwed = false;
    foundation::Subscription retries;   // since the first failure
};

}   // namespace Systems
