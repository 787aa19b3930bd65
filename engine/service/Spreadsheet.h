// Tables that designers keep in a spreadsheet, read by ranges such as "Blocks!A2:G".
//
// Rows come in the sheet's order, as texts, without the empty cells at their ends. There are none when the range is
// empty, and when it can't be read: then an error stands in the log.
#pragma once

#include "engine/service/Csv.h"
#include "foundation/FieldTable.h"
#include "foundation/Task.h"

#include <filesystem>
#include <memory>
#include <string>

namespace engine {

class Spreadsheet {
public:
    virtual ~Spreadsheet() = default;
    virtual Rows Read(const std::string& range) = 0;   // holds up the frame
    virtual foundation::Task<Rows> ReadLater(std::string range) = 0;
};

struct SpreadsheetSettings {
    std::string folder = "sheets";   // of CSV files, one a sheet
    // Of the service on the net:
    std::string keyFile;   // the service account's
    std::string documentId;
    std::string applicationName;
    std::string address;       // of all documents
    std::string scope;         // what the account asks for: to read, no more
    std::string authorities;   // file of certificates to trust in place of the system's
    static foundation::FieldTable Fields();
};

// With the content of the account's key file, the document on the net; without it, the folder. A key that can't be used
// is an error.
std::unique_ptr<Spreadsheet> OpenSpreadsheet(const SpreadsheetSettings& settings, const std::string& accountKey);

}   // namespace engine
