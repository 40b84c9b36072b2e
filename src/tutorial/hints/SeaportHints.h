#pragma once

#include "tutorial/hints/HintTutorialStep.h"

namespace tarvello {

class ISeaportOrderDeskService;

/// The seaport's hints lead to the second upgrade of the apartments, and pass by themselves once that has begun.
class SeaportHintStep : public HintTutorialStep {
public:
    void AddTutorialActions() override;

protected:
    virtual void AddScript(MapObjectView& apartments, MapObjectView& seaport) = 0;

    Inject<ISeaportOrderDeskService> jSeaportService{this};
};

/// Seeing what the apartments lack, and where it comes from.
class StartSeaportHintStep final : public SeaportHintStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::StartSeaport};

private:
    void AddScript(MapObjectView& apartments, MapObjectView& seaport) override;
    void AddExplanation(std::string_view way);
    void AddGoToSeaport();
};

/// Shuffling the order that pays the wrong material.
class ShuffleSeaportHintStep final : public SeaportHintStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::SeaportShuffle};

private:
    void AddScript(MapObjectView& apartments, MapObjectView& seaport) override;
};

/// Sending the order that has come in its place.
class SendSeaportOrderHintTutorialStep final : public SeaportHintStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::SendSeaportOrder};

private:
    bool LeadsThroughPurchases() const override { return true; }
    void AddScript(MapObjectView& apartments, MapObjectView& seaport) override;
    void AddWaitForOrder();
    void AddNextPress();
    void AddPurchase(Button& load);
};

/// Loading its reward into the apartments.
class FinalSeaportHintStep final : public SeaportHintStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::SeaportFinal};

private:
    bool LeadsThroughPurchases() const override { return true; }
    void AddScript(MapObjectView& apartments, MapObjectView& seaport) override;
};

}  // namespace tarvello
