/*
 * Reads the text in one pass, adding characters to the last cell of the last row; two flags tell
 * whether a quote and a row are open.
 */
#include "engine/service/Csv.h"

#include "foundation/FieldTable.h"

namespace engine {

Rows ReadCsv(std::string_view text, const std::string& name) {
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);   // the UTF-8 byte order mark
    Rows rows;
    bool isQuoted = false, isRowOpen = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // A row begins with its first character, so a final line break adds no row, while a blank
        // line gives a row with one empty cell.
        if (!isRowOpen) rows.emplace_back(1);
        isRowOpen = true;
        std::string& cell = rows.back().back();
        const char next = i + 1 < text.size() ? text[i + 1] : '\0';
        // Inside quotes a doubled quote stands for one: "5"" gun" becomes 5" gun.
        if (text[i] == '"' && isQuoted) {
            if (next == '"')
                cell += text[++i];
            else
                isQuoted = false;
        } else if (text[i] == '"' && cell.empty()) {
            isQuoted = true;
        } else if (isQuoted) {
            cell += text[i];
        } else if (text[i] == ',') {
            rows.back().emplace_back();
        } else if (text[i] == '\n' || text[i] == '\r') {
            // A carriage return and line feed together end one row, not two.
            if (text[i] == '\r' && next == '\n') ++i;
            isRowOpen = false;
        } else {
            cell += text[i];
        }
    }
    if (isQuoted)
        foundation::Where(name).Fail("has a quote in row " + std::to_string(rows.size()) + " that is never closed");
    return rows;
}

}   // namespace engine
