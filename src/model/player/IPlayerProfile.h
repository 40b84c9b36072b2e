#pragma once

#include "core/game/AdData.h"
#include "core/game/IHardTutorial.h"
#include "core/values/ModelIds.h"

namespace tarvello {

class IPlayerExperience;
class IPlayerResources;

/// The player's account as the server sent it, with the clocks of the daily bonus and of the restaurant's energy.
class IPlayerProfile {
public:
    virtual ~IPlayerProfile() = default;

    virtual void Describe(Fields& fields) = 0;

    /// After the load: fills the wallet and starts the clocks.
    virtual void Init() = 0;

    virtual IPlayerExperience& CurrentLevelData() const = 0;
    virtual IPlayerResources& PlayerResources() const = 0;

    /// The day that was collected last; 0 for none.
    virtual int DailyBonusDay() const = 0;
    /// A finished calendar, of 30 days or more, counts as 0.
    virtual void SetDailyBonusDay(int day) = 0;
    virtual bool IsDailyBonusColletedToday() const = 0;
    /// The bonus was collected just now.
    virtual void ResetDailyBonusTimer() = 0;

    virtual int BurgersEnergy() const = 0;
    /// Seconds until the energy is full.
    virtual float BurgersFullCooldown() const = 0;
    /// Seconds until its next point.
    virtual float BurgersCooldown() const = 0;
    /// What it costs now to fill it up, in hard currency.
    virtual int BurgersRefillPrice() const = 0;

    // Each follows the server's consent.
    virtual void DecrementBurgerEnergy() = 0;
    /// At the price that held when the server was asked.
    virtual void SkipBurgerCooldownByHardCurrency(int price) = 0;
    virtual void AddBurgerEnergyByVideo() = 0;

    int64_t CasinoFreeSpinTimeLeft() const { return 0; }
    bool CasinoHasFreeSpin() const { return true; }

    Id_IPlayerProfile Id;
    std::shared_ptr<IUserCity> UserCity;
    StepType TutorialStep = StepType::None;
    int SecondsSinceRegistration = 0;
    OrderedMap<std::string, std::string> SocialAccounts;  ///< By the network's name.
    OrderedMap<AdTypePanel, AdStructData> AdData;

    // As they were at the load. `CurrentLevelData` and `PlayerResources` have the present ones.
    int CurrentLevel = 0;
    int CurrentExp = 0;
    int KivoCoins = 0;
};

}  // namespace tarvello
