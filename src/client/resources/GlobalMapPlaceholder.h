#pragma once

#include "platform/context/View.h"

namespace tarvello {

class IResourcesManager;
struct GameResourcesLoadedSignal;

/// The place in the scene where the Global map appears once the art is ready.
class GlobalMapPlaceholder final : public View {
public:
    void LoadGlobalMap();

private:
    void PostConstruct() override;

    Inject<IResourcesManager> jResourcesManager{this};
    Inject<GameResourcesLoadedSignal> jGameResourcesLoadedSignal{this};
};

}  // namespace tarvello
