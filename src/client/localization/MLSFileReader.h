#pragma once

#include <filesystem>
#include <optional>

#include "client/localization/MLSLanguage.h"
#include "platform/object/Callback.h"

/// Reads a translators' sheet: a title row, a row that names a language for each column but the first, and then a key
/// and its texts in each row.
namespace tarvello::MLSFileReader {

enum class FileType { Csv };

using Languages = std::optional<std::vector<MLSLanguage>>;

/// `progress` gets the share that has been read, after every field. Nothing comes of another type, or of a missing
/// file.
Languages ReadLanguadesFormString(std::string_view text, FileType type, const Callback<float>& progress = {});
Languages ReadLanguadesFormFile(const std::filesystem::path& path, FileType type, const Callback<float>& progress = {});

}  // namespace tarvello::MLSFileReader
