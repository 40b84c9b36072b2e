/*
 * Keeps a list of records in memory and copies it to and from one JSON file. Init names the file
 * and loads it; after that AddData and Remove change only the memory until SaveData writes the
 * list. A file that is too old or cannot be read is deleted and the list starts empty. Errors of
 * reading and writing are logged and go no further, so callers are not told of them.
 */
#include "net/cache/LocalDataManager.h"

#include <algorithm>

#include "core/game/IBuildSettings.h"
#include "core/logging/IDebug.h"
#include "net/cache/LocalRequestData.h"
#include "platform/json/Fields.h"
#include "platform/object/ClassName.h"
#include "platform/reactive/Time.h"
#include "platform/storage/Files.h"
#include "platform/values/Format.h"

namespace tarvello {

namespace {

/// The classes of record that the file can hold, by name; null for any other.
LocalRecordPtr CreateRecord(std::string_view className) {
    if (className == TypeId::Of<LocalReuqestDataKeeper>().Name()) return std::make_shared<LocalReuqestDataKeeper>();
    return nullptr;
}

std::vector<LocalRecordPtr> ReadRecords(const std::filesystem::path& file) try {
    std::vector<LocalRecordPtr> records;
    const Json root = Json::Parse(Files::Read(file).value_or(""));
    for (const Json& stored : root["StorageObjects"].Items()) {
        // The next line reads through the new pointer, so an unknown class must not get past
        // Reject. One such record costs the whole file, not just itself, because LoadData then
        // deletes it.
        if (!records.emplace_back(CreateRecord(stored["Class"].AsText()))) stored["Class"].Reject("a class of record");
        FillFromJson(stored["Fields"], *records.back());
    }
    return records;
} catch (const JsonError& error) {
    throw std::runtime_error(fmt::format("{}: {}", file.string(), error.what()));
}

Json WriteRecords(const std::vector<LocalRecordPtr>& records) {
    Json::Array stored;
    for (const LocalRecordPtr& record : records) {
        // The class name is what CreateRecord looks up on reading, so renaming a record's class
        // makes files written earlier count as damaged.
        stored.push_back(Json::Object{{"Class", ClassNameOf(*record)}, {"Fields", Fields::Of(*record).Write()}});
    }
    return Json::Object{{"StorageObjects", std::move(stored)}};
}

}  // namespace

void LocalDataManager::Init(std::filesystem::path rootPath, std::string rootName) {
    _rootPath = std::move(rootPath);
    _rootName = std::move(rootName);
    // Without this, a second Init would meet the guard in LoadData and keep the records of the
    // former file.
    _isLoaded = false;
    LoadData();
}

void LocalDataManager::LoadData() {
    jDebug->Log("Loading local data from " + FilePath().string());
    if (_isLoaded) return jDebug->LogWarning("Local data has already been loaded!");

    const std::optional<int64_t> written = Files::WriteTime(FilePath());
    if (!written) {
        _storageObjects.clear();
        return jDebug->Log("Local data file does not exist. Created new empty local data object!");
    }

    const double hours = (Time::Unix() - static_cast<double>(*written)) / 3600;
    // With a validity of 24, a file 24 or 30 hours old is deleted and one of 23 is kept. A file
    // dated two hours ahead counts as 0 hours old and is kept too, but a validity of 0 drops every
    // file.
    if (jBuildSettings->LocalDataValidityHours <= std::max(hours, 0.0)) {
        jDebug->Log("Local data is old! ElapsedTime: " + ToText(hours));
        return DeleteFileAndRecords();
    }

    try {
        _storageObjects = ReadRecords(FilePath());
        _isLoaded = true;
        jDebug->Log("Local data loaded successfully!");
    } catch (const std::exception& error) {
        jDebug->LogException(error);
        DeleteFileAndRecords();
    }
}

void LocalDataManager::SaveData() {
    jDebug->Log("Saving local data...");
    if (!KnowsItsFile()) return;
    try {
        Files::Write(FilePath(), WriteRecords(_storageObjects).ToString());
        jDebug->Log("Local data saved successfully to " + FilePath().string());
    } catch (const std::exception& error) {
        jDebug->LogException(error);
    }
}

void LocalDataManager::AddData(LocalRecordPtr data) {
    // Creating a record serves only as a test here: what is accepted is what ReadRecords can build
    // again. Null is refused as well.
    if (!data || !CreateRecord(ClassNameOf(*data))) throw std::invalid_argument("The object is not serializable");
    _storageObjects.push_back(std::move(data));
}

bool LocalDataManager::isContains(const LocalRecordPtr& data) const {
    // Compares pointers, not contents, so an equal copy is not found. A record added twice is held
    // twice, and Remove takes out the first.
    return std::ranges::find(_storageObjects, data) != _storageObjects.end();
}

void LocalDataManager::Remove(const LocalRecordPtr& data) {
    if (isContains(data)) _storageObjects.erase(std::ranges::find(_storageObjects, data));
}

void LocalDataManager::ClearData() {
    jDebug->Log("Clearing local data...");
    if (_storageObjects.empty()) return jDebug->Log("Local data is empty. No need to clear.");
    if (KnowsItsFile()) DeleteFileAndRecords();
}

bool LocalDataManager::KnowsItsFile() const {
    if (!_rootPath.empty() && !_rootName.empty()) return true;
    jDebug->Log(_rootPath.empty() ? "File path is null or empty " : "File name is null or empty ");
    return false;
}

void LocalDataManager::DeleteFileAndRecords() {
    const std::string file = FilePath().string();
    if (!Files::WriteTime(file)) {
        jDebug->Log("Local data file does not exist at: " + file);
    } else {
        jDebug->Log("Deleting local data file at: " + file);
        Files::Delete(file) ? jDebug->Log("Local data cleared successfully!")
                            : jDebug->LogError("Cannot delete " + file);
    }
    // The records go even if the file could not be deleted.
    _storageObjects.clear();
    jDebug->Log("Created new empty local data object!");
}

}  // namespace tarvello
