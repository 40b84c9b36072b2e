#pragma once

#include <map>
#include <string>

#include "platform/inject/Inject.h"
#include "platform/object/Callback.h"

namespace tarvello {

struct DataFolder;

/// What a player has to say about a problem, and on which device.
struct UserReport {
    std::map<std::string, std::string> DeviceMetadata;
    std::map<std::string, std::string> Dimensions;
    std::map<std::string, std::string> Fields;
};

class IUserReportClient {
public:
    virtual ~IUserReportClient() = default;

    /// With the device's metadata filled in.
    virtual UserReport CreateUserReport() const = 0;
    /// Says later whether it arrived.
    virtual void SendUserReport(const UserReport& report, Callback<bool> sent) = 0;
};

/// Stands in for a reporting service: each report becomes a file in the data folder's reports/.
class LocalUserReportClient final : public IUserReportClient, public Injectable {
public:
    UserReport CreateUserReport() const override;
    void SendUserReport(const UserReport& report, Callback<bool> sent) override;

private:
    Inject<DataFolder> jDataFolder{this};
};

}  // namespace tarvello
