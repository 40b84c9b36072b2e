/*
 * Fills the profile tooltip once per opening: city, level, experience, the products of the next
 * level, and the avatar. Nothing here follows the data afterwards. Instead, a level-up hides the
 * tooltip, and the next Show reads everything again. A camera swipe hides it too, and a second
 * Show works as a toggle.
 */
#include "ui/balance/HudTooltipProfile.h"

#include "client/input/InputSignals.h"
#include "core/utilities/UiUtilities.h"
#include "model/city/IUserCity.h"
#include "model/icons/IIconProvider.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/PlayerSignals.h"
#include "model/products/IProductsData.h"
#include "net/login/BaseUserProfile.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "platform/values/Numbers.h"
#include "platform/values/Text.h"
#include "ui/balance/BalancePanelContext.h"
#include "ui/tooltips/TooltipData.h"
#include "ui/widgets/ItemContainer.h"
#include "ui/widgets/ProductCountCard.h"

namespace tarvello {

REGISTER_COMPONENTS(HudTooltipProfile);

void HudTooltipProfile::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("CityName", _cityName)("UserLevelText", _userLevelText)("PlayerAvatar", _playerAvatar);
    fields("ExperienceValue", _experienceValue)("ExperienceBar", _experienceBarImage);
    fields("NextItemsPanel", _nextItemsPanel)("NextProducts", _nextLevelProductsContainer);
}

void HudTooltipProfile::Show() {
    // Calling Show on an open tooltip closes it, so the same button can do both.
    if (Visible()) return Hide();

    UIPanelView::Show();
    // Whichever of the two signals comes first hides the tooltip, and Hide then drops the wait for
    // the other.
    jSignalCameraSwipe->AddOnce(_whileShown, this, &HudTooltipProfile::Hide);
    jUserLevelUpSignal->AddOnce(_whileShown, this, &HudTooltipProfile::Hide);
    _cityName->SetText(ToUpper(jPlayerProfile->UserCity->CityName));
    UpdateCounters();
    ShowNextProducts();
    ShowAvatar();
}

void HudTooltipProfile::Hide() {
    // Goes first, so that a signal still waited for cannot call Hide again once the tooltip is
    // closing.
    _whileShown.Reset();
    jSignalOnNeedToHideTooltip->Dispatch();
    UIPanelView::Hide();
}

void HudTooltipProfile::UpdateCounters() {
    _userLevelText->SetText(std::to_string(jPanelContext->CurrentLevel()));
    // With 150 points of the 600 needed, a quarter of the bar is filled.
    _experienceBarImage->SetFillAmount(Share(jPanelContext->CurrentExp(), jPanelContext->NextExp()));
    _experienceValue->SetText(fmt::format("{}/{}", UiUtilities::GroupThousands(jPanelContext->CurrentExp()),
                                          UiUtilities::GroupThousands(jPanelContext->NextExp())));
}

void HudTooltipProfile::ShowNextProducts() {
    const int nextLevel = jPanelContext->CurrentLevel();  // The shown level is the stored one plus 1.
    // The container keeps its cards between openings, so without this they would pile up.
    _nextLevelProductsContainer->ClearCurrentItems();
    for (const Product& product : jProductsData->Products()) {
        // Matches one level exactly. With a stored level of 4, the player sees 5, and the products
        // whose UnlockLevel is 5 are listed; those of 4 or 6 are not.
        if (product.UnlockLevel != nextLevel) continue;

        auto& card = _nextLevelProductsContainer->AddItem<ProductCountCard>();
        card.Initialize({.ProductObject = &product,
                         .ProductSprite = jIconProvider->GetProductSprite(product.ProductTypeID),
                         .SpecialOrderSprite = jIconProvider->GetSpecialOrderIcon(product.SpecialOrder),
                         .IsCountNeed = false});
        card.ForwardTooltips({this, &HudTooltipProfile::Hide});
    }
    // At a level that unlocks nothing, the whole section goes, rather than standing empty.
    _nextItemsPanel->SetActive(_nextLevelProductsContainer->Count() > 0);
}

void HudTooltipProfile::ShowAvatar() {
    const UserProfilePtr profile = jSocialNetwork->IsUserAuthorized() ? jSocialNetwork->ActiveProfile() : nullptr;
    _playerAvatar->SetTexture(profile ? profile->image : nullptr);
    // An image without a texture is switched off, which lets the default picture be seen. This
    // covers a player who is not logged in, a missing profile and a profile without an image.
    _playerAvatar->SetEnabled(_playerAvatar->GetTexture() != nullptr);
}

}  // namespace tarvello
