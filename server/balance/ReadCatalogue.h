#pragma once

#include "server/balance/Vocabulary.h"

namespace tarvello::server {

BuildingType ReadBuildingType(const Entry& row, const Vocabulary& words);

/// The building types must be in `balance` already.
Product ReadProduct(const Entry& row, const Vocabulary& words, const Balance& balance);

}  // namespace tarvello::server
