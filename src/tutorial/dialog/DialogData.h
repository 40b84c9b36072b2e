#pragma once

#include <string>

#include "core/values/ModelIds.h"
#include "platform/object/Callback.h"
#include "platform/values/Enum.h"

namespace tarvello {

NAMED_ENUM(DialogCharacter, Engineer, Farmer, Girl);
NAMED_ENUM(DialogPosition, Left, LeftSomeUp, LeftBubbleUp, Right, RightSomeUp, RightBubbleUp);

/// `Hide` leaves the bubble alone on the screen.
NAMED_ENUM(CharacterExpression, Attention, Cool, Idle, LookAt, Hide);

namespace Replics {

/// What `DialogPanelView` is opened with. `TextKey` is a term; the labels are texts.
struct DialogData {
    DialogCharacter CharacterToShow = DialogCharacter::Engineer;
    std::string TextKey;
    DialogPosition Position = DialogPosition::Left;
    tarvello::CharacterExpression CharacterExpression = tarvello::CharacterExpression::Attention;
    bool ShowFade = false;
    bool IsBubbleRaised = false;  ///< Clear of a building in the middle and of its trays.
    double StaysFor = 0;          ///< So many seconds no touch closes it.

    bool ButtonEnabled = false;
    std::string ButtonText;
    bool ButtonIsReward = false;

    bool ShowAcceptButtons = false;
    std::string AcceptButtonText;
    std::string DeclineButtonText;
    Callback<bool> AcceptResult;
    bool UseMessageBoxPopup = false;
};

}  // namespace Replics

/// A line of a sector's own character. `DialogPanelView` is opened with this too.
struct DialogSimpleData {
    BusinessSectorsTypes BusinessSectorType = BusinessSectorsTypes::Town;
    std::string Text;
    DialogPosition Position = DialogPosition::Left;
};

namespace Tutorial {

/// A line as a script gives it to an action. All its texts are terms.
struct DialogData {
    std::string DialogText;
    DialogCharacter CharacterToShow = DialogCharacter::Engineer;
    tarvello::DialogPosition DialogPosition = tarvello::DialogPosition::Left;
    tarvello::CharacterExpression CharacterExpression = tarvello::CharacterExpression::Attention;
    bool UseDarkness = false;
    bool ShowAcceptButtons = false;
    std::string AcceptButtonText;
    std::string DeclineButtonText;
    bool UseMessageBoxPopup = false;
};

}  // namespace Tutorial

}  // namespace tarvello
