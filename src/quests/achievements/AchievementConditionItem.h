#pragma once

#include "core/pools/GameObjectPullable.h"
#include "model/quests/ICondition.h"
#include "platform/canvas/graphics/Label.h"

namespace tarvello {

/// Describes a condition, and adds its counter to a title that somebody else owns. No panel has one.
class AchievementConditionItem final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;
    void OnPush() override;

    void UpdateItem(Label& title, std::string_view description, ConditionPtr condition);
    void UpdateState();

private:
    Ref<Label> _description;
    Color _completeColor;
    Color _notCompleteColor;

    Ref<Label> _title;
    std::string _caption;
    ConditionPtr _currentCondition;
};

}  // namespace tarvello
