/*
 * Fills the requirements bubble for one recipe icon and places it beside that icon. Initialize
 * takes the icon and hands it to InitRequirements, which writes the texts, rebuilds the ingredient
 * cards, fits the width to them and lastly sets the position; each of these steps reads what the
 * one before has left. RequirementPanelOptimized is the entry for a pressed icon: it reuses one
 * bubble and switches its canvas on and off.
 */
#include "panels/production/RequirmentPanel.h"

#include "core/logging/Logging.h"
#include "core/utilities/UiUtilities.h"
#include "model/icons/IIconProvider.h"
#include "model/player/IPlayerExperience.h"
#include "model/player/IPlayerProfile.h"
#include "model/player/IPlayerResources.h"
#include "model/production/IProductionService.h"
#include "model/products/IProductsData.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/values/Text.h"
#include "ui/drag/DraggableProductItem.h"
#include "ui/widgets/ItemContainer.h"
#include "ui/widgets/ProductCountCard.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(RequirmentPanel, RequirementPanelOptimized);

constexpr int CardsInRow = 5;

}  // namespace

void RequirmentPanel::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("RequirmentsContainer", _requirmentsContainer)("RequirementsProductsPlane", _requirementsProductsPlane);
    fields("ProductNameText", _productNameText)("WarehouseCounter", _warehouseCounter);
    fields("ProductionTimeText", _productionTimeText)("ProductionTimeElements", _productionTimeElements);
    fields("UnlockLevelText", _unlockLevelText)("UnlockLevelElements", _unlockLevelElements);
    fields("LeftCorner", _leftCorner)("RightCorner", _rightCorner);
    fields("TopLeftCorner", _topLeftCorner)("TopRightCorner", _topRightCorner);
    fields("MaxPositionY", _maxPositionY)("MinPanelSize", _minPanelSize)("CardPitch", _cardPitch)("Borders", _borders);
}

void RequirmentPanel::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    // Get returns a pointer to the stored pointer, hence the two dereferences; the stored one must
    // not be null. A parameter of another type leaves the content untouched.
    if (const auto* icon = parameter.Get<DraggableProductItem*>()) InitRequirements(**icon);
}

void RequirmentPanel::Show() {
    UIPanelView::Show();
    GetNode().SetActive(true);
}

void RequirmentPanel::Hide() {
    UIPanelView::Hide();
    GetNode().SetActive(false);
}

void RequirmentPanel::InitRequirements(const DraggableProductItem& icon) {
    const RecipePtr& recipe = icon.ProducingItemData();
    const Product* product = recipe ? jProductsData->GetProduct(recipe->OutcomingProducts) : nullptr;
    if (!product) return;

    const bool isFarmed = ToBusinessSectorType(product->SectorID) == BusinessSectorsTypes::Farm;
    // Despite its name, the service's result is used as the duration in seconds, not as a factor.
    // Farm products take the plain time of the recipe instead.
    const float seconds = isFarmed ? recipe->ProducingTime : jProductionService->GetProductionTimeMultiplier(*recipe);
    _productionTimeText->SetText(UiUtilities::GetFormattedTimeFromSeconds_M_S(seconds));
    if (_productNameText) _productNameText->SetText(ToUpper(product->ProductName()));
    // Levels are held from zero and shown from one: a stored 4 reads 5. The check against the
    // player's level below compares the stored values.
    _unlockLevelText->SetText(std::to_string(product->UnlockLevel + 1));
    _warehouseCounter->SetText(
        std::to_string(jPlayerProfile->PlayerResources().GetProductCount(product->ProductTypeID)));

    const bool isUnlocked = jPlayerProfile->CurrentLevelData().CurrentLevel >= product->UnlockLevel;
    _productionTimeElements->SetActive(isUnlocked);
    _unlockLevelElements->SetActive(!isUnlocked);

    // Cleared even when no cards follow, because the width and the position are worked out from
    // the container's count. A locked recipe thus gets the size of a bubble without cards.
    _requirmentsContainer->ClearCurrentItems();
    IsNeedToShowProducts = isUnlocked && !recipe->IncomingProducts.empty();
    _requirementsProductsPlane->SetActive(IsNeedToShowProducts);
    if (IsNeedToShowProducts) {
        for (const auto& [input, count] : recipe->IncomingProducts) AddCard(input, count);
    }

    // The width comes first, since SetOffsets reads it to work out the distance from the icon.
    TrimPanelSize();
    SetOffsets(icon.ItemTransform(), icon.ShowRequirementsOnLeft);
}

