#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

namespace tarvello::server {

/// The statuses that the game tells apart.
enum class Status {
    Ok = 200,
    NotModified = 304,
    BadRequest = 400,
    Unauthorized = 401,
    Forbidden = 403,
    NotFound = 404,
    ServerError = 500,
    NotEnoughCoins = 600,
    NotEnoughPremium = 601,
    NotEnoughProducts = 602,
    InvalidPosition = 603,
    NotAvailable = 604,
    AlreadyUpgrading = 605,
    Occupied = 606,
    LevelTooLow = 607,
    NoPower = 610,
    NotEnoughOther = 611,
    WrongTime = 617,
    NotEnoughEnergy = 619,
    DatabaseFailure = 622,
};

/// Ends a request that is malformed or against the rules. Nothing that the request did is kept.
struct Refusal : std::runtime_error {
    Refusal(Status code, std::string_view reason) : runtime_error(std::string(reason)), Code(code) {}

    Status Code;
};

inline void Require(bool condition, Status otherwise, std::string_view reason) {
    if (!condition) throw Refusal(otherwise, reason);
}

}  // namespace tarvello::server
