#pragma once

#include "tutorial/TutorialConst.h"
#include "tutorial/TutorialViewBase.h"

namespace tarvello {

struct WindowOpenedSignal;

/// The phrases in which the scripts of both the tutorial and the hints are written.
class LessonView : public TutorialViewBase {
protected:
    /// A line with the screen darkened. `key` is the end of its term.
    TutorialAction& Say(std::string_view key, DialogCharacter character, CharacterExpression expression,
                        DialogPosition position = DialogPosition::Left);

    /// The same with the bubble above the building and the trays that the line is about.
    TutorialAction& SayAbove(std::string_view key, DialogCharacter character, CharacterExpression expression,
                             DialogPosition position = DialogPosition::Left);

    /// The player taps the building, on which the camera rests, until its panel is open.
    TutorialAction& AddTapToOpen(MapObjectView& building, TypeId panel);

    /// The HUD's button for the shop of the lesson's sector, which opens at the lesson's category.
    TutorialAction& AddOpenShop(const BuildingLesson& lesson, const Tutorial::DialogData& dialog = {});

    /// The player opens the tray of what the building's next level needs, whose first item then bounces.
    TutorialAction& AddOpenTray(MapObjectView& building, bool onlyBubble = false);

    /// Null when there are none.
    MapObjectView* FindApartments() const;

    /// From the moment in which it opens.
    void KeepOpen(TypeId panel);

    Inject<WindowOpenedSignal> jWindowOpenedSignal{this};
};

}  // namespace tarvello
