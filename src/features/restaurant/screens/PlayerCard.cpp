/*
 * Copies a player's view data onto the card's widgets and fits the picture to its texture's
 * proportions.
 */
#include "features/restaurant/screens/PlayerCard.h"

#include "features/restaurant/PlayerViewData.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/json/Fields.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(PlayerCard);

void PlayerCard::Describe(Fields& fields) {
    fields("NameText", _name)("LevelText", _level)("Frame", _frame)("Avatar", _avatar)("AvatarFitter", _avatarFitter);
}

void PlayerCard::UpdatePlayerView(const PlayerViewData& player) {
    _name->SetText(player.Name);
    _level->SetText(player.ViewedLevel);
    _frame->SetColor(player.PlayerColor);

    const TextureRef& avatar = player.PlayerAvatar;
    // A null avatar is allowed, as for an opponent still being searched: the picture is hidden and
    // the ratio left as it was.
    _avatar->GetNode().SetActive(avatar != nullptr);
    _avatar->SetTexture(avatar);
    // Converted before dividing, as integers would lose the fraction: 300 by 200 gives 1.5, not 1.
    if (avatar) _avatarFitter->SetRatio(static_cast<float>(avatar->Size.x) / static_cast<float>(avatar->Size.y));
}

}  // namespace tarvello
