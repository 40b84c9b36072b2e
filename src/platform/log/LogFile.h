#pragma once

#include <filesystem>
#include <fstream>

#include "platform/log/Log.h"

namespace tarvello {

/// Writes the device log to a file, and its errors also to the terminal, both without their colour and bold tags.
/// The file that was there, or that has grown large, is kept as NAME.old.
class LogFile {
public:
    explicit LogFile(std::filesystem::path path);

private:
    void StartFile();
    void Write(LogLevel level, std::string_view line);

    std::filesystem::path _path;
    std::ofstream _file;
    LogSink _sink;
};

}  // namespace tarvello
