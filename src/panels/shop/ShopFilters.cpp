/*
 * Wraps groups of toggles as the shop's filters for category, sub-category and sector. The
 * listeners pass on only the toggle that was switched on, so moving from one tab to another is
 * announced once. The category and sub-category filters can also be set silently, whereas setting
 * a sector goes through the ordinary event.
 */
#include "panels/shop/ShopFilters.h"

#include <algorithm>

#include "platform/canvas/controls/Toggle.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"
#include "ui/hud/HudNotificationButton.h"

namespace tarvello {

REGISTER_COMPONENTS(CategoryTab, BuildingsFilter, SubCategoryFilterView, ShopSectorsFilter);

void CategoryTab::Describe(Fields& fields) {
    fields("Category", BuildingsCategory)("CategoryIcon", Icon)("Toggle", Toggle)("Notification", Notification);
}

void BuildingsFilter::Describe(Fields& fields) {
    fields("SectorType", SectorType);
}

void BuildingsFilter::OnCreate() {
    for (CategoryTab* tab : Filters()) {
        tab->Toggle->OnValueChanged.AddListener(this, [this, category = tab->BuildingsCategory](bool isOn) {
            if (isOn) BuildingFilterChanged.Dispatch(category);
        });
    }
}

std::vector<CategoryTab*> BuildingsFilter::Filters() const {
    // The search has to reach hidden tabs too, or SetActiveFilters could not show again what it
    // had hidden.
    return GetNode().GetAllInChildren<CategoryTab>(Search::All);
}

CategoryTab* BuildingsFilter::Current() const {
    for (CategoryTab* tab : Filters()) {
        if (tab->Toggle->IsOn()) return tab;
    }
    return nullptr;
}

bool BuildingsFilter::SelectCategory(BuildingsCategories category) {
    const std::vector<CategoryTab*> tabs = Filters();
    auto chosen = std::ranges::find(tabs, category, &CategoryTab::BuildingsCategory);
    if (chosen == tabs.end()) {
        chosen = std::ranges::find_if(tabs, [](const CategoryTab* tab) { return tab->Notification->Value() > 0; });
    }
    // Read before the switch, to compare with afterwards. The comparison relies on the toggles
    // turning one another off, since Current takes the first that is on. The strip needs at least
    // one tab, because `at(0)` throws on an empty list.
    const CategoryTab* last = Current();
    (chosen == tabs.end() ? tabs.at(0) : *chosen)->Toggle->SetOnSilently(true);
    return Current() != last;
}

void BuildingsFilter::SetActiveFilters(bool active, BuildingsCategories excluded) {
    for (CategoryTab* tab : Filters()) {
        // The excluded tab is left as it is, neither shown nor hidden.
        if (tab->BuildingsCategory != excluded) tab->GetNode().SetActive(active);
    }
}

void SubCategoryFilterView::Describe(Fields& fields) {
    fields("Category", Category)("Toggles", _subCategoryFilter);
}

void SubCategoryFilterView::OnCreate() {
    for (const auto& [subCategory, toggle] : _subCategoryFilter) {
        toggle->OnValueChanged.AddListener(this, [this](bool isOn) {
            if (isOn) SubCategoryChanged.Dispatch(CurrentSubCategory());
        });
    }
}

BuildingSubCategories SubCategoryFilterView::CurrentSubCategory() const {
    for (const auto& [subCategory, toggle] : _subCategoryFilter) {
        if (toggle->IsOn()) return subCategory;
    }
    // Stands for no toggle being on.
    return BuildingSubCategories::Common;
}

void SubCategoryFilterView::InitCategory(BuildingSubCategories subCategory) {
    // There must be at least one toggle: the fallback is read from `begin()` even when the
    // sub-category is found.
    _subCategoryFilter.ValueOr(subCategory, _subCategoryFilter.begin()->second)->SetOnSilently(true);
}

void ShopSectorsFilter::Describe(Fields& fields) {
    fields("Toggles", _sectorsFilterList);
}

void ShopSectorsFilter::OnEnable() {
    for (const auto& [sector, toggle] : _sectorsFilterList) {
        toggle->OnValueChanged.AddListener(WhileEnabled(), [this](bool isOn) {
            const auto selected = CurrentSelectedCategory();
            // The exchange runs only for a toggle that went on, so `_lastFilter` outlives
            // DisableAllFilters. Choosing Town, clearing all and choosing Town again is therefore
            // announced once.
            if (!isOn || !selected || std::exchange(_lastFilter, selected) == selected) return;
            SignalOnFilterChanged.Dispatch(*selected);
        });
    }
}

std::optional<BusinessSectorsTypes> ShopSectorsFilter::CurrentSelectedCategory() const {
    for (const auto& [sector, toggle] : _sectorsFilterList) {
        if (toggle->IsOn()) return sector;
    }
    return std::nullopt;
}

void ShopSectorsFilter::SetCurrentSelectedCategory(BusinessSectorsTypes sector) {
    // Not silent, so listeners hear of the change; a sector without a toggle is ignored.
    if (const Ref<Toggle> toggle = _sectorsFilterList.ValueOr(sector)) toggle->SetOn(true);
}

void ShopSectorsFilter::DisableAllFilters() {
    for (const auto& [sector, toggle] : _sectorsFilterList) toggle->SetOn(false);
}

}  // namespace tarvello
