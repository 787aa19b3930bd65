// A spreadsheet service of our own on this machine, as strict as a real one: it gives a token only for a request that
// the account has signed, and rows only for the token.
#pragma once

#include "engine/service/Csv.h"

#include <atomic>
#include <filesystem>
#include <map>
#include <memory>
#include <string>

class TestService {
public:
    explicit TestService(const std::filesystem::path& folder);
    ~TestService();

    std::string Address() const;           // without a slash at the end
    std::string CertificateFile() const;   // to be trusted
    std::string AccountKey() const;        // the key file's content
    std::string ForeignKey() const;        // a key with the right name, signed by somebody else

    std::map<std::string, engine::Rows> ranges;
    std::atomic<int> tokenSeconds = 3600;   // how long the next token lasts
    std::atomic<int> tokens = 0;            // given out; the last one is good
    std::atomic<bool> isSilent = false;     // no request is answered meanwhile
    std::atomic<bool> areRowsEndless = false;

private:
    struct Parts;
    std::unique_ptr<Parts> parts;
};
