/*
 * Lays out the shop's tabs, cards and products' list, and keeps what is open in three references:
 * the current strip, the card whose products are listed, and a card waiting to bounce. Choosing a
 * sector activates one strip, whose current tab then decides the heading and the subcategory tabs.
 * Scrolling closes the products' list, because it is placed over one card's button. A bounce asked
 * for before the panel is visible is held until the show effect ends.
 */
#include "panels/shop/BuildingsShopPanelView.h"

#include <algorithm>

#include "model/production/IAgroFieldBuilding.h"
#include "model/production/IProductionBuilding.h"
#include "panels/shop/BuildingItem.h"
#include "panels/shop/BuildingPropertiesTooltip.h"
#include "panels/shop/ProductsContainer.h"
#include "panels/shop/ShopFilters.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/PagedList.h"
#include "platform/canvas/controls/Toggle.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/canvas/pointer/PointerSystem.h"
#include "platform/input/Input.h"
#include "platform/json/Fields.h"
#include "platform/scene/Scene.h"
#include "platform/values/Numbers.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(BuildingsShopPanelView);

// Maps what a building makes to its production time. A production building is asked before a
// field, and one that is neither gives an empty map. If two recipes share a product, the later
// one's time stands, and a time too large for an int is held at the int's limit.
OrderedMap<Id_Product, int> ProductionTimes(IMapObject& building) {
    const auto producer = building.As<IProductionBuilding>();
    const auto field = building.As<IAgroFieldBuilding>();
    if (!producer && !field) return {};

    OrderedMap<Id_Product, int> times;
    for (const RecipePtr& recipe : producer ? producer->AvailableProducingGoods() : field->AvailableAgroProducts()) {
        times[recipe->OutcomingProducts] = SaturatingCast<int>(recipe->ProducingTime);
    }
    return times;
}

}  // namespace

void BuildingsShopPanelView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("SectorDependencieses", SectorDependencieses)("SubCategoryFilterViews", SubCategoryFilterViews);
    fields("BuildingsContainer", BuildingsContainer)("ScrollSnap", ScrollSnap)("BuildingTooltip", BuildingTooltip);
    fields("CategoryName", _txtCategoryName)("CategoryIcon", _iconCategory);
    fields("ProducingProductsContainer", _producingProductsContainer)("BottomCorner", _bottomCorner);
}

void BuildingsShopPanelView::Initialize(const WindowParameter& parameter) {
    UIPanelView::Initialize(parameter);
    // The strip of an earlier opening is kept; Town is only the start when none has been chosen.
    // `CurrentSectorDependency` dereferences the strip unchecked, so one must be set before it is
    // used.
    if (!_currentStrip) ShowSector(BusinessSectorsTypes::Town);
    ScrollSnap->IsLocked = false;
    UpdateScrolls();
}

void BuildingsShopPanelView::ShowSector(BusinessSectorsTypes sector) {
    // The search is finished before any strip is switched, so an unknown sector leaves the current
    // one standing.
    for (const Ref<BuildingsFilter>& strip : SectorDependencieses) {
        if (strip->SectorType == sector) _currentStrip = strip;
    }
    for (const Ref<BuildingsFilter>& strip : SectorDependencieses) strip->GetNode().SetActive(strip == _currentStrip);
}

void BuildingsShopPanelView::UpdateCategoryInfo(BuildingSubCategories subCategory) {
    const CategoryTab& tab = *_currentStrip->Current();
    _iconCategory->SetSprite(tab.Icon);
    _txtCategoryName->SetText(ToLocalizationString(tab.BuildingsCategory));
    // Activating the nodes is what makes the choice: `CurrentSubCategories` finds the tabs by
    // their active node, so this must come before the call below.
    for (const auto& tabs : SubCategoryFilterViews) tabs->GetNode().SetActive(tabs->Category == tab.BuildingsCategory);
    if (SubCategoryFilterView* tabs = CurrentSubCategories()) tabs->InitCategory(subCategory);
}

SubCategoryFilterView* BuildingsShopPanelView::CurrentSubCategories() const {
    for (const auto& tabs : SubCategoryFilterViews) {
        if (tabs->GetNode().IsActive()) return tabs.Get();
    }
    return nullptr;
}

// Reaches the strips of hidden sectors too, so the setting holds when the sector changes.
void BuildingsShopPanelView::EnableBuildingFiltersToggles(bool enabled) {
    for (const Ref<BuildingsFilter>& strip : SectorDependencieses) {
        for (CategoryTab* tab : strip->Filters()) tab->Toggle->SetEnabled(enabled);
    }
}

std::vector<BuildingItem*> BuildingsShopPanelView::BuildingItems() const {
    return BuildingsContainer->CurrentItems<BuildingItem>();
}

