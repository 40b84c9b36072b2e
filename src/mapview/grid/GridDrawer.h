/*
 * Links a sector's city grid to a tile map on its own node. Apart from Describe, its work is
 * private and begins with the injected signals, to which PostConstruct subscribes. The handlers
 * share the chosen map and the tile map, and both stay null until a fitting map starts its
 * initialization and the grid is first made.
 */
#pragma once

#include "core/values/ModelIds.h"
#include "model/city/ICityGrid.h"
#include "platform/context/View.h"
#include "platform/render/Material.h"

namespace tarvello {

class ICityMap;
class ICitySectorService;
class TileMapMulti;
struct FinishApplicationInitSignal;
struct FinishCityMapInitSignal;
struct ICityMapSettings;
struct SignalOnConstructControllerChangeState;
struct SignalOnFullClearMap;
struct SignalOnStartRoadCreation;
struct StartCityMapInitializationSignal;

/// In build mode, shows which cells of one sector are free, taken or closed. It follows the sector's first map only.
class GridDrawer final : public View {
public:
    void Describe(Fields& fields) override;

private:
    void PostConstruct() override;
    void OnStartMapInitialization(ICityMap& map);
    // The changed cells run from the start up to, but not including, the end.
    void OnMapCellsChanged(Vec2i start, Vec2i end, CellTileType type);
    void OnFinishMapInit(ICityMap& map);
    void OnFullClearMap(ICityMap& map);
    void DrawCells(Vec2i start, Vec2i end);
    void DrawAreas(bool forRoads);
    // Needs the chosen map. Tiles that were already drawn are lost and must be drawn again.
    void CreateMapGrid();

    Inject<ICitySectorService> jCitySectorService{this};
    Inject<ICityMapSettings> jCityMapSettings{this};
    Inject<SignalOnConstructControllerChangeState> jSignalOnConstructControllerChangeState{this};
    Inject<SignalOnFullClearMap> jOnFullClearMapSignal{this};
    Inject<SignalOnStartRoadCreation> jSignalOnStartRoadCreation{this};
    Inject<FinishCityMapInitSignal> jFinishCityMapInitSignal{this};
    Inject<FinishApplicationInitSignal> jFinishApplicationInitSignal{this};
    Inject<StartCityMapInitializationSignal> jStartCityMapInitializationSignal{this};

    BusinessSectorsTypes _sectorType = BusinessSectorsTypes::Unsupported;
    MaterialRef _gridMaterial;
    // A side of 50 cells takes three chunks of 20.
    Vec2i _tilesPerChunk{20};
    // In cells, since it is multiplied by the grid's cell scale.
    Vec2 _tileSize{1};
    // Two by two is the least that holds the tile {1, 1}.
    Vec2i _tilesInSpriteSheet{2};

    Ref<TileMapMulti> _tilemap;
    const ICityMap* _cityMapModel = nullptr;  // Read only while the city is in play.
};

}  // namespace tarvello