void RequirmentPanel::AddCard(Id_Product id, int needed) {
    const Product* input = jProductsData->GetProduct(id);
    // An unknown ingredient gets no card, so the container may count fewer than the recipe lists.
    if (!input) return;
    auto* card = _requirmentsContainer->AddItem().As<ProductCountCard>().Get();
    if (!card) {
        return Logging::LogError(
            LoggingChannel::Debug,
            "Не удалось проинстанировать ProductCountCard объект, возможно он не назначен панели в инспекторе");
    }
    card->Initialize({.ProductObject = input,
                      .ProductSprite = jIconProvider->GetProductSprite(id),
                      .SpecialOrderSprite = jIconProvider->GetSpecialOrderIcon(input->SpecialOrder),
                      .CurrentProductsCount = jPlayerProfile->PlayerResources().GetProductCount(id),
                      .NeedProductsCount = needed});
}

// Further cards wrap, and the height follows by itself.
void RequirmentPanel::TrimPanelSize() {
    // With borders of 20 and a pitch of 100, three cards give a width of 320, and seven give 520,
    // because growth stops at a full row. The minimum applies when the cards ask for less.
    const auto cards = static_cast<float>(std::min(_requirmentsContainer->Count(), CardsInRow));
    GetRectTransform().SetWidth(std::max(_borders + _cardPitch * cards, _minPanelSize));
}

void RequirmentPanel::SetOffsets(const Node& productPlane, bool isLeft) {
    RectTransform& bubble = GetRectTransform();
    // The bubble is first put right on the icon, keeping its own depth, so that its anchored
    // position can be read back as the icon's place in the bubble's own layout space.
    GetNode().SetPosition({Vec2{productPlane.Position()}, GetNode().Position().z});
    const Vec2 icon = bubble.AnchoredPosition();

    // Only a bubble with more than one row of cards can be too high. It is then held at
    // _maxPositionY, and a top corner takes the place of a side one; exactly one of the four is
    // active.
    const bool isTooHigh = _requirmentsContainer->Count() > CardsInRow && icon.y > _maxPositionY;
    _leftCorner->GetNode().SetActive(!isLeft && !isTooHigh);
    _rightCorner->GetNode().SetActive(isLeft && !isTooHigh);
    _topLeftCorner->GetNode().SetActive(!isLeft && isTooHigh);
    _topRightCorner->GetNode().SetActive(isLeft && isTooHigh);

    // A bubble 320 wide with a corner of 10 moves by 160 + 30 = 190, to the left or to the right.
    const float distance = bubble.Width() / 2 + 3 * _leftCorner->Width();
    bubble.SetAnchoredPosition({icon.x + (isLeft ? -distance : distance), isTooHigh ? _maxPositionY : icon.y});
}

void RequirementPanelOptimized::Describe(Fields& fields) {
    fields("RequirmentPanel", _requirmentPanel)("Canvas", _canvas);
}

void RequirementPanelOptimized::Show(DraggableProductItem& icon) {
    // Filled and placed before the canvas is enabled, so that the previous recipe is not seen
    // first.
    _requirmentPanel->Initialize(&icon);
    _canvas->SetEnabled(true);
}

void RequirementPanelOptimized::Hide() {
    _canvas->SetEnabled(false);
}

}  // namespace tarvello
