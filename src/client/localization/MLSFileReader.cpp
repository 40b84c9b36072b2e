/*
 * Turns a CSV text into one MLSLanguage for each text column. ParseCsv splits the text into rows
 * of fields in a single pass, and ReadLanguadesFormString then walks them column by column. The
 * file variant only loads the text and hands it on.
 */
#include "client/localization/MLSFileReader.h"

#include "platform/log/Log.h"
#include "platform/storage/Files.h"
#include "platform/values/Numbers.h"

namespace tarvello::MLSFileReader {

namespace {

using Row = std::vector<std::string>;

std::vector<Row> ParseCsv(std::string_view text, const Callback<float>& progress) {
    // The loop relies on there being a last row with a last field to append to. A closing line
    // break therefore leaves a row with one empty field, which has no text column and adds nothing
    // to the languages.
    std::vector<Row> rows{Row(1)};
    bool isQuoted = false;
    for (size_t at = 0; at < text.size(); ++at) {
        const char character = text[at];
        // Within quotes a doubled quote is one literal quote, and the increment skips the second.
        // This must be tested before the single quote: "a ""b""" is read as a "b".
        if (isQuoted && text.substr(at).starts_with("\"\"")) {
            rows.back().back() += text[at++];
        } else if (character == '"') {
            isQuoted = !isQuoted;
        } else if (!isQuoted && (character == ',' || character == '\n')) {
            (character == ',' ? rows.back() : rows.emplace_back()).emplace_back();
            progress(Share(at, text.size()));
        } else if (character != '\r') {
            // Commas and line breaks within quotes land here and stay in the field.
            rows.back().back() += character;
        }
    }
    progress(1);
    return rows;
}

}  // namespace

Languages ReadLanguadesFormString(std::string_view text, FileType type, const Callback<float>& progress) {
    if (type != FileType::Csv) {
        Log::Info("MLSFileReader::ReadLanguadesFormString, return NULL!");
        return std::nullopt;
    }
    const std::vector<Row> rows = ParseCsv(text, progress);
    std::vector<MLSLanguage> languages;
    // Without a second row there are no names, and the result is an empty list rather than
    // nullopt.
    for (size_t column = 1; rows.size() > 1 && column < rows[1].size(); ++column) {
        MLSLanguage& language = languages.emplace_back(rows[1][column]);
        for (size_t row = 2; row < rows.size(); ++row) {
            // A row may be shorter than the name row; its key is then left out of the languages it
            // does not reach, whereas an empty field is added as an empty text.
            if (column < rows[row].size()) language.Add(EMLSObjectType::String, rows[row][0], rows[row][column]);
        }
    }
    return languages;
}

Languages ReadLanguadesFormFile(const std::filesystem::path& path, FileType type, const Callback<float>& progress) {
    const std::optional<std::string> text = Files::Read(path);
    return text ? ReadLanguadesFormString(*text, type, progress) : std::nullopt;
}

}  // namespace tarvello::MLSFileReader
