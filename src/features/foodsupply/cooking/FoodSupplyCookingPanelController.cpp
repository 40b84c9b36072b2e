/*
 * Runs the panel where a recipe is chosen and cooked. UpdateView writes the recipes into the card
 * models, then settles the selection, which reads them back and fills in the ingredient lines. A
 * press on the button passes through OnCookFoodClicked, which checks for room and may send the
 * player to buy what is missing, and ends in CookMeal. That coroutine blocks input until the
 * server has answered and the effects are over, then refreshes the view.
 */
#include "features/foodsupply/cooking/FoodSupplyCookingPanelController.h"

#include "client/localization/LocalizationUtils.h"
#include "client/sound/ISoundManager.h"
#include "features/foodsupply/FoodSupplyPanelContext.h"
#include "features/foodsupply/IFoodSupplyBuilding.h"
#include "features/foodsupply/IFoodSupplyService.h"
#include "features/foodsupply/cooking/FoodSupplyCookingViews.h"
#include "features/orders/BuyProductsActionCommand.h"
#include "model/icons/IIconProvider.h"
#include "model/player/IPlayerResources.h"
#include "model/player/PlayerSignals.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"
#include "platform/scene/ComponentClass.h"
#include "ui/popups/PlayerPrompts.h"
#include "ui/widgets/ProductItemView.h"

