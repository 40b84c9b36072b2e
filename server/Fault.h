#pragma once

#include <string>

namespace tarvello::server {

enum class FaultKind {
    NoAnswer,     // the connection breaks; the request is not applied
    Silence,      // nothing comes until the client gives up; the request is not applied
    Status,       // `Status` and `Body` are the answer; the request is not applied
    CutBody,      // the request is applied, and the first half of its answer arrives
    GarbledBody,  // the request is applied, and `Body` arrives in place of its answer
};

/// Something that goes wrong on purpose.
struct Fault {
    static constexpr int Always = -1;

    std::string Path;    // the whole path without the query, or its beginning followed by *
    std::string Method;  // any when empty
    FaultKind Kind = FaultKind::NoAnswer;
    int Status = 500;
    std::string Body = "<garbled>";
    int Times = 1;
};

}  // namespace tarvello::server
