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
    virtual Rows Read(const std::string& range) = 0;   // blocks
    virtual foundation::Task<Rows> ReadLater(std::string range) = 0;
};

struct SpreadsheetSettings {
    std::string folder = "sheets";   // holds one CSV file per sheet
    // The rest is for the web service.
    std::string keyFile;   // path of the service account's key
    std::string documentId;
    std::string applicationName;
    std::string address;            // the service's base URL
    std::string scope;              // the access that the token grants: read-only
    std::string authorities;        // file of certificates to trust in place of the system's
    float timeLimit = 20;           // seconds for all reads that begin together, the sign-in included
    std::string documentsAddress;   // the host of public documents, for the developers' importer
    static foundation::FieldTable Fields();
};

// Opens the web document if `accountKey` holds a key file's content, else the CSV folder. A key that can't be used
// is an error.
std::unique_ptr<Spreadsheet> OpenSpreadsheet(const SpreadsheetSettings& settings, const std::string& accountKey);

}   // namespace engine
