#include "mapview/grid/GridDrawer.h"

#include "core/game/ApplicationSignals.h"
#include "mapview/grid/TileMapMulti.h"
#include "model/city/CitySignals.h"
#include "model/city/ICityMap.h"
#include "model/city/ICityMapSettings.h"
#include "model/construction/IConstructionController.h"
#include "model/sectors/ICitySectorService.h"
#include "platform/json/Fields.h"
#include "platform/log/Log.h"
#include "platform/scene/Node.h"

namespace tarvello {
namespace {

REGISTER_COMPONENTS(GridDrawer);

constexpr Vec2i FreeTile{0, 0};
constexpr Vec2i TakenTile{1, 0};
constexpr Vec2i DisabledTile{1, 1};

}  // namespace

void GridDrawer::Describe(Fields& fields) {
    fields("SectorType", _sectorType)("GridMaterial", _gridMaterial)("TilesPerChunk", _tilesPerChunk);
    fields("TileSize", _tileSize)("TilesInSpriteSheet", _tilesInSpriteSheet);
}

void GridDrawer::PostConstruct() {
    jStartCityMapInitializationSignal->AddListener(this, &GridDrawer::OnStartMapInitialization);
    jFinishCityMapInitSignal->AddListener(this, &GridDrawer::OnFinishMapInit);
    jFinishApplicationInitSignal->AddListener(this, &GridDrawer::DrawDisabledAreas);
    jOnFullClearMapSignal->AddListener(this, &GridDrawer::OnFullClearMap);
    jSignalOnConstructControllerChangeState->AddListener(this, [this](bool isOn) { GetNode().SetActive(isOn); });
}

void GridDrawer::OnStartMapInitialization(ICityMap& map) {
    if (_cityMapModel || map.BusinessSector != _sectorType) return;

    _cityMapModel = &map;
    map.CityGrid().OnMapCellsChanged.AddListener(this, &GridDrawer::OnMapCellsChanged);
}

void GridDrawer::OnMapCellsChanged(Vec2i start, Vec2i end, CellTileType type) {
    const MapSize& size = _cityMapModel->MapSize;
    if (!_tilemap || _tilemap->TilesPerGrid != Vec2i{size.Width, size.Height}) CreateMapGrid();
    _tilemap->UpdateGrid(start, end, type == CellTileType::Closed ? TakenTile : FreeTile);
}

void GridDrawer::OnFinishMapInit(ICityMap& map) {
    if (&map != _cityMapModel) return;

    CreateMapGrid();
    const ICityGrid& grid = map.CityGrid();
    for (int x = 0; x < grid.Width(); ++x) {
        for (int y = 0; y < grid.Height(); ++y)
            _tilemap->UpdateGrid({x, y}, grid.Cell(x, y).Value ? TakenTile : FreeTile);
    }
}

void GridDrawer::OnFullClearMap(ICityMap& map) {
    if (&map == _cityMapModel && _tilemap) _tilemap->ClearGrid();
}

void GridDrawer::DrawDisabledAreas() {
    if (!_tilemap) return;

    const std::vector<SectorArea>* areas = jCitySectorService->SectorAreas(_sectorType);
    if (!areas) return Log::Error("CityAreas building error. City areas list is null.");

    for (const SectorArea& area : *areas) {
        const Vec2i start = area.LeftBottomGridPos();
        if (area.IsDisabled()) _tilemap->UpdateGrid(start, start + area.GridDimensions(), DisabledTile);
    }
}

void GridDrawer::CreateMapGrid() {
    if (!_tilemap) {
        _tilemap = GetNode().Add<TileMapMulti>();
        GetNode().SetActive(false);
    }
    _tilemap->ClearChunks();
    _tilemap->TilesInChunk = _tilesPerChunk;
    _tilemap->TileSize = _tileSize * jCityMapSettings->GridCellScale;
    _tilemap->TilesInSpriteSheet = _tilesInSpriteSheet;
    _tilemap->GridMaterial = _gridMaterial;
    _tilemap->TilesPerGrid = _cityMapModel->CityGrid().Dimensions();
    _tilemap->BuildTileMap();
}

}  // namespace tarvello
