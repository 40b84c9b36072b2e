#pragma once

#include "platform/values/Enum.h"
#include "tutorial/TutorialViewBase.h"

namespace tarvello {

struct SignalLaunchSoftTutorial;
struct SignalOnBuildingRoadConnectionChanged;

NAMED_ENUM(SoftTutorialType, None, Cinema, Shop1, Shop2, BurgerGame, KivoCertificates, PremiumCurrency,
           KivoCrystalsAndAmazonCoupons);

/// A short lesson that asks to be launched when its building becomes usable. Nothing creates one.
class SoftTutorialView : public TutorialViewBase {
public:
    virtual tarvello::SoftTutorialType SoftTutorialType() const = 0;
    void AddTutorialActions() override = 0;
    void OnLaunchSoftTutorial() { StartTutorialStep(); }

    // For whoever runs it to tell it of.
    virtual void OnPreloaderCloudHideEnded() {}
    virtual void OnSoftTutorialCompleted(tarvello::SoftTutorialType) {}

protected:
    Inject<SignalLaunchSoftTutorial> jSignalLaunchSoftTutorial{this};
};

/// Points at the cinema, once that is on the road.
class SoftTutorialViewCinema final : public SoftTutorialView {
public:
    tarvello::SoftTutorialType SoftTutorialType() const override { return tarvello::SoftTutorialType::Cinema; }
    void AddTutorialActions() override;

private:
    void PostConstruct() override;

    Inject<SignalOnBuildingRoadConnectionChanged> jSignalOnBuildingRoadConnectionChanged{this};
};

}  // namespace tarvello
