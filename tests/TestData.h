// Helpers for tests that write their own data.
#pragma once

#include <nlohmann/json.hpp>

#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <string>
#include <string_view>

// Objects are merged key by key, lists are joined, and any other value is replaced.
inline void MergeJson(nlohmann::ordered_json& base, const nlohmann::ordered_json& extra) {
    if (base.is_object() && extra.is_object())
        for (const auto& [key, value] : extra.items()) MergeJson(base[key], value);
    else if (base.is_array() && extra.is_array())
        base.insert(base.end(), extra.begin(), extra.end());
    else
        base = extra;
}

// Merges two whole JSON texts, so that a test adds to the data of its fixture:
//
//     Merged(R"({"systems": ["HealthSystem"]})", R"({"systems": ["MoveSystem"]})")
inline std::string Merged(std::string_view base, std::string_view extra) {
    auto merged = nlohmann::ordered_json::parse(base);
    MergeJson(merged, nlohmann::ordered_json::parse(extra));
    return merged.dump();
}

// An empty folder that no other test shares, even one that runs at the same time. It is removed with this object.
class TemporaryFolder {
public:
    TemporaryFolder() {
        std::filesystem::remove_all(path);
        std::filesystem::create_directories(path);
    }
    ~TemporaryFolder() { std::filesystem::remove_all(path); }
    TemporaryFolder(const TemporaryFolder&) = delete;

    void Write(const std::filesystem::path& file, std::string_view text) const {
        std::filesystem::create_directories((path / file).parent_path());
        std::ofstream(path / file) << text;
    }

    const std::filesystem::path path = std::filesystem::temp_directory_path() /
                                       ("game-test-" + std::to_string(getpid()) + "-" + std::to_string(count++));

private:
    static inline int count = 0;
};
