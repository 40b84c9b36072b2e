/*
 * Shows clouds of particles over two sectors of the map and clears them away, on signals that name
 * the sector. Showing brings a group up already formed, while removing stops it and hurries what
 * is left. Both handlers share the set of shown sectors, so a repeated signal does nothing and
 * only a sector that was shown can be removed.
 */
#include "mapview/weather/MapCloudsControlller.h"

#include "core/logging/IDebug.h"
#include "platform/json/Fields.h"
#include "platform/particles/ParticleSystem.h"

namespace tarvello {

REGISTER_COMPONENTS(MapCloudsControlller);

void MapCloudsControlller::Describe(Fields& fields) {
    fields("FarmParticleSystems", _farmParticleSystems)("HeavyIndustryParticleSystems", _heavyIndustryParticleSystems);
    fields("RemovingSpeed", _removingSpeed);
}

// Stop lets the particles that are already out live on, which OnRemoveMapClouds relies on, so an
// empty start needs Clear as well.
void MapCloudsControlller::PreRegister() {
    for (const ParticleSystems* systems : {&_farmParticleSystems, &_heavyIndustryParticleSystems}) {
        for (const Ref<ParticleSystem>& clouds : *systems) {
            clouds->Stop();
            clouds->Clear();
        }
    }
}

void MapCloudsControlller::OnRegister() {
    jSignalShowMapClouds->AddListener(this, &MapCloudsControlller::OnShowMapClouds);
    jSignalRemoveMapClouds->AddListener(this, &MapCloudsControlller::OnRemoveMapClouds);
}

void MapCloudsControlller::OnShowMapClouds(BusinessSectorsTypes sector) {
    const ParticleSystems* systems = GetParticleSystems(sector);
    // The null check comes first, so a sector without clouds never enters the set. The insert
    // fails for a sector that is already shown.
    if (!systems || !_shownClouds.insert(sector).second) return;

    for (const Ref<ParticleSystem>& clouds : *systems) {
        // An earlier removal leaves the systems at _removingSpeed, so the normal speed has to be
        // restored before they run again.
        clouds->SetSimulationSpeed(1);
        // Runs one whole duration ahead, so that the clouds do not have to build up in view.
        clouds->Simulate(clouds->Settings().Duration);
        clouds->Play();
    }
    jDebug->Log(fmt::format("<b>SHOW MAP CLOUDS:</b> {}", EnumName(sector)));
}

void MapCloudsControlller::OnRemoveMapClouds(BusinessSectorsTypes sector) {
    if (_shownClouds.erase(sector) == 0) return;

    // The pointer cannot be null here, since only a sector with systems gets into _shownClouds.
    for (const Ref<ParticleSystem>& clouds : *GetParticleSystems(sector)) {
        // At a speed of 25, a particle with 10 seconds left to live is gone in 0.4 seconds.
        clouds->SetSimulationSpeed(_removingSpeed);
        clouds->Stop();
    }
    jDebug->Log(fmt::format("<b>HIDE MAP CLOUDS:</b> {}", EnumName(sector)));
}

const MapCloudsControlller::ParticleSystems* MapCloudsControlller::GetParticleSystems(
    BusinessSectorsTypes sector) const {
    if (sector == BusinessSectorsTypes::Farm) return &_farmParticleSystems;
    if (sector == BusinessSectorsTypes::HeavyIndustry) return &_heavyIndustryParticleSystems;
    return nullptr;
}

}  // namespace tarvello
