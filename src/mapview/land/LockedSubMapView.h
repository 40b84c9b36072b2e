#pragma once

#include "model/sectors/CitySector.h"
#include "platform/context/View.h"
#include "platform/object/Ref.h"

namespace tarvello {

class IObjectsPull;
class IWorldSpaceCanvas;
class LockedSectorLabel;
class LockedSectorView;
struct ICityMapSettings;

/// Keeps a shade and a label over each piece of its sector's locked land.
class LockedSubMapView final : public View {
public:
    void Describe(Fields& fields) override;

    void Add(CityLockedSectorPtr sector);
    void UnlockSector(const CityLockedSector& sector);

    /// Shows anew which land can be bought.
    void UpdateMap();

    /// Has its label say why it cannot be bought yet.
    void TapSector(const CityLockedSector& sector);
    void Clear();

    std::vector<LockedSectorView*> Views() const;

private:
    struct Overlay {
        void Free() const;

        Ref<LockedSectorView> Quad;
        Ref<LockedSectorLabel> Label;
    };

    void PostConstruct() override;

    Inject<ICityMapSettings> jCityMapSettings{this};
    Inject<IObjectsPull> jLockesSubSectorPull{this};
    Inject<IWorldSpaceCanvas> jWorldSpaceCanvas{this};

    Ref<LockedSectorView> _lockedSectorView;
    OrderedMap<Id_ILockedSector, Overlay> _renderers;
};

}  // namespace tarvello