void BuildingsShopPanelView::UpdateScrolls() {
    ScrollSnap->JumpToStart();
    HideProductInfo();
    BuildingTooltip->Hide();
    // A bounce still waiting is dropped, as its card may be about to go. `ScrollToBuilding` must
    // therefore come after this, not before.
    _cardToBounce = nullptr;
}

void BuildingsShopPanelView::ScrollTo(const BuildingItem& card) {
    const std::vector<BuildingItem*> cards = BuildingItems();
    const auto found = std::ranges::find(cards, &card);
    HideProductInfo();
    // Turns the card's place into a page by its share of the list, rounding down. With 10 cards on
    // 4 pages, the card at index 7 goes to page 7 * 4 / 10 = 2, counted from 0. An unknown card,
    // or an empty list, goes to page 0 without dividing.
    ScrollSnap->GoToPage(found == cards.end() ? 0
                                              : (found - cards.begin()) * ScrollSnap->PageCount() / std::ssize(cards));
}

void BuildingsShopPanelView::ScrollToBuilding(Id_IMapObjectType type) {
    for (BuildingItem* card : BuildingItems()) {
        if (card->CurrentMapObject->ObjectTypeID != type) continue;
        ScrollTo(*card);
        if (Visible()) return card->PlayBounceAnimation();
        _cardToBounce = card;
    }
}

void BuildingsShopPanelView::ScrollToAndLock(const BuildingItem& card) {
    ScrollTo(card);
    LockScroll();
}

void BuildingsShopPanelView::LockScroll() {
    ScrollSnap->IsLocked = true;
}

void BuildingsShopPanelView::OnInfoProductButtonClick(BuildingItem& card) {
    if (_productInfoCard.Get() == &card) return HideProductInfo();
    // Deselecting comes before the card is remembered, because the mediator answers a selection
    // change with `HideProductInfo`, which would forget it again.
    card.SetSelected(false);
    _productInfoCard = card;
    _producingProductsContainer->Show();
    _producingProductsContainer->ShowProducts(ProductionTimes(*card.CurrentMapObject));
    SetInfoPanelPositionImmediately(card);
}

// Over the button that opened it, as far as the panel's width lets it.
void BuildingsShopPanelView::SetInfoPanelPositionImmediately(const BuildingItem& card) {
    auto& list = _producingProductsContainer->GetNode().Require<RectTransform>();
    // The width depends on the products just filled in, so the layout is brought up to date before
    // it is measured.
    list.UpdateLayout();
    // How far the list may move from the middle and stay inside its parent. With a parent 1000
    // wide and a list of 600, reach is 200: a button at 350 puts the list at 200 and the corner at
    // 350 - 200 = 150, still under the button. A list wider than its parent gets 0 and stays in
    // the middle.
    const float reach = std::max(list.Parent()->Width() - list.Width(), 0.0f) / 2;
    const auto& button = card.InfoAboutProductsButton().GetNode().Require<RectTransform>();
    const float buttonX = list.Parent()->GetNode().ToLocal(button.WorldCenter()).x;
    const float listX = Clamp(buttonX, -reach, reach);
    list.SetAnchoredPosition({listX, list.AnchoredPosition().y});
    _bottomCorner->SetAnchoredPosition({buttonX - listX, _bottomCorner->AnchoredPosition().y});
}

void BuildingsShopPanelView::HideProductInfo() {
    _productInfoCard = nullptr;
    _producingProductsContainer->Hide();
}

// A press anywhere but on the products' list, or on the button that opened it, closes that list.
void BuildingsShopPanelView::OnUpdate() {
    if (!_productInfoCard || !jInput->MouseWentDown()) return;
    // The button is spared because its own click closes the list. Were the list closed here at the
    // press, that click would find no card remembered and open it again.
    const auto keepsItOpen = [this](const Node* hit) {
        return hit->IsWithin(_producingProductsContainer->GetNode()) ||
               hit->IsWithin(_productInfoCard->InfoAboutProductsButton().GetNode());
    };
    const std::vector<Node*> hits = GetScene().System<PointerSystem>().HitsAt(jInput->MousePosition());
    if (std::ranges::none_of(hits, keepsItOpen)) HideProductInfo();
}

void BuildingsShopPanelView::ShowEffectEnded() {
    UIPanelView::ShowEffectEnded();
    // The reference is emptied as it is taken, so one request gives one bounce.
    if (const Ref<BuildingItem> card = std::exchange(_cardToBounce, nullptr)) card->PlayBounceAnimation();
}

void BuildingsShopPanelView::HideEffectEnded() {
    // Every strip gets its filters back, hidden ones included, so nothing switched off during this
    // showing lasts into the next.
    for (const Ref<BuildingsFilter>& strip : SectorDependencieses) strip->SetActiveFilters(true);
    UIPanelView::HideEffectEnded();
}

}  // namespace tarvello
