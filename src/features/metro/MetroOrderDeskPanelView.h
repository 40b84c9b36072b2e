#pragma once

#include "ui/framework/UIPanelView.h"

namespace tarvello {

class BalancePanelView;
class MetroTrainView;

class MetroOrderDeskPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    std::vector<Ref<MetroTrainView>> OrderTrainViews;  ///< One for each place of the desk, from the top.
    Ref<tarvello::BalancePanelView> BalancePanelView;

private:
    void OnEnable() override;
};

}  // namespace tarvello
