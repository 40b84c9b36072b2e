#include "quests/QuestImageIcon.h"

#include "platform/json/Fields.h"

namespace tarvello {

static const RegisterComponents<QuestImageIcon> registered;

void QuestImageIcon::Describe(Fields& fields) {
    Component::Describe(fields);
    fields("Image", _image);
}

}  // namespace tarvello
