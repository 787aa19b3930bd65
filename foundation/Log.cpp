/*
 * Builds log entries and hands each one to the sink in force, which is the console until SetSink
 * replaces it. Plain messages go there through Write; a caught exception is first turned into an
 * entry, and then reaches the listener as well. The sink, the listener and the set of faults
 * already logged are shared between threads and used under one mutex, which stays locked while a
 * sink runs.
 */
#include "foundation/Log.h"

#include <algorithm>
#include <cstdio>
#include <exception>
#include <mutex>
#include <set>
#include <utility>

namespace foundation {

namespace {

void WriteToConsole(const Log::Entry& entry) {
    std::fprintf(entry.level == Log::Level::Info ? stdout : stderr, "%s\n", entry.Line().c_str());
}

Log::Sink& CurrentSink() {
    static Log::Sink sink = WriteToConsole;
    return sink;
}

Log::Sink& ExceptionListener() {
    static Log::Sink listener;
    return listener;
}

// Recursive, because CurrentExceptionOnce holds it while WriteException locks it again.
std::recursive_mutex mutex;   // background transfers log too
std::set<std::string> faultsLoggedOnce;

// Throws the exception in flight again to learn its type, so it must be called while one is being
// handled: otherwise `throw` ends the program. What isn't a std::exception keeps the text set
// here.
Log::Entry EntryOfCurrentException(std::string_view object) {
    Log::Entry entry{Log::Level::Error, "unknown exception", std::string(object)};
    try {
        throw;
    } catch (const std::exception& exception) {
        entry.text = exception.what();
    } catch (...) {
    }
    return entry;
}

}   // namespace

std::string Log::Entry::Line() const {
    static constexpr const char* prefixes[] = {"", "warning: ", "error: "};
    std::string line = prefixes[static_cast<int>(level)];
    for (const char letter : (object.empty() ? "" : object + ": ") + text) {
        // A char may be signed, so the bytes of UTF-8 letters can be negative. They aren't control
        // characters and pass unchanged.
        const bool isControl = (letter >= 0 && letter < ' ') || letter == '\x7f';
        line += isControl && letter != '\n' && letter != '\t' ? '?' : letter;
        if (letter == '\n') line += "    ";
    }
    return line;
}

void Log::Write(Level level, std::string_view text, std::string_view object) {
    const std::scoped_lock lock(mutex);
    CurrentSink()({level, std::string(text), std::string(object)});
}

void Log::Debug([[maybe_unused]] std::string_view text) {
#ifndef NDEBUG
    Info(text);
#endif
}

void Log::CurrentException(std::string_view object) { WriteException(EntryOfCurrentException(object)); }

void Log::CurrentExceptionOnce(std::string_view object) {
    const Entry entry = EntryOfCurrentException(object);
    const std::scoped_lock lock(mutex);
    // The key is the whole line, so the same text under another object is logged too.
    if (faultsLoggedOnce.insert(entry.Line()).second) WriteException(entry);
}

void Log::WriteException(const Entry& entry) {
    const std::scoped_lock lock(mutex);
    CurrentSink()(entry);
    if (ExceptionListener()) ExceptionListener()(entry);
}

void Log::SetExceptionListener(Sink listener) {
    const std::scoped_lock lock(mutex);
    ExceptionListener() = std::move(listener);
}

bool Log::Guard(std::string_view object, const std::function<void()>& run) {
    try {
        run();
        return true;
    } catch (...) {
        CurrentException(object);
        return false;
    }
}

Log::Sink Log::SetSink(Sink sink) {
    const std::scoped_lock lock(mutex);
    faultsLoggedOnce.clear();
    return std::exchange(CurrentSink(), std::move(sink));
}

// The list is declared before `previous`, so it exists before the sink that fills it is installed.
Log::Capture::Capture() : previous(SetSink([this](const Entry& entry) { entries.push_back(entry); })) {}

Log::Capture::~Capture() { SetSink(std::move(previous)); }

bool Log::Capture::Has(Level level, std::string_view part) const {
    return std::ranges::any_of(entries, [&](const Entry& entry) {
        return entry.level == level && entry.text.find(part) != std::string::npos;
    });
}

bool Log::Capture::Has(std::string_view part) const {
    return std::ranges::any_of(entries, [&](const Entry& entry) { return entry.text.find(part) != std::string::npos; });
}

}   // namespace foundation
