/*
 * Binds the "Image" field to the image that the icon draws through.
 */
#include "quests/QuestImageIcon.h"

#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(QuestImageIcon);

void QuestImageIcon::Describe(Fields& fields) {
    Component::Describe(fields);
    fields("Image", _image);
}

}  // namespace tarvello
