/*
 * Records the log through a sink, with errors also kept in a second list. TakeError removes
 * expected ones; the rest fail the test on destruction.
 */
#include "support/LogWatch.h"

#include <algorithm>

#include <gtest/gtest.h>

namespace tarvello {
namespace {

auto Containing(std::string_view text) {
    return [text](const std::string& line) { return line.find(text) != std::string::npos; };
}

}  // namespace

LogWatch::LogWatch()
    : _sink([this](LogLevel level, std::string_view line) {
          _lines.emplace_back(line);
          if (level >= LogLevel::Error) _errors.emplace_back(line);
      }) {}

LogWatch::~LogWatch() {
    for (const std::string& error : _errors) ADD_FAILURE() << "An error was logged: " << error;
}

bool LogWatch::TakeError(std::string_view text) {
    return std::erase_if(_errors, Containing(text)) > 0;
}

int LogWatch::Count(std::string_view text) const {
    return static_cast<int>(std::ranges::count_if(_lines, Containing(text)));
}

}  // namespace tarvello
