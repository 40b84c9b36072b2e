/*
 * Paints the cells of one sector into a TileMapMulti as free, taken or disabled. The start of a
 * map's initialization picks the map and listens to its cell changes, and the finish builds the
 * tiles and draws every cell. Build mode and road creation then draw the sector's areas over that.
 * Drawing needs the tile map, which CreateMapGrid makes from the chosen map.
 */
#include "mapview/grid/GridDrawer.h"

#include "core/game/ApplicationSignals.h"
#include "core/values/KnownIds.h"
#include "mapview/grid/TileMapMulti.h"
#include "model/city/CitySignals.h"
#include "model/city/ICityMap.h"
#include "model/city/ICityMapSettings.h"
#include "model/construction/IConstructionController.h"
#include "model/sectors/ICitySectorService.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/scene/Node.h"
#include "roads/RoadSignals.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(GridDrawer);

constexpr Vec2i FreeTile{0, 0};
constexpr Vec2i TakenTile{1, 0};
// TileMapMulti::UpdateGrid compares with this same {1, 1} to draw the tile with an inset, so the
// two must change together.
constexpr Vec2i DisabledTile{1, 1};

}  // namespace

void GridDrawer::Describe(Fields& fields) {
    fields("SectorType", _sectorType)("GridMaterial", _gridMaterial)("TilesPerChunk", _tilesPerChunk);
    fields("TileSize", _tileSize)("TilesInSpriteSheet", _tilesInSpriteSheet);
}

void GridDrawer::PostConstruct() {
    jStartCityMapInitializationSignal->AddListener(this, &GridDrawer::OnStartMapInitialization);
    jFinishCityMapInitSignal->AddListener(this, &GridDrawer::OnFinishMapInit);
    jFinishApplicationInitSignal->AddListener(this, [this] { DrawAreas(false); });
    jOnFullClearMapSignal->AddListener(this, &GridDrawer::OnFullClearMap);
    jSignalOnConstructControllerChangeState->AddListener(this, [this](bool isOn) {
        GetNode().SetActive(isOn);
        // Drawing for buildings also reopens the areas that an earlier road creation had shown as
        // disabled.
        if (isOn) DrawAreas(false);
    });
    jSignalOnStartRoadCreation->AddListener(this, [this] { DrawAreas(true); });
}

void GridDrawer::OnStartMapInitialization(ICityMap& map) {
    // The first map of the sector is kept for good, so the cell listener is added just once.
    if (_cityMapModel || map.BusinessSector != _sectorType) return;

    _cityMapModel = &map;
    map.CityGrid().OnMapCellsChanged.AddListener(this, &GridDrawer::OnMapCellsChanged);
}

void GridDrawer::OnMapCellsChanged(Vec2i start, Vec2i end, CellTileType type) {
    const MapSize& size = _cityMapModel->MapSize;
    // Cells may change before the map has finished, so the grid is made on first need, and anew
    // when the size differs. CreateMapGrid() takes its size from the city grid, which must agree
    // with MapSize, or every change would rebuild it.
    if (!_tilemap || _tilemap->TilesPerGrid != Vec2i{size.Width, size.Height}) CreateMapGrid();
    _tilemap->UpdateGrid(start, end, type == CellTileType::Closed ? TakenTile : FreeTile);
}

void GridDrawer::OnFinishMapInit(ICityMap& map) {
    if (&map != _cityMapModel) return;

    CreateMapGrid();
    DrawCells({0, 0}, map.CityGrid().Dimensions());
}

// The end is exclusive: {0, 0} to {3, 2} draws six cells.
void GridDrawer::DrawCells(Vec2i start, Vec2i end) {
    const ICityGrid& grid = _cityMapModel->CityGrid();
    for (int x = start.x; x < end.x; ++x) {
        for (int y = start.y; y < end.y; ++y)
            _tilemap->UpdateGrid({x, y}, grid.GetMapObject(Vec2i{x, y}) ? TakenTile : FreeTile);
    }
}

void GridDrawer::OnFullClearMap(ICityMap& map) {
    if (&map == _cityMapModel && _tilemap) _tilemap->ClearGrid();
}

// Ground that is kept for certain buildings is closed to roads.
void GridDrawer::DrawAreas(bool forRoads) {
    if (!_tilemap) return;

    const std::vector<SectorArea>* areas = jCitySectorService->SectorAreas(_sectorType);
    // A missing list is an error, while an empty one simply draws nothing.
    if (!areas) return Log::Error("CityAreas building error. City areas list is null.");

    for (const SectorArea& area : *areas) {
        const Vec2i start = area.LeftBottomGridPos();
        const Vec2i end = start + area.GridDimensions();
        const bool isClosed = area.IsDisabled() || (forRoads && !area.ContainsBuildingTypeId(Known::Road));
        // A closed area gets one tile throughout, whatever stands on it. An open one is read again
        // cell by cell, which brings its taken cells back.
        isClosed ? _tilemap->UpdateGrid(start, end, DisabledTile) : DrawCells(start, end);
    }
}

void GridDrawer::CreateMapGrid() {
    if (!_tilemap) {
        _tilemap = GetNode().Add<TileMapMulti>();
        // Only a new tile map is hidden, to wait for build mode. A rebuild leaves the node as it
        // is.
        GetNode().SetActive(false);
    }
    // BuildTileMap() does nothing while chunks exist, so the old ones go first. The settings must
    // all be in place before the build, since the chunks are made from them.
    _tilemap->ClearChunks();
    _tilemap->TilesInChunk = _tilesPerChunk;
    _tilemap->TileSize = _tileSize * jCityMapSettings->GridCellScale;
    _tilemap->TilesInSpriteSheet = _tilesInSpriteSheet;
    _tilemap->GridMaterial = _gridMaterial;
    _tilemap->TilesPerGrid = _cityMapModel->CityGrid().Dimensions();
    _tilemap->BuildTileMap();
}

}  // namespace tarvello
