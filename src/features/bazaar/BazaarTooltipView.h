#pragma once

#include "ui/framework/UIPanelView.h"

namespace tarvello {

class IBazaarService;
class IIconProvider;
class Image;
class Label;
struct SignalOnBeginTouch;
struct SoukTopSlot;

/// The published odds of a chest. Its button opens it, and the next touch anywhere closes it.
class BazaarTooltipView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    void InitToolTip(int chestType);
    /// Until the next `InitToolTip`.
    void DisconnectButton() { _whileConnected.Reset(); }

    void Show() override;
    void Hide() override;

    Ref<Button> ToolTipButton;

private:
    void ShowProducts(const std::vector<Ref<Image>>& images, const std::vector<SoukTopSlot>& products);

    Inject<IBazaarService> jBazaarService{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<SignalOnBeginTouch> jSignalOnBeginTouch{this};

    std::vector<Ref<Image>> _commonProductImage;
    std::vector<Ref<Image>> _rareProductImage;
    Ref<Label> _commonProductChance;
    Ref<Label> _rareProductChance;
    Ref<Label> _moneyChance;
    Ref<Label> _coins;
    Ref<Label> _id;
    Scope _whileConnected;
    Scope _whileOpen;
};

}  // namespace tarvello
