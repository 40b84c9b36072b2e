/*
 * Names the channels and effects that the sound code uses as keys. An effect's enumerator name is
 * itself the lookup key, which must equal the clip's upgraded name, so renaming one without the
 * other leaves the effect silent.
 */
#pragma once

#include "platform/values/Enum.h"

namespace tarvello {

// A new channel also needs an entry in SoundSettings' _soloChannelsState, or playing on it logs an
// error.
NAMED_ENUM(SoundChannel, None, Music, SoundFX);

/// Each stands for the clip whose name has the same words: `ClickButton` for "click_button".
NAMED_ENUM(SfxSoundTypes, AppNotificationIcon, AppWindow, BarrelFactory, BeamFactory, BrickFactory, BuildingChosenPlace,
           BuildingConstruction, BuildingUpgrade, BuildingUpgradeLoop, BuyKivoBucks, BuyKivoCoins, CanFactory,
           CementFactory, ChickensHouse, ClickBars, ClickBuildings, ClickButton, ClickCafe, ClickDialogueWindow,
           ClickInfoIcons, ClickMine, ClickPackedResources, ClickProduce, ClickResources, ClickRestaurants, ClickTruck,
           CloseWindow, CompletedQuest, CowsFarm, DelRoad, DrawRoad, DrinksFactory, Email, EmbientBirds1, EmbientBirds2,
           Fishery, FlyGoods, FlyStars, GamburgerFinished03, IconHappyLess60, IconHappyMore60, IngredientPlaced02,
           IngredientTaken01, MoveBuildings, NailFactory, NewLevel, NewLevel2, Planting, PointsScored04,
           PopulationIncrease, Rain, SandFactory, SheepHouse, TapsCoins, TapsPaperPlant, Thunder1, Thunder2,
           TractorFactory, TruckFactory, TurbineFactory, WaterFactory, WoodFactory, WheelTick, TrainLeaves,
           TrainArrives);

}  // namespace tarvello
