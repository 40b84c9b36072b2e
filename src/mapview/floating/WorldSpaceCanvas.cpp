/*
 * Hands out the items that float over the map, taken from containers and from a pool of citizen
 * gifts, and keeps the progress bars in drawing order. OnStart prepares the pools and subscribes
 * to the signals. From then on one signal sorts the bars among themselves by their targets' depth,
 * and another moves their whole container in front of or behind the attention bubbles.
 */
#include "mapview/floating/WorldSpaceCanvas.h"

#include "mapview/MapObjectView.h"
#include "mapview/bubbles/BuildingStatesAttentionView.h"
#include "mapview/floating/ConstructionProgressBar.h"
#include "mapview/floating/LockedSectorLabel.h"
#include "mapview/floating/UpdateWorldSpaceDepth.h"
#include "model/attentions/AttentionSignals.h"
#include "model/city/CitySignals.h"
#include "platform/json/Fields.h"
#include "ui/widgets/ItemContainer.h"

namespace tarvello {

namespace {

REGISTER_COMPONENTS(WorldSpaceCanvas);

}  // namespace

void WorldSpaceCanvas::Describe(Fields& fields) {
    fields("Containers", _containers)("ProgressBarContainer", _progressBarContainer);
    fields("LockedSubSectorsContainer", _lockedSubSectorsContainer);
    fields("BuildingAttentionViewPrefab", _buildingAttentionViewPrefab)("BuildingAttentionsParent",
                                                                        _buildingAttentionsParent);
    fields("ReadyProductViewPrefab", _readyProductViewPrefab)("ReadyProductsParent", _readyProductsParent);
    fields("CitizenGiftPrefab", _citizenGiftPrefab)("CitizenGiftsParent", _citizenGiftsParent);
    fields("StartRoadTile", _startRoadTile)("EndRoadTile", _endRoadTile);
}

void WorldSpaceCanvas::OnStart() {
    View::OnStart();
    InitializePools();
    // The pools are prepared at once and then one more time, when the next map initialization
    // starts. InitializePools() must therefore bear being run twice.
    jStartCityMapInitializationSignal->AddOnce(this, [this] { InitializePools(); });
    jUpdateWorldSpaceDepthSignal->AddListener(this, &WorldSpaceCanvas::OrderProgressBars);
    jSwitchBuildingAttentionsSignal->AddListener(this, &WorldSpaceCanvas::PlaceProgressBars);
}

void WorldSpaceCanvas::InitializePools() {
    _citizenGiftsPool.SetInstanceProvider(PrefabInstanceProvider(_citizenGiftPrefab, _citizenGiftsParent));
    for (const auto& [kind, container] : _containers) container->InstaniteContainer();
}

Pulled WorldSpaceCanvas::Take(WorldItem kind) {
    // A kind that has no container gives an empty Pulled, so callers have to allow for getting
    // nothing.
    const Ref<ItemContainer> container = _containers.ValueOr(kind);
    return container ? container->AddItem() : Pulled{};
}

Ref<ConstructionProgressBar> WorldSpaceCanvas::GetConstractionProgressBar() {
    return &_progressBarContainer->AddItem<ConstructionProgressBar>();
}

void WorldSpaceCanvas::RemoveConstractionProgressBar(ConstructionProgressBar& bar) {
    _progressBarContainer->RemoveItem(bar);
}

void WorldSpaceCanvas::OrderProgressBars() {
    auto bars = _progressBarContainer->CurrentItems<ConstructionProgressBar>();
    // A bar without a target has no depth to read, so it must be dropped before the sort. It is
    // given no index here.
    std::erase_if(bars, [](const auto* bar) { return !bar->Target(); });
    // Being stable, the sort keeps bars of equal depth in the order they came in, so they do not
    // trade places. Depths of 5, 2 and 9 get the indices 1, 0 and 2, and the deepest number is
    // drawn last, on top.
    std::ranges::stable_sort(bars, {}, [](const auto* bar) { return bar->Target()->Depth; });
    for (int index = 0; const auto* bar : bars) bar->GetNode().SetSiblingIndex(index++);
}

// A site's clock covers no bubble of its neighbours. While they make way for its button, nothing covers that.
void WorldSpaceCanvas::PlaceProgressBars(bool areBubblesShown) {
    Node& bars = _progressBarContainer->GetNode();
    // A sibling index counts within one parent, so the bars' container and the bubbles' parent
    // must hang under the same node.
    areBubblesShown ? bars.SetSiblingIndex(_buildingAttentionsParent->SiblingIndex()) : bars.SetAsLastSibling();
}

Ref<LockedSectorLabel> WorldSpaceCanvas::GetLockedSubSectorBar() {
    return &_lockedSubSectorsContainer->AddItem<LockedSectorLabel>();
}

}  // namespace tarvello
