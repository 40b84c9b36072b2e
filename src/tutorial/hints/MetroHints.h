#pragma once

#include "tutorial/hints/HintTutorialStep.h"

namespace tarvello {

class IMetroOrderDeskService;
class MetroTrainView;

/// A hint about the metro's first train. The panel cannot be closed meanwhile.
class MetroHintStep : public HintTutorialStep {
protected:
    /// Null, with the skip logged, when the city has none.
    MapObjectView* FindMetro() const;
    void AddVisitMetro(MapObjectView& metro);
    virtual void AddTrainActions(MetroTrainView& train) = 0;

    Inject<IMetroOrderDeskService> jMetroService{this};
};

/// Loading its wagons.
class MetroOrderHintStep final : public MetroHintStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::SendMetroHint};

    void AddTutorialActions() override;

private:
    void AddTrainActions(MetroTrainView& train) override;
};

/// Taking the gold that it brings back.
class MetroGetRewardHintStep final : public MetroHintStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::GetMetroRewardHint};

    void AddTutorialActions() override;

private:
    void AddTrainActions(MetroTrainView& train) override;
};

}  // namespace tarvello
