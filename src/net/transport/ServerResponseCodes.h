#pragma once

#include <algorithm>
#include <array>

namespace tarvello {

/// The statuses of the server's answers, and those that the game gives a request that got none.
namespace ServerResponseCodes {

enum : int {
    Continue = 100,
    SuccessOK = 200,
    SuccessCreated = 201,
    RedirectionTooManyRequests = 302,
    RedirectionNotModified = 304,
    ClientErrorBadRequest = 400,
    ClientErrorUnauthorized = 401,
    ClientErrorForbidden = 403,
    ClientErrorNotFound = 404,
    ClientErrorRequestTimeout = 408,
    LogicNotEnoughSoftMoney = 600,
    LogicNotEnoughPremiumMoney = 601,
    LogicNotEnoughResources = 602,
    LogicInvalidObjectPositionOnMap = 603,
    LogicNotAvailable = 604,
    LogicIsAlreadyUpgrading = 605,
    LogicObjectsIntersectOnMap = 606,
    LogicNotEnoughLevelForUnlock = 607,
    LogicTechnicalMaintenance = 608,
    LogicNotEnoughSpaceWarehouse = 609,
    LogicNotEnoughElectricPower = 610,
    LogicNotEnoughSomething = 611,
    LogicNotEnoughWorkers = 612,
    LogicInAppPurchaseError = 613,
    LogicAuctionClosed = 614,
    LogicAuctionBetError = 615,
    LogicGiftError = 616,
    LogicWrongTime = 617,
    LogicNotEnoughSkipFoodSupply = 618,
    LogicNotEnoughEnergyBurger = 619,
    LogicNotEnoughSkipWatchVideo = 620,
    LogicNotValidateEmailByDNS = 621,
    LogicDatabaseException = 622,
    PaymentNotConfirmed = 623,
    ResponseUnknownError = 0,
    ResponseIsNotYetProcessed = -1,
    ClientInternalException = -101,
    PoorConnection = -102,
    ResponseTimeout = -1001,
    NoInternetConnection = -1009,
};

/// The last three never succeed all the same: the transport fails every status from 400 up before it looks here.
inline constexpr std::array SuccessServerResponseCodes{SuccessOK, SuccessCreated, LogicGiftError, LogicAuctionBetError,
                                                       LogicNotValidateEmailByDNS};

inline bool IsSuccess(int code) {
    return std::ranges::find(SuccessServerResponseCodes, code) != SuccessServerResponseCodes.end();
}

}  // namespace ServerResponseCodes

}  // namespace tarvello
