#pragma once

#include "engine/service/Csv.h"
#include "engine/service/Web.h"
#include "game/developer/importer/Columns.h"

#include <map>

namespace Developer {

// Downloads pages of one public spreadsheet as CSV, and fills one list of rows from each. A page's first line names
// the columns. If one of them is "id", rows without an id are left out.
class CustomSpreadsheetImporter {
public:
    // A list to fill. It must outlive the importer.
    struct ListField {
        template <class Row> ListField(std::string name, std::vector<Row>& list);

        std::string name;
        std::string_view rowType;
        bool (*hasColumn)(std::string_view header);
        std::function<void(const std::vector<std::string>& headers, const Rows& rows)> fill;
    };

    // `fieldPageNames` leads from the name of a list to the name of its page.
    CustomSpreadsheetImporter(std::vector<ListField> targetListsFields, std::string documentID,
                              std::map<std::string, std::string> fieldPageNames);
    CustomSpreadsheetImporter(const CustomSpreadsheetImporter&) = delete;

    // Begins the import, unless one is running. An error is logged and ends it without onComplete; the lists filled
    // until then stay. The import ends with the importer, which its own listeners must not destroy.
    void Run();

    const std::string& Output() const { return output; }   // a status line
    float Progress() const { return progress; }            // from 0 to 1

    foundation::Event<> onComplete, onOutputChanged, onProgressChanged;
    std::function<foundation::Task<WebAnswer>(WebRequest)> webClient = FetchLater;
    bool abort = false;   // stops the import before its next page

private:
    foundation::Task<> Import();
    foundation::Task<> PopulateList(ListField field, std::string pageName);
    void SetOutput(std::string line);
    void AdvanceProgress();   // by a third of one page

    const std::vector<ListField> targetListsFields;
    const std::string documentID;
    const std::map<std::string, std::string> fieldPageNames;
    std::string output;
    float progress = 0;
    std::optional<foundation::Task<>> running;
};

template <class Row>
CustomSpreadsheetImporter::ListField::ListField(std::string name, std::vector<Row>& list)
    : name(std::move(name)),
      rowType(foundation::TypeName<Row>()),
      hasColumn([](std::string_view header) { return VisitColumn<Row>(header, [](auto) {}); }) {
    fill = [&list](const std::vector<std::string>& headers, const Rows& rows) {
        list = std::vector<Row>(rows.size());
        for (std::size_t column = 0; column < headers.size(); ++column)
            VisitColumn<Row>(headers[column], [&]<class Value>(Value Row::* member) {
                for (std::size_t row = 0; row < rows.size(); ++row)
                    list[row].*member = Parse<Value>(rows[row][column]).value_or(Value{});
            });
    };
}

}   // namespace Developer
