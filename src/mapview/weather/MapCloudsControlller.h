#pragma once

#include <set>

#include "core/framework/Views.h"
#include "core/values/ModelIds.h"
#include "platform/object/Signal.h"

namespace tarvello {

class IDebug;
class ParticleSystem;

struct SignalShowMapClouds : Signal<BusinessSectorsTypes> {};
struct SignalRemoveMapClouds : Signal<BusinessSectorsTypes> {};

/// Hides the farm or the industry under clouds, and blows them away again.
class MapCloudsControlller final : public AViewMediator {
public:
    void Describe(Fields& fields) override;

private:
    using ParticleSystems = std::vector<Ref<ParticleSystem>>;

    void PreRegister() override;
    void OnRegister() override;
    void OnShowMapClouds(BusinessSectorsTypes sector);
    void OnRemoveMapClouds(BusinessSectorsTypes sector);

    /// Null for a sector that never has clouds.
    const ParticleSystems* GetParticleSystems(BusinessSectorsTypes sector) const;

    Inject<IDebug> jDebug{this};
    Inject<SignalShowMapClouds> jSignalShowMapClouds{this};
    Inject<SignalRemoveMapClouds> jSignalRemoveMapClouds{this};

    ParticleSystems _farmParticleSystems;
    ParticleSystems _heavyIndustryParticleSystems;
    float _removingSpeed = 25;
    std::set<BusinessSectorsTypes> _shownClouds;
};

}  // namespace tarvello
