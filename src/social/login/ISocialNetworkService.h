/*
 * Gives the social network service a type of its own, adding no members.
 */
#pragma once

#include "core/framework/IGameService.h"

namespace tarvello {

class ISocialNetworkService : public IGameService {};

}  // namespace tarvello
