#pragma once

#include <memory>

#include "core/framework/IGameService.h"

namespace tarvello {

struct NetworkMetroOrderDesk;

/// Keeps the metro's trains in step with the server.
class IMetroOrderDeskService : public IGameService {
public:
    /// Null until the desk has been loaded.
    std::shared_ptr<NetworkMetroOrderDesk> MetroOrderDesk;
};

}  // namespace tarvello
