/*
 * Declares the map views of the two order desks and the base they share. The base overrides just
 * the showing of attention, so both desks obey the tutorial without checking it themselves. Each
 * desk adds the signals that can change its attention, and its own answer to a tap.
 */
#pragma once

#include "mapview/landmarks/AGlobalCityBuildingView.h"

namespace tarvello {

// Declarations are enough for the injected members below; the source file includes the full
// services before it uses them.
class IHardTutorial;
class IMetroOrderDeskService;
class ISeaportOrderDeskService;
struct MetroOrderDeskUpdatedSignal;
struct MetroOrderSlotLoadedSignal;
struct MetroOrderRewardCollectedSignal;
struct MetroOrderShippingSignal;
struct MetroOrderShuffledSignal;
struct MetroOrderSlotWaitingFinishedSignal;
struct SignalOnCityOrderAwardTaken;
struct SignalOnCityOrdersLoadedSignal;
struct SignalOnOrderTruckTripFinished;

/// A desk that keeps its bubble to itself until the tutorial is over.
class AOrderDeskView : public AGlobalCityBuildingView {
public:
    // A desk that overrides this again must call it, or its bubble will show during the tutorial.
    void ShowAttentionIfNeeded() override;

private:
    Inject<IHardTutorial> jHardTutorial{this};
};

/// The seaport.
class OrderDeskMapObjectView final : public AOrderDeskView {
public:
    // Reacts only if the sector is the one this building's model serves.
    void OnSectorsOrderDeskAttentionTap(Id_IBusinessSector sector);

private:
    void AddListeners() override;
    void OnBuildingTap() override;

    Inject<ISeaportOrderDeskService> jSeaportOrderDeskService{this};
};

/// The metro.
class CityOrderDeskMapObjectView final : public AOrderDeskView {
public:
    void OnCityOrderDeskAttentionTap();

private:
    void AddListeners() override;
    void OnBuildingTap() override;

    Inject<IMetroOrderDeskService> jMetroOrderDeskService{this};
    // The signals from here down serve AddListeners alone: each marks a moment when the desk's
    // attention may have changed.
    Inject<SignalOnOrderTruckTripFinished> jSignalOnOrderTruckTripFinished{this};
    Inject<SignalOnCityOrdersLoadedSignal> jSignalOnCityOrdersLoadedSignal{this};
    Inject<SignalOnCityOrderAwardTaken> jSignalOnCityOrderAwardTaken{this};
    Inject<MetroOrderDeskUpdatedSignal> jMetroOrderDeskUpdatedSignal{this};
    Inject<MetroOrderSlotWaitingFinishedSignal> jMetroOrderSlotWaitingFinishedSignal{this};
    Inject<MetroOrderSlotLoadedSignal> jMetroOrderSlotLoadedSignal{this};
    Inject<MetroOrderRewardCollectedSignal> jMetroOrderRewardCollectedSignal{this};
    Inject<MetroOrderShippingSignal> jMetroOrderShippingSignal{this};
    Inject<MetroOrderShuffledSignal> jMetroOrderShuffledSignal{this};
};

}  // namespace tarvello
