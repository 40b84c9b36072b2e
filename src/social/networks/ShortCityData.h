/*
 * Holds the city that a social account already owns, with the keys under which its fields are read
 * or written. The data is nested: `ShortCityData` wraps an optional city, which may in turn hold
 * the data of a second device.
 */
#pragma once

#include <optional>

#include "core/values/ModelIds.h"

namespace tarvello {

/// Which city the player keeps, when a social account already has one.
enum class SelectWorld { None, Current, Other };

struct SecondAccountData {
    void Describe(auto& fields) { fields("device_id", DeviceId)("type", DeviceType); }

    std::string DeviceId;
    std::string DeviceType;
};

struct CityData {
    // The keys belong to the outside format and are independent of the member names. A member can
    // be renamed freely, but a changed key no longer matches existing data.
    void Describe(auto& fields) {
        fields("city_name", CityName)("city_id", CityId)("level", Level)("population", Population);
        fields("access_token", AccessToken)("second_access_token", SecondAccessToken)("device_id", DeviceId);
        fields("fb_id", FacebookId)("game_center_id", GameCenterId)("google_id", GooglePlayId);
        fields("random_device_id", SecondAccountData);
    }

    std::string CityName;
    Id_IUserCity CityId;
    int Level = 0;
    int Population = 0;
    std::string AccessToken;
    std::string SecondAccessToken;
    std::string DeviceId;
    std::string FacebookId;
    std::string GameCenterId;
    std::string GooglePlayId;
    // The member hides the type of the same name, which is why the type is written with its
    // namespace.
    std::optional<tarvello::SecondAccountData> SecondAccountData;
};

struct ShortCityData {
    void Describe(auto& fields) { fields("object", CityData); }

    std::optional<tarvello::CityData> CityData;  ///< Of the other city that the account owns.
};

}  // namespace tarvello
