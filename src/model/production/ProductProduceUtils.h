#pragma once

#include "core/values/ModelIds.h"

namespace tarvello {

class IAgroFieldBuilding;
class IGameManager;
class IProductionBuilding;
class MapObjectView;

/// Finds where in the city a product is made. Each search gives the first that fits, or null.
namespace ProductProduceUtils {

using FieldPtr = std::shared_ptr<IAgroFieldBuilding>;

/// A factory or mine with a recipe for it.
std::shared_ptr<IProductionBuilding> FindFactory(const MapObjectList& objects, Id_Product product);
FieldPtr FindAgriculturalFieldWithGrowingProduct(const MapObjectList& objects, Id_Product product);

/// One that grows it, or else one that could.
FieldPtr FindAgriculturalField(const MapObjectList& objects, Id_Product product);

/// One that grows it, or else an empty one that could, or else any.
FieldPtr FindAgriculturalFieldWithProductOrEmpty(const IGameManager& game, Id_IBusinessSector sector,
                                                 Id_Product product);

MapObjectPtr FindProductionBuilding(const IGameManager& game, BusinessSectorsTypes sector, MapObjectintTypes kind,
                                    Id_Product product);
MapObjectView* FindProductionBuildingView(const IGameManager& game, Id_Product product);

/// Whether any building of that kind is at work on it.
bool CheckIfProductInProgressExist(const IGameManager& game, BusinessSectorsTypes sector, MapObjectintTypes kind,
                                   Id_Product product);
bool FindProductInProgress(const IGameManager& game, Id_Product product);

}  // namespace ProductProduceUtils

}  // namespace tarvello
