/*
 * Keeps the list of traffic controllers and picks the one for a sector; others reach it, and the
 * shared configuration, through `ITrafficManager`.
 */
#pragma once

#include "platform/object/Ref.h"
#include "platform/scene/Component.h"
#include "roads/traffic/ITrafficManager.h"

namespace tarvello {

class TrafficManager final : public Component, public ITrafficManager {
public:
    void Describe(Fields& fields) override;
    TrafficController* GetTrafficController(Id_IBusinessSector sector) const override;

private:
    std::vector<Ref<TrafficController>> _trafficControllers;
};

}  // namespace tarvello
