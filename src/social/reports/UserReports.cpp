/*
 * Keeps reports in a local outbox and writes them as text files instead of sending them anywhere.
 * SendUserReport just queues, and the next Update writes each queued report and tells its callback
 * whether that worked.
 */
#include "social/reports/UserReports.h"

#include <utility>

#include <sys/utsname.h>

#include "platform/log/Log.h"
#include "platform/reactive/Time.h"
#include "platform/storage/DataFolder.h"
#include "platform/storage/Files.h"

namespace tarvello {

void LocalUserReportClient::Configure(const UserReportConfiguration& configuration) {
    _projectIdentifier = "local";
    Log::Info("User reports: self-reporting {}, events to analytics {}", configuration.IsSelfReporting,
              configuration.SendEventsToAnalytics);
}

void LocalUserReportClient::Post(const std::string& address, const std::string& contentType, const std::string& body) {
    Log::Info("User reports: POST {} ({}) {}", address, contentType, body);
}

void LocalUserReportClient::Update() {
    // The outbox is emptied before the loop, so a callback may send another report: it waits for
    // the next Update and doesn't disturb this iteration.
    for (const auto& [report, sent] : std::exchange(_outbox, {})) sent(Write(report));
}

UserReport LocalUserReportClient::CreateUserReport() const {
    UserReport report{.ProjectIdentifier = _projectIdentifier};
    // When uname fails the metadata stays empty, and readers need their own fallbacks.
    if (utsname system{}; uname(&system) == 0)
        report.DeviceMetadata = {{"Platform", system.sysname}, {"Version", system.release}};
    return report;
}

void LocalUserReportClient::SendUserReport(const UserReport& report, Callback<bool> sent) {
    _outbox.push_back({report, std::move(sent)});
}

bool LocalUserReportClient::Write(const UserReport& report) const {
    std::string text;
    for (const auto& values : {report.DeviceMetadata, report.Dimensions, report.Fields}) {
        for (const auto& [name, value] : values) text += fmt::format("{}: {}\n", name, value);
    }

    bool isWritten = false;
    Log::Guarded([&] {
        // A time of 1700000000.5 gives reports/1700000000.500.txt. If the write throws, the next
        // line isn't reached and the result stays false.
        Files::Write(*jDataFolder / fmt::format("reports/{:.3f}.txt", Time::Unix()), text);
        isWritten = true;
    });
    return isWritten;
}

}  // namespace tarvello
