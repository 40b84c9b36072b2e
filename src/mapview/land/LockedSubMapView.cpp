#include "mapview/land/LockedSubMapView.h"

#include "app/settings/ICityMapSettings.h"
#include "client/input/InputSignals.h"
#include "mapview/land/LockedSectorView.h"
#include "platform/json/Fields.h"

namespace tarvello {

static const RegisterComponents<LockedSubMapView> registered;

void LockedSubMapView::Describe(Fields& fields) {
    fields("LockedSectorView", _lockedSectorView);
}

void LockedSubMapView::PostConstruct() {
    jLockesSubSectorPull->InstanitePull(_lockedSectorView);
}

void LockedSubMapView::Add(CityLockedSectorPtr sector) {
    if (_renderers.Contains(sector->LockedSector.Id)) return;

    const Ref<LockedSectorView> quad = jLockesSubSectorPull->GetInstance().As<LockedSectorView>();
    quad->GetNode().SetParent(GetNode());
    quad->SetModel(sector, jCityMapSettings->GridCellScale);

    _renderers.Set(sector->LockedSector.Id, {quad});
}

void LockedSubMapView::UnlockSector(const CityLockedSector& sector) {
    const Overlay* overlay = _renderers.Find(sector.LockedSector.Id);
    if (!overlay) return;

    overlay->Free();
    _renderers.Remove(sector.LockedSector.Id);
}

void LockedSubMapView::UpdateMap() {
    for (const auto& [id, overlay] : _renderers) {
        overlay.Quad->UpdateView();
    }
}

void LockedSubMapView::TapSector(const CityLockedSector& sector) {
    if (const Overlay* overlay = _renderers.Find(sector.LockedSector.Id)) overlay->Quad->UpdateView();
}

void LockedSubMapView::Clear() {
    for (const auto& [id, overlay] : std::exchange(_renderers, {})) overlay.Free();
}

std::vector<LockedSectorView*> LockedSubMapView::Views() const {
    std::vector<LockedSectorView*> quads;
    for (const auto& [id, overlay] : _renderers) quads.push_back(overlay.Quad.Get());
    return quads;
}

void LockedSubMapView::OnLabelClick(CityLockedSectorPtr sector) {
    jSignalOnLockedSubSectorTap->Dispatch(std::move(sector));
}

void LockedSubMapView::Overlay::Free() const {
    if (Quad) Quad->FreeObject();
}

}  // namespace tarvello
