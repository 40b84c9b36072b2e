#pragma once

#include <map>
#include <string>
#include <vector>

#include "platform/inject/Inject.h"
#include "platform/object/Callback.h"

namespace tarvello {

struct DataFolder;

/// What a player has to say about a problem, and on which device.
struct UserReport {
    std::string ProjectIdentifier;
    std::map<std::string, std::string> DeviceMetadata;
    std::map<std::string, std::string> Dimensions;
    std::map<std::string, std::string> Fields;
};

struct UserReportConfiguration {
    bool IsSelfReporting = false;  ///< The client tells its service of its own troubles.
    bool SendEventsToAnalytics = false;
};

class IUserReportClient {
public:
    virtual ~IUserReportClient() = default;

    virtual void Configure(const UserReportConfiguration& configuration) = 0;
    /// Where the service hears that this project is about to report.
    virtual std::string PingAddress() const = 0;
    virtual void Post(const std::string& address, const std::string& contentType, const std::string& body) = 0;
    /// The client works, and calls back, only in here.
    virtual void Update() = 0;

    /// With the project and the device's metadata filled in.
    virtual UserReport CreateUserReport() const = 0;
    /// Says later whether it arrived.
    virtual void SendUserReport(const UserReport& report, Callback<bool> sent) = 0;
};

/// Stands in for a reporting service: each report becomes a file in the data folder's reports/, and whatever else
/// it would hear goes to the log.
class LocalUserReportClient final : public IUserReportClient, public Injectable {
public:
    void Configure(const UserReportConfiguration& configuration) override;
    std::string PingAddress() const override { return "reports/ping/" + _projectIdentifier; }
    void Post(const std::string& address, const std::string& contentType, const std::string& body) override;
    void Update() override;
    UserReport CreateUserReport() const override;
    void SendUserReport(const UserReport& report, Callback<bool> sent) override;

private:
    struct Outgoing {
        UserReport Report;
        Callback<bool> Sent;
    };

    bool Write(const UserReport& report) const;

    Inject<DataFolder> jDataFolder{this};
    std::string _projectIdentifier;
    std::vector<Outgoing> _outbox;
};

}  // namespace tarvello