namespace tarvello {

REGISTER_COMPONENTS(FoodSupplyCookingPanelController);

void FoodSupplyCookingPanelController::Describe(Fields& fields) {
    fields("View", _view);
}

void FoodSupplyCookingPanelController::Show() {
    FoodSupplyPanelController::Show();
    for (const Card& card : _view->OrderItemsList) {
        card->Model.Clicked.Executed.AddListener(WhileShown(), [this, card] { SetItemSelected(card); });
    }
    for (const Ref<ProductItemView>& ingredient : _view->SelectedOrderProductItems) {
        ingredient->Model.ShowProductTooltip.Executed.AddListener(
            WhileShown(), [this](const TooltipData& data) { Context().jSignalOnNeedToShowTooltip->Dispatch(data); });
    }
    _view->CookFoodButton.Button->OnClick.AddListener(WhileShown(), [this] { OnCookFoodClicked(); });
    // Ingredient counts and the button's colour depend on the stock, so a warehouse change redraws
    // everything.
    Context().jWarehouseChangedSignal->AddListener(WhileShown(), [this] { UpdateView(); });
    UpdateView();
}

void FoodSupplyCookingPanelController::UpdateView() {
    UpdateAvailableItems();
    // Keeps the player's choice while its card still holds a recipe, and otherwise falls back on
    // the first card. This must follow UpdateAvailableItems, which may just have emptied the
    // chosen card. The view needs at least one card, or at(0) throws.
    SetItemSelected(_selected && _selected->Model.ResultProductRecipe ? _selected : _view->OrderItemsList.at(0));
    const bool isFull = Context().PlayerResources->IsWarehouseFull();
    _view->CookFoodButton.AvailableFace->SetColor(isFull ? _view->ForbiddenCookButtonColor : _view->CookButtonColor);
}

void FoodSupplyCookingPanelController::UpdateAvailableItems() {
    const std::vector<FoodSupplyProductRecipe>& recipes = Data().AvailableProducts;
    for (size_t index = 0; index < _view->OrderItemsList.size(); ++index) {
        FoodSupplyOrderItemModel& card = _view->OrderItemsList[index]->Model;
        // Cards past the end of the recipes, and recipes whose product is not found, get null and
        // are switched off. With three recipes and five cards, the cards at index 3 and 4 are
        // hidden.
        const FoodSupplyProduct* meal =
            index < recipes.size() ? Context().jFoodSupplyService->GetProduct(recipes[index].Id) : nullptr;
        card.ResultProductRecipe = meal ? std::optional(recipes[index]) : std::nullopt;
        card.ProductData.SetAndNotify(meal ? std::optional(*meal) : std::nullopt);
        card.IsActive.Set(meal != nullptr);
    }
}

void FoodSupplyCookingPanelController::SetItemSelected(Card card) {
    // The same card is not deselected first, because switching it off and on would restart its
    // highlight animation whenever the view is updated.
    if (_selected && _selected != card) _selected->Model.IsSelected.Set(false);
    _selected = card;
    card->Model.IsSelected.Set(true);
    UpdateSelectedOrderPanel();
}

void FoodSupplyCookingPanelController::UpdateSelectedOrderPanel() {
    // Needs a selected card, though that card may have no recipe; the name is then blank and all
    // ingredient lines are off.
    const std::optional<FoodSupplyProductRecipe>& recipe = _selected->Model.ResultProductRecipe;
    _view->SelectedProductNameText->SetText(recipe ? LocalizationUtils::GetProductText(recipe->Id) : "");
    for (size_t index = 0; index < _view->SelectedOrderProductItems.size(); ++index) {
        ProductItemModel& item = _view->SelectedOrderProductItems[index]->Model;
        const bool isNeeded = recipe && index < recipe->Products.size();
        item.IsActiveProperty.SetAndNotify(isNeeded);
        if (!isNeeded) continue;

        const auto [product, count] = recipe->Products[index];
        item.RequiredIdProperty.Set(product);
        item.RequiredCountProperty.Set(count);
        item.CurrentCountProperty.Set(Context().PlayerResources->GetProductCount(product));
        item.ProductSpriteProperty.SetAndNotify(Context().jIconProvider->GetProductSprite(product));
    }
}

void FoodSupplyCookingPanelController::OnCookFoodClicked() {
    // A meal takes one place in the warehouse. The selection is set by then, since Show runs
    // UpdateView before a press can come.
    if (!_selected->Model.ResultProductRecipe || !Context().jPrompts->CheckRoomFor(1)) return;

    // A copy, because UpdateView can rewrite the card's model while the purchase is still open.
    const FoodSupplyProductRecipe recipe = *_selected->Model.ResultProductRecipe;
    ProductCounts ingredients;
    // Adds up a product that is listed more than once: 2 and 1 of the same one become 3, so the
    // stock is checked against the whole need.
    for (const auto& [product, count] : recipe.Products) ingredients[product] += count;
    // Holds the card that was selected at the press, so a later change of selection does not move
    // the cooking effect to another card.
    const auto cook = [this, card = _selected, recipe](bool hasIngredients) {
        if (hasIngredients) RunToItsEnd(CookMeal(card, recipe));
    };
    if (Context().PlayerResources->CheckProductsEnought(ingredients)) return cook(true);
    // The purchase reports back through the same function, and nothing is cooked if it reports
    // false. The callback is tied to the panel being shown.
    Context().jBuyProductsActionSignal->Dispatch(Price::Goods(ingredients), {WhileShown(), cook});
}

// The card and recipe are taken by value so that they live in the coroutine's frame across the
// wait.
Routine FoodSupplyCookingPanelController::CookMeal(Card card, FoodSupplyProductRecipe recipe) {
    SetCooking(true);
    const Async<> answered;
    // Waits for the slowest of the three: the answer, the button's filling and the card's effect.
    // Both animations are started before the request is sent.
    const Async<> done = WhenAll<>({answered, _view->CookFoodButton.PlayFilling(), card->PlayCookingVfx()});
    // Bound to this and not to WhileShown(), because the wait below must end even if the panel is
    // closed meanwhile; input would otherwise stay blocked.
    Context().jFoodSupplyService->CookFoodSupplyProduct(CurrentModel->MapID, recipe.RecipeId,
                                                        {this, [answered] { answered.Complete(); }});
    Context().jSoundManager->Play(SfxSoundTypes::ClickRestaurants, SoundChannel::SoundFX);
    FlyMeal(recipe.Id, *card, FlyDestinationType::Warehouse);

    co_await done;
    _view->CookFoodButton.ShowAvailable(true);
    SetCooking(false);
    UpdateView();
}

// Blocks the button and the cards together, so neither a second meal nor another recipe can be
// picked during cooking. Each call with true needs a later one with false.
void FoodSupplyCookingPanelController::SetCooking(bool isCooking) {
    _view->CookFoodButton.Button->SetInteractable(!isCooking);
    _view->CookButtonLabel->SetTerm(isCooking ? "UICommon/COOKING_BUTTON_TEXT" : "UICommon/COOK_BUTTON_TEXT");
    for (const Card& card : _view->OrderItemsList) card->Model.Interactable.Set(!isCooking);
}

}  // namespace tarvello
