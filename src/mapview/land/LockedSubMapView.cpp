/*
 * Keeps a pooled shade and a label for each locked sector, paired in a map by the sector's id.
 * `PostConstruct` hands the shade's template to the pool from which `Add` draws. A new shade shows
 * whether its land can be bought only once `UpdateMap` has run, and a pair is given back by
 * `UnlockSector` or `Clear`.
 */
#include "mapview/land/LockedSubMapView.h"

#include "mapview/effects/MapEffects.h"
#include "mapview/floating/IWorldSpaceCanvas.h"
#include "mapview/floating/LockedSectorLabel.h"
#include "mapview/land/LockedSectorView.h"
#include "model/city/ICityMapSettings.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(LockedSubMapView);

void LockedSubMapView::Describe(Fields& fields) {
    fields("LockedSectorView", _lockedSectorView);
}

void LockedSubMapView::PostConstruct() {
    jLockesSubSectorPull->InstanitePull(_lockedSectorView);
}

void LockedSubMapView::Add(CityLockedSectorPtr sector) {
    // A second pair under the same id would leave the first without an entry through which to free
    // it.
    if (_renderers.Contains(sector->LockedSector.Id)) return;

    const Ref<LockedSectorView> quad = jLockesSubSectorPull->GetInstance().As<LockedSectorView>();
    quad->GetNode().SetParent(GetNode());
    quad->SetModel(sector, jCityMapSettings->GridCellScale);

    const Ref<LockedSectorLabel> label = jWorldSpaceCanvas->GetLockedSubSectorBar();
    label->SetTarget(sector, *quad);
    _renderers.Set(sector->LockedSector.Id, {quad, label});
}

void LockedSubMapView::UnlockSector(const CityLockedSector& sector) {
    const Overlay* overlay = _renderers.Find(sector.LockedSector.Id);
    if (!overlay) return;

    // The effect is placed and aimed by the shade, so this comes before `Free` hands the shade
    // back.
    const Ref<SubSectorUnlockEffect> effect = jWorldSpaceCanvas->GetSubSectorUnlockItem();
    effect->GetNode().SetPosition(overlay->Quad->GetNode().Position());
    effect->SetTarget(*overlay->Quad);
    effect->Play();
    overlay->Free();
    // `overlay` points into the map, so its entry goes last.
    _renderers.Remove(sector.LockedSector.Id);
}

void LockedSubMapView::UpdateMap() {
    for (const auto& [id, overlay] : _renderers) {
        overlay.Quad->UpdateView();
        overlay.Label->UpdateView();
    }
}

void LockedSubMapView::TapSector(const CityLockedSector& sector) {
    if (const Overlay* overlay = _renderers.Find(sector.LockedSector.Id)) overlay->Label->ShowBlockTooltip();
}

void LockedSubMapView::Clear() {
    // The map is empty before the first pair is freed, so nothing that `Free` sets off can find a
    // pair on its way back.
    for (const auto& [id, overlay] : std::exchange(_renderers, {})) overlay.Free();
}

std::vector<LockedSectorView*> LockedSubMapView::Views() const {
    std::vector<LockedSectorView*> quads;
    for (const auto& [id, overlay] : _renderers) quads.push_back(overlay.Quad.Get());
    return quads;
}

void LockedSubMapView::Overlay::Free() const {
    if (Quad) Quad->FreeObject();
    if (Label) Label->FreeObject();
}

}  // namespace tarvello
