// The program's log. An error names the file, the asset, the field; play continues.
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace foundation {

class Log {
public:
    enum class Level { Info, Warning, Error };
    struct Entry {
        Level level;
        std::string text;
        std::string object;   // name of the object concerned; may be empty

        // "warning: object: text". Further lines of the text are indented, and other control characters replaced: a
        // text from outside can't pass for an entry of its own, nor command the terminal.
        std::string Line() const;
    };
    using Sink = std::function<void(const Entry&)>;

    static void Debug(std::string_view text);   // for developers: a release build leaves it out
    static void Info(std::string_view text, std::string_view object = {}) { Write(Level::Info, text, object); }
    static void Warning(std::string_view text, std::string_view object = {}) { Write(Level::Warning, text, object); }
    static void Error(std::string_view text, std::string_view object = {}) { Write(Level::Error, text, object); }

    // Calls the function and logs what it throws, with the object's name. True when nothing was thrown.
    static bool Guard(std::string_view object, const std::function<void()>& run);
    static void CurrentException(std::string_view object = {});   // inside a catch block
    // For what is tried again and again: logs the same fault of an object only once for each sink.
    static void CurrentExceptionOnce(std::string_view object);
    // The listener hears of every exception that is logged. An empty function removes it.
    static void SetExceptionListener(Sink listener);
    // Sends all entries to the sink instead of the terminal. Returns the sink that it replaces.
    static Sink SetSink(Sink sink);

    // While it lives, entries go into its list instead of the console.
    class Capture {
    public:
        Capture();
        ~Capture();
        Capture(const Capture&) = delete;

        std::vector<Entry> entries;
        bool Has(Level level, std::string_view part) const;
        bool Has(std::string_view part) const;   // at any level

    private:
        Sink previous;
    };

private:
    static void Write(Level level, std::string_view text, std::string_view object);
    static void WriteException(const Entry& entry);
};

}   // namespace foundation
