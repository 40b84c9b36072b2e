/*
 * Turns the quest counts of one sector into the state of its button, and passes clicks on as
 * signals that carry the item itself. UpdateView reads the counts afresh on each call and nothing
 * here calls it, so the owner has to do so whenever quests change.
 */
#include "ui/hud/HudQuestButtonItem.h"

#include "core/game/IHardTutorial.h"
#include "model/quests/IUserQuestData.h"
#include "platform/canvas/controls/Button.h"
#include "platform/json/Fields.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/Node.h"

namespace tarvello {

REGISTER_COMPONENTS(ClaimQuestHudMessage, HudQuestButtonItem);

void ClaimQuestHudMessage::Describe(Fields& fields) {
    fields("ClaimButton", _claimButton);
}

void HudQuestButtonItem::Describe(Fields& fields) {
    fields("SectorType", _sectorType)("QuestButton", _button)("ClaimQuestMessage", _claimQuestMessage);
    fields("Marks", _marks)("HighlightParticles", _higlightParticleSystem);
}

void HudQuestButtonItem::PostConstruct() {
    _button->OnClick.AddListener(this, [this] { ShowQuestPanelClicked.Dispatch(*this); });
    _claimQuestMessage->ClaimButton().OnClick.AddListener(this, [this] { ClaimClicked.Dispatch(*this); });
}

void HudQuestButtonItem::UpdateView() {
    // With 0 finished and 2 active quests the button shows without its bubble; with 1 finished and
    // 0 active it still shows, so that the quest can be collected.
    const bool hasFinished = jUserQuestData->GetAchievedQuestsCount(_sectorType) > 0;
    GetNode().SetActive(hasFinished || jUserQuestData->GetActiveQuestsCount(_sectorType) > 0);
    _marks.UpdateNotification(_sectorType, *jUserQuestData, *jIconProvider);
    SetActiveClaimMessage(hasFinished);
}

void HudQuestButtonItem::SetActiveClaimMessage(bool active) {
    // The tutorial is checked only at this moment, so its end shows the bubble at the next call.
    _claimQuestMessage->GetNode().SetActive(active && jHardTutorial->IsTutorialCompleted());
}

void HudQuestButtonItem::SetActiveParticles(bool active) {
    active ? _higlightParticleSystem->Play() : _higlightParticleSystem->Stop();
}

}  // namespace tarvello
