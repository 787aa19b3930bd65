// The document on the net. Each read fetches its range anew.
#pragma once

#include "engine/service/ServiceAccount.h"
#include "engine/service/Spreadsheet.h"

namespace engine {

class WebSpreadsheet final : public Spreadsheet {
public:
    WebSpreadsheet(SpreadsheetSettings settings, const std::string& accountKey);

    Rows Read(const std::string& range) override;
    foundation::Task<Rows> ReadLater(std::string range) override;

private:
    struct Source {   // outlives the spreadsheet while a request is in flight
        SpreadsheetSettings settings;
        ServiceAccount account;
        Rows Fetch(const std::string& range, WebTime::time_point end, const std::stop_token& stop);
    };
    static foundation::Task<Rows> ReadLater(std::shared_ptr<Source> source, std::string range, WebTime::time_point end);
    WebTime::time_point End();   // of the time that this frame's reads share

    std::shared_ptr<Source> source;
    std::optional<std::int64_t> frame;   // of the last read
    WebTime::time_point end;
};

}   // namespace engine
