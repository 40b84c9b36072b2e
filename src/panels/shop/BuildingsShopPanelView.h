#pragma once

#include "panels/shop/BuildingShopData.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class BuildingItem;
class BuildingPropertiesTooltip;
class BuildingsFilter;
class Image;
class Input;
class ItemContainer;
class Label;
class PagedList;
class ProductsContainer;
class RectTransform;
class SubCategoryFilterView;

/// The drawer from which new buildings are bought: a sector's categories over a paged list of cards.
class BuildingsShopPanelView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;
    void Initialize(const WindowParameter& parameter) override;

    // The tabs
    /// Shows that sector's strip alone. A sector without one changes nothing.
    void ShowSector(BusinessSectorsTypes sector);
    BuildingsFilter& CurrentSectorDependency() const { return *_currentStrip; }
    /// Heads the list with the chosen category, and shows its own tabs if it has any.
    void UpdateCategoryInfo(BuildingSubCategories subCategory);
    /// Null when the chosen category is not divided.
    SubCategoryFilterView* CurrentSubCategories() const;
    void EnableBuildingFiltersToggles(bool enabled);

    // The list
    std::vector<BuildingItem*> BuildingItems() const;
    /// Goes to the first page, and closes what is open over the cards.
    void UpdateScrolls();
    void ScrollTo(const BuildingItem& card);
    /// Its card bounces once the panel has come.
    void ScrollToBuilding(Id_IMapObjectType type);
    /// Until the next opening.
    void ScrollToAndLock(const BuildingItem& card);
    void LockScroll();

    /// Opens the list of what the card's building makes, or closes it if it is open for that card.
    void OnInfoProductButtonClick(BuildingItem& card);
    void HideProductInfo();

    std::vector<Ref<BuildingsFilter>> SectorDependencieses;
    std::vector<Ref<SubCategoryFilterView>> SubCategoryFilterViews;
    Ref<ItemContainer> BuildingsContainer;
    Ref<PagedList> ScrollSnap;
    Ref<BuildingPropertiesTooltip> BuildingTooltip;

private:
    void ShowEffectEnded() override;
    void HideEffectEnded() override;
    void OnUpdate() override;
    void SetInfoPanelPositionImmediately(const BuildingItem& card);

    Inject<Input> jInput{this};
    Ref<Label> _txtCategoryName;
    Ref<Image> _iconCategory;
    Ref<ProductsContainer> _producingProductsContainer;
    Ref<RectTransform> _bottomCorner;  ///< Points from that list to the button that opened it.

    Ref<BuildingsFilter> _currentStrip;
    Ref<BuildingItem> _productInfoCard;
    Ref<BuildingItem> _cardToBounce;
};

}  // namespace tarvello
