#pragma once

#include "core/values/ModelIds.h"
#include "model/objects/BuildingsCategories.h"
#include "platform/assets/Sprite.h"
#include "platform/object/Signal.h"
#include "platform/scene/Component.h"

namespace tarvello {

class HudNotificationButton;
class Toggle;

/// The tab of one category in a strip, with the badge that counts its new buildings.
class CategoryTab final : public Component {
public:
    void Describe(Fields& fields) override;

    BuildingsCategories BuildingsCategory = BuildingsCategories::None;
    SpriteRef Icon;
    Ref<tarvello::Toggle> Toggle;
    Ref<HudNotificationButton> Notification;
};

/// One sector's strip of the `CategoryTab`s below it.
class BuildingsFilter final : public Component {
public:
    void Describe(Fields& fields) override;

    std::vector<CategoryTab*> Filters() const;
    /// Null while none is on.
    CategoryTab* Current() const;
    /// Tells nobody. For a category that it lacks, it takes the first with new buildings, or else the first.
    /// True when that is another tab than before.
    bool SelectCategory(BuildingsCategories category);
    /// Shows or hides every tab but one.
    void SetActiveFilters(bool active, BuildingsCategories excluded = BuildingsCategories::None);

    BusinessSectorsTypes SectorType = BusinessSectorsTypes::Town;
    Signal<BuildingsCategories> BuildingFilterChanged;

private:
    void OnCreate() override;
};

/// The tabs that divide one category.
class SubCategoryFilterView final : public Component {
public:
    void Describe(Fields& fields) override;

    BuildingSubCategories CurrentSubCategory() const;
    /// Tells nobody. For one that it lacks, it takes its first.
    void InitCategory(BuildingSubCategories subCategory);

    BuildingsCategories Category = BuildingsCategories::None;
    Signal<BuildingSubCategories> SubCategoryChanged;

private:
    void OnCreate() override;

    OrderedMap<BuildingSubCategories, Ref<Toggle>> _subCategoryFilter;
};

/// Tabs for the sectors. Dormant: the shop takes its sector from whoever opens it, so its template has none.
class ShopSectorsFilter final : public Component {
public:
    void Describe(Fields& fields) override;

    /// Nothing while no tab is on.
    std::optional<BusinessSectorsTypes> CurrentSelectedCategory() const;
    void SetCurrentSelectedCategory(BusinessSectorsTypes sector);
    void DisableAllFilters();

    Signal<BusinessSectorsTypes> SignalOnFilterChanged;

private:
    void OnEnable() override;

    OrderedMap<BusinessSectorsTypes, Ref<Toggle>> _sectorsFilterList;
    std::optional<BusinessSectorsTypes> _lastFilter;
};

}  // namespace tarvello
