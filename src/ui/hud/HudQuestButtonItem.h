#pragma once

#include "platform/context/View.h"
#include "platform/object/Signal.h"
#include "ui/hud/SectorQuestMarks.h"

namespace tarvello {

class Button;
class IHardTutorial;
class ParticleSystem;

/// The bubble that collects all of a sector's finished quests.
class ClaimQuestHudMessage final : public Component {
public:
    void Describe(Fields& fields) override;
    Button& ClaimButton() const { return *_claimButton; }

private:
    Ref<Button> _claimButton;
};

/// One sector's quest button, which is there while the sector has a quest to work on or to collect.
class HudQuestButtonItem final : public View {
public:
    void Describe(Fields& fields) override;

    BusinessSectorsTypes SectorType() const { return _sectorType; }
    Button& GetButton() const { return *_button; }
    ClaimQuestHudMessage& ClaimQuestMessage() const { return *_claimQuestMessage; }

    void UpdateView();

    /// The bubble stays away until the tutorial is over.
    void SetActiveClaimMessage(bool active);
    void SetActiveParticles(bool active);

    Signal<HudQuestButtonItem&> ShowQuestPanelClicked;
    Signal<HudQuestButtonItem&> ClaimClicked;

private:
    void PostConstruct() override;

    Inject<IUserQuestData> jUserQuestData{this};
    Inject<IIconProvider> jIconProvider{this};
    Inject<IHardTutorial> jHardTutorial{this};

    BusinessSectorsTypes _sectorType = BusinessSectorsTypes::Town;
    Ref<Button> _button;
    Ref<ClaimQuestHudMessage> _claimQuestMessage;
    SectorQuestMarks _marks;
    Ref<ParticleSystem> _higlightParticleSystem;
};

}  // namespace tarvello
