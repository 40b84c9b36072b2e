/*
 * Saves a report as "name: value" lines in a text file named after the current time, and starts
 * new reports with the system's name and release.
 */
#include "platform/vendors/UserReports.h"

#include <sys/utsname.h>

#include "platform/log/Log.h"
#include "platform/reactive/Time.h"
#include "platform/reactive/Timers.h"
#include "platform/storage/DataFolder.h"
#include "platform/storage/Files.h"

namespace tarvello {

UserReport LocalUserReportClient::CreateUserReport() const {
    utsname system{};
    if (uname(&system) != 0) return {};
    return {.DeviceMetadata = {{"Platform", system.sysname}, {"Version", system.release}}};
}

void LocalUserReportClient::SendUserReport(const UserReport& report, Callback<bool> sent) {
    std::string text;
    for (const auto& values : {report.DeviceMetadata, report.Dimensions, report.Fields}) {
        for (const auto& [name, value] : values) text += fmt::format("{}: {}\n", name, value);
    }

    // Becomes true only once `Write` has returned, so a write that throws is reported as false.
    bool isWritten = false;
    Log::Guarded([&] {
        Files::Write(*jDataFolder / fmt::format("reports/{:.3f}.txt", Time::Unix()), text);
        isWritten = true;
    });
    // Even a finished write is answered through a timer, to keep the interface's promise of a
    // later answer.
    AfterReal(0, {this, [=] { sent(isWritten); }});
}

}  // namespace tarvello
