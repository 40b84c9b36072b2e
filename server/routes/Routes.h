#pragma once

#include <filesystem>

#include "server/routes/Router.h"

// One function and one file for each area of the game. A route reads its request, calls a rule and writes the answer.

namespace tarvello::server {

class PlayerStore;

inline constexpr char BundlesPath[] = "/bundles";

void AddTableRoutes(Router& router, const Balance& balance);
void AddBundleRoutes(Router& router, const std::filesystem::path& folder);
void AddProfileRoutes(Router& router);
void AddCityRoutes(Router& router);
void AddBuildingRoutes(Router& router);
void AddProductionRoutes(Router& router);
void AddPurchaseRoutes(Router& router);
void AddRestaurantRoutes(Router& router);
void AddCasinoRoutes(Router& router);
void AddCinemaRoutes(Router& router);
void AddSeaportRoutes(Router& router);
void AddBazaarRoutes(Router& router);
void AddQuestRoutes(Router& router);
void AddGiftRoutes(Router& router);
void AddSocialRoutes(Router& router, PlayerStore& players);
void AddMetroRoutes(Router& router);
void AddFoodRoutes(Router& router);
void AddCheatRoutes(Router& router);

}  // namespace tarvello::server
