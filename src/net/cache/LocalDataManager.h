/*
 * Holds the records and the place of their file, and lends the list to the typed lookups of its
 * base class.
 */
#pragma once

#include "net/cache/ILocalDataManager.h"
#include "platform/inject/Inject.h"

namespace tarvello {

class IDebug;
struct IBuildSettings;

class LocalDataManager final : public ILocalDataManager, public Injectable {
public:
    void Init(std::filesystem::path rootPath, std::string rootName) override;
    void SaveData() override;
    void LoadData() override;
    void AddData(LocalRecordPtr data) override;
    bool isContains(const LocalRecordPtr& data) const override;
    void Remove(const LocalRecordPtr& data) override;
    void ClearData() override;

private:
    // The base's GetData and GetDataArray are templates and cannot be virtual, so they reach the
    // list through this method.
    const std::vector<LocalRecordPtr>& StorageObjects() const override { return _storageObjects; }

    std::filesystem::path FilePath() const { return _rootPath / _rootName; }

    /// Logs what is missing.
    bool KnowsItsFile() const;
    void DeleteFileAndRecords();

    Inject<IDebug> jDebug{this};
    Inject<IBuildSettings> jBuildSettings{this};

    std::filesystem::path _rootPath;
    std::string _rootName;
    std::vector<LocalRecordPtr> _storageObjects;
    // Set only by a successful read, so LoadData may be tried again after a missing file.
    bool _isLoaded = false;
};

}  // namespace tarvello
