/*
 * Searches the city's map objects for a building that makes a product, or for unfinished work on
 * it. Small predicates test a single recipe or a whole list, and FindFirst applies them in list
 * order, so the first match wins. The city-wide searches go through the sectors and, within each,
 * the building kinds, and stop at the first hit.
 */
#include "model/production/ProductProduceUtils.h"

#include "model/city/ICityMap.h"
#include "model/city/IGameManager.h"
#include "model/production/IAgroFieldBuilding.h"
#include "model/production/IProductionBuilding.h"

namespace tarvello {

namespace ProductProduceUtils {
namespace {

// The order matters to the city-wide view search: a match in Farm wins over one in Town.
constexpr std::array AllSectors{BusinessSectorsTypes::Farm, BusinessSectorsTypes::HeavyIndustry,
                                BusinessSectorsTypes::Town};
// Within one sector factories are tried before mines, and fields last.
constexpr std::array AllBuildingTypes{MapObjectintTypes::Factory, MapObjectintTypes::Mine,
                                      MapObjectintTypes::AgriculturalField};

template <class T>
std::shared_ptr<T> FindFirst(const MapObjectList& objects, const auto& fits) {
    for (const MapObjectPtr& object : objects) {
        // An object that is not a T gives null here and is passed over before the predicate can
        // dereference it.
        if (auto building = object->As<T>(); building && fits(*building)) return building;
    }
    return nullptr;
}

MapObjectList ObjectsOf(const ICityMap* map, MapObjectintTypes kind) {
    const MapObjectList* objects = map ? map->FindAllMapObjects(kind) : nullptr;
    // A sector without a map and a kind without objects both become an empty list, so callers need
    // no null check.
    return objects ? *objects : MapObjectList{};
}

bool Yields(const RecipePtr& recipe, Id_Product product) {
    // The recipe is null for an empty field or slot, which yields nothing.
    return recipe && recipe->OutcomingProducts == product;
}

bool Offers(const RecipeList& recipes, Id_Product product) {
    return std::ranges::any_of(recipes, [&](const RecipePtr& recipe) { return Yields(recipe, product); });
}

}  // namespace

std::shared_ptr<IProductionBuilding> FindFactory(const MapObjectList& objects, Id_Product product) {
    // Only the recipes are tested, so a factory with no free slot matches as well.
    return FindFirst<IProductionBuilding>(
        objects, [&](auto& factory) { return Offers(factory.AvailableProducingGoods(), product); });
}

FieldPtr FindAgriculturalFieldWithGrowingProduct(const MapObjectList& objects, Id_Product product) {
    // The time left is not looked at, so a ripe crop that still stands in the field counts too.
    return FindFirst<IAgroFieldBuilding>(objects,
                                         [&](auto& field) { return Yields(field.CurrentGrowingPlant(), product); });
}

FieldPtr FindAgriculturalField(const MapObjectList& objects, Id_Product product) {
    // This pass covers the whole list first, so a field already growing the product wins over an
    // earlier one that merely offers it.
    if (FieldPtr growing = FindAgriculturalFieldWithGrowingProduct(objects, product)) return growing;
    return FindFirst<IAgroFieldBuilding>(objects,
                                         [&](auto& field) { return Offers(field.AvailableAgroProducts(), product); });
}

FieldPtr FindAgriculturalFieldWithProductOrEmpty(const IGameManager& game, Id_IBusinessSector sector,
                                                 Id_Product product) {
    const MapObjectList fields = ObjectsOf(game.GetMap(sector), MapObjectintTypes::AgriculturalField);
    if (FieldPtr growing = FindAgriculturalFieldWithGrowingProduct(fields, product)) return growing;
    // Being empty is not enough; the field must also have a recipe for the product.
    const auto isFree = [&](auto& field) {
        return !field.CurrentGrowingPlant() && Offers(field.AvailableAgroProducts(), product);
    };
    if (FieldPtr empty = FindFirst<IAgroFieldBuilding>(fields, isFree)) return empty;
    // The last resort may be busy with another crop or unable to grow this one, so a non-null
    // result does not prove that the product can be planted there.
    return fields.empty() ? nullptr : fields.front()->As<IAgroFieldBuilding>();
}

MapObjectPtr FindProductionBuilding(const IGameManager& game, BusinessSectorsTypes sector, MapObjectintTypes kind,
                                    Id_Product product) {
    const MapObjectList objects = ObjectsOf(game.GetMap(sector), kind);
    // Fields keep their recipes behind a different interface; other kinds, mines included, go
    // through the factory search.
    if (kind == MapObjectintTypes::AgriculturalField) return FindAgriculturalField(objects, product);
    return FindFactory(objects, product);
}

MapObjectView* FindProductionBuildingView(const IGameManager& game, Id_Product product) {
    for (const BusinessSectorsTypes sector : AllSectors) {
        for (const MapObjectintTypes kind : AllBuildingTypes) {
            // A building found without a view does not end the search; the next kind or sector is
            // tried.
            MapObjectView* view = game.GetMapObjectView(FindProductionBuilding(game, sector, kind, product));
            if (view) return view;
        }
    }
    return nullptr;
}

bool CheckIfProductInProgressExist(const IGameManager& game, BusinessSectorsTypes sector, MapObjectintTypes kind,
                                   Id_Product product) {
    return std::ranges::any_of(ObjectsOf(game.GetMap(sector), kind), [product](const MapObjectPtr& object) {
        // A field has no slots, so its crop and time left are asked of the building itself, and
        // the slot check below is not reached.
        if (const auto field = object->As<IAgroFieldBuilding>())
            return Yields(field->CurrentGrowingPlant(), product) && field->GrowingTimeLeft() > 0;
        const auto producer = object->As<IProductionBuilding>();
        return producer && std::ranges::any_of(producer->CurrentProduceSlots, [product](const auto& slot) {
                   // A finished job may still sit in its slot with 0 seconds left; the time test
                   // keeps it from counting as in progress.
                   return Yields(slot->ItemDataIsProducing, product) && slot->CurrentProducingTime() > 0;
               });
    });
}

bool FindProductInProgress(const IGameManager& game, Id_Product product) {
    for (const BusinessSectorsTypes sector : AllSectors) {
        for (const MapObjectintTypes kind : AllBuildingTypes) {
            // Unlike the view search, this needs no view: one unfinished job or unripe crop is
            // enough.
            if (CheckIfProductInProgressExist(game, sector, kind, product)) return true;
        }
    }
    return false;
}

}  // namespace ProductProduceUtils

}  // namespace tarvello
