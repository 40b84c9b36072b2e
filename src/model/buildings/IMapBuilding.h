#pragma once

#include <optional>

#include "model/objects/IMapObject.h"
#include "model/prices/Price.h"
#include "model/products/ProductRequirements.h"

namespace tarvello {

struct CitizenGift;

class IObjectWithPrice {
public:
    virtual ~IObjectWithPrice() = default;

    /// Of this level.
    std::optional<tarvello::Price> Price;
};

/// A building or a road: a map object with a price and levels, whose changes the server confirms.
class IMapBuilding : public virtual IMapObject, public IObjectWithPrice {
public:
    /// Its type has a higher level.
    virtual bool IsUpgradable() const = 0;
    virtual int UpgradeUnlockPlayerLevel() const = 0;
    virtual bool IsUpgradeAvailableToPlayerLevel() const = 0;
    virtual bool CanBeUpgraded() const = 0;
    virtual int BuildingUnlockLevel() const = 0;

    /// It is finished, confirmed and unlocked, and has the road and the power that it needs.
    virtual bool IsFunctional() const = 0;

    /// Reads it again from the server.
    virtual void VerifyBuilding() = 0;

    /// Finishes the running construction for hard currency.
    virtual void SkipConstructionTimer() = 0;

    virtual const std::shared_ptr<CitizenGift>& GetCitizenGift() const = 0;
    virtual void SetCitizenGift(std::shared_ptr<CitizenGift> gift) = 0;

    bool IsLocked = false;  ///< Broken, until `ProductsToUnlock` are delivered.
    std::optional<tarvello::ProductsToUnlock> ProductsToUnlock;
    std::vector<ProductForUpgrade> ProductsForUpgrade;  ///< What its next level needs.
    int UserExpForConstruct = 0;

    Signal<> CitizenGiftChanged;
};

// The kinds whose behaviour lives wholly in their panels and services.
class IBurgerBuilding : public virtual IMapBuilding {};
class ICinemaBuilding : public virtual IMapBuilding {};
class IDecorationMapObject : public virtual IMapBuilding {};
class ILaboratory : public virtual IMapBuilding {};
class ITradingMarketBuilding : public virtual IMapBuilding {};
class ITradingShopBuilding : public virtual IMapBuilding {};

class IQuestsBuilding : public virtual IMapBuilding {
public:
    virtual BusinessSectorsTypes QuestsSectorType() const = 0;
    virtual int AchievedQuestsCount() const = 0;
    virtual int ActiveQuestsCount() const = 0;
    virtual int FirstAchievedQuestGiftBoxType() const = 0;
};

}  // namespace tarvello
