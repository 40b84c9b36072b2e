#pragma once

#include "tutorial/hints/HintTutorialStep.h"

namespace tarvello {

/// A hint that has the player buy a field.
class FieldHintStep : public HintTutorialStep {
protected:
    /// Whether he has fewer than that, and the plot is free.
    bool NeedsField(size_t wanted, const BuildingPlace& plot) const;
};

/// Meeting the farmer, and buying a field.
class BuildFirstFarmStep final : public FieldHintStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::BuildFirstFarmHint};

    void AddTutorialActions() override;
};

/// Buying another beside it.
class BuildSecondFarmStep final : public FieldHintStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::BuildSecondFarmHint};

    void AddTutorialActions() override;
};

/// Sowing them.
class ProduceWheatTutorialHintStep final : public HintTutorialStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::ProduceWheatHint};

    void AddTutorialActions() override;
};

/// A hint that skips the growing of one field.
class SkipGrowingHintStep : public HintTutorialStep {
protected:
    /// Null when nothing grows.
    MapObjectView* FindGrowingField() const;
    void AddSkipGrowing(MapObjectView& field);
};

/// The first field.
class SkipHarvestTutorialHintStep final : public SkipGrowingHintStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::SkipFirstHarvestWheatHint};

    void AddTutorialActions() override;
};

/// The second, without a word.
class SkipSecondHarvestTutorialHintStep final : public SkipGrowingHintStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::SkipSecondHarvestWheatHint};

    void AddTutorialActions() override;
};

/// Harvesting them.
class CollectWheatTutorialHintStep final : public HintTutorialStep {
public:
    static constexpr HintStepAttribute Attribute{HintType::CollectWheat};

    void AddTutorialActions() override;
};

}  // namespace tarvello
