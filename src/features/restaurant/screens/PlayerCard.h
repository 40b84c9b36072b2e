/*
 * Shows one player's details, all replaced together by a single call, so nothing from the previous
 * player's name, level, colour or picture remains.
 */
#pragma once

#include "platform/object/Ref.h"
#include "platform/scene/Component.h"

namespace tarvello {

class AspectFitter;
class Image;
class Label;
class RawImage;
struct PlayerViewData;

/// A cook's picture, name and level.
class PlayerCard final : public Component {
public:
    void Describe(Fields& fields) override;
    void UpdatePlayerView(const PlayerViewData& player);

private:
    Ref<Label> _name;
    Ref<Label> _level;
    Ref<Image> _frame;
    Ref<RawImage> _avatar;
    Ref<AspectFitter> _avatarFitter;
};

}  // namespace tarvello
