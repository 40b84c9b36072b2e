#pragma once

#include <filesystem>
#include <memory>
#include <typeinfo>
#include <vector>

namespace tarvello {

class Fields;

/// A record of the local data file.
class ILocalRecord {
public:
    virtual ~ILocalRecord() = default;
    virtual void Describe(Fields& fields) = 0;
};

using LocalRecordPtr = std::shared_ptr<ILocalRecord>;

/// Records kept in one file between runs. Nothing in it is precious: a file that is old or damaged is thrown away.
class ILocalDataManager {
public:
    virtual ~ILocalDataManager() = default;

    /// Says where the file is, and loads it.
    virtual void Init(std::filesystem::path rootPath, std::string rootName) = 0;
    virtual void SaveData() = 0;
    virtual void LoadData() = 0;

    /// Throws for a class of record that the file cannot hold.
    virtual void AddData(LocalRecordPtr data) = 0;
    virtual bool isContains(const LocalRecordPtr& data) const = 0;
    virtual void Remove(const LocalRecordPtr& data) = 0;

    /// Deletes the file and forgets the records, unless there are none.
    virtual void ClearData() = 0;

    /// The first record of exactly this class.
    template <class T>
    std::shared_ptr<T> GetData() const {
        for (const auto& record : GetDataArray<T>()) {
            if (typeid(*record) == typeid(T)) return record;
        }
        return nullptr;
    }

    template <class T>
    std::vector<std::shared_ptr<T>> GetDataArray() const {
        std::vector<std::shared_ptr<T>> matches;
        for (const LocalRecordPtr& record : StorageObjects()) {
            if (auto match = std::dynamic_pointer_cast<T>(record)) matches.push_back(std::move(match));
        }
        return matches;
    }

private:
    virtual const std::vector<LocalRecordPtr>& StorageObjects() const = 0;
};

}  // namespace tarvello
