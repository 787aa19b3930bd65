// One JSON file of the player's, and the rules that keep it safe. A file that could not be read in full is kept as
// NAME.broken, and until that has succeeded nothing is written over it. A write that fails is logged; it never throws.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace Systems {

class SaveFile {
public:
    explicit SaveFile(std::string_view fileName) : fileName(fileName) {}

    std::optional<std::string> Read() const;   // nothing if there is no file; throws if it can't be read
    void ReportDamage(std::string_view fault);
    void Write(std::string_view text);

private:
    void SetAside();

    std::string fileName;
    bool isDamaged = false, mustBeSetAside = false;
    bool hasWriteFailed = false;   // a run of failed writes is logged once
};

}   // namespace Systems
