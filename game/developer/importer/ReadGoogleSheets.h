#pragma once

#include "engine/service/Csv.h"
#include "engine/service/Web.h"
#include "game/developer/importer/Columns.h"

namespace Developer {

// Reads one sheet of a public spreadsheet through its export address. The calls block, and call back before they
// return. A failed download throws, and so does a cell that can't be read.
class ReadGoogleSheets {
public:
    template <class T> using Callback = std::function<void(T)>;

    static void GetTable(const std::string& id, const std::string& gridId, const Callback<Rows>& callBack);
    template <class T>
    static void FillData(const std::string& id, const std::string& gridId, const Callback<std::vector<T>>& callBack) {
        GetTable(id, gridId, [&](const Rows& table) { callBack(ToObjects<T>(table)); });
    }
    static void LoadWebClient(const std::string& id, const std::string& gridId, const Callback<std::string>& callBack);
    static void LoadWebClient(const std::string& url, const Callback<std::string>& callBack);
    static void OpenUrl(const std::string& sheetId, const std::string& gridId);   // for editing, in the browser

    static Rows SplitCsvGrid(std::string_view csvText);   // short rows are filled up with empty cells

    // The grid's first row names the columns, and its second is free for notes. Objects follow, up to the first row
    // that begins with an empty cell. An empty cell leaves its member at the default.
    template <class T> static std::vector<T> ToObjects(const Rows& grid);

    static std::string DocumentAddress(const std::string& id);
    static WebRequest RequestFor(std::string address);
};

template <class T> std::vector<T> ReadGoogleSheets::ToObjects(const Rows& grid) {
    std::vector<T> objects;
    for (std::size_t row = 2; row < grid.size() && !grid[row].front().empty(); ++row) {
        T& object = objects.emplace_back();
        for (std::size_t column = 0; column < grid[0].size(); ++column) {
            const std::string &header = grid[0][column], &cell = grid[row][column];
            try {
                if (!cell.empty()) VisitColumn<T>(header, [&](auto member) { ReadCell(cell, object.*member); });
            } catch (const foundation::DataError& error) {
                throw foundation::DataError("row " + std::to_string(row + 1) + ", " + header + ": " + error.what());
            }
        }
    }
    return objects;
}

}   // namespace Developer
