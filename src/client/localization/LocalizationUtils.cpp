/*
 * Turns ids and keys into text by building a term name and looking it up through the
 * LocalizationMLS instance. LocalizeL2 takes a full name with its category, while Localize puts
 * "Localization/" before a bare key and calls LocalizeL2. Which of the two a getter uses depends
 * on whether its key already carries a category. The Localize overload with arguments goes through
 * LocalizationMLS::GetText instead, so there a missing term is logged and its key is formatted in
 * its place.
 */
#include "client/localization/LocalizationUtils.h"

#include "client/localization/LocalizationKeyConstants.h"
#include "core/logging/Logging.h"
#include "platform/terms/TermStore.h"

namespace tarvello {

namespace LocalizationUtils {

using namespace LocalizationKeyConstants;

std::string LocalizeL2(std::string_view term) {
    // Before the initialisation there is no store to ask, so the result is empty.
    const LocalizationMLS* localization = LocalizationMLS::Instance();
    return localization ? localization->Terms().Get(term) : "";
}

std::string Localize(std::string_view key) {
    return LocalizeL2(fmt::format("Localization/{}", key));
}

std::string SafeFormatList(std::string_view format, std::span<const FormatArgument> arguments) {
    // Only a shortage is refused: a format that needs two arguments and gets one comes back
    // unformatted, while spare arguments do no harm.
    if (ArgumentsNeeded(format) <= arguments.size()) return FormatList(format, arguments);
    Logging::LogError(LoggingChannel::Debug, fmt::format("Format \"{}\" has more arguments than provided!!!", format));
    return std::string{format};
}

std::string GetMapObjectTypeText(MapObjectintTypes type) {
    return LocalizeL2(GetMapObjectTypeKey(type));
}

std::string GetMapObjectCategoryText(int category) {
    return LocalizeL2(GetMapObjectCategoryKey(category));
}

std::string GetBuildingText(Id_IMapObjectType type) {
    return LocalizeL2(GetBuildingKey(type));
}

std::string GetSectorTypeText(BusinessSectorsTypes sector) {
    return Localize(GetSectorTypeKey(sector));
}

std::string GetProductText(Id_Product product) {
    return LocalizeL2(fmt::format("Product/OBJECT_PRODUCT_{}", product));
}

std::string GetProductSourceText(Id_IMapObjectType building) {
    // The building's name is looked up first and becomes the argument; if its term is missing, the
    // tooltip is formatted with an empty name.
    return Localize(SHARED_TOOLTIP_GET_FROM, GetBuildingText(building));
}

std::string GetProductGoToSourceText(Id_IMapObjectType building) {
    return Localize(TOOLTIP_BTN_GO_TO_BUILDING, GetBuildingText(building));
}

// The result already carries its category, so it fits LocalizeL2; Localize would put
// "Localization/" before it and ask for a different term.
std::string GetNotEnoughtMoneyText(PriceType currency) {
    switch (currency) {
        case PriceType::Soft: return "UICommon/NEED_SOFT";
        case PriceType::Hard: return "UICommon/NOTENOUGHRES_MSG_NOT_ENOUGH_MONEY";
        case PriceType::Gold: return "UICommon/NEED_GOLD";
        default: return {};
    }
}

std::string GetQuestsConditionText(int id, int textType) {
    const std::string term = fmt::format("Quests/OBJECT_CONDITION_DSCR_{}", id);
    // Zero counts as a type: id 7 with type 0 asks for "Quests/OBJECT_CONDITION_DSCR_7_0", and
    // with -1 for "Quests/OBJECT_CONDITION_DSCR_7".
    return LocalizeL2(textType < 0 ? term : fmt::format("{}_{}", term, textType));
}

std::string GetQuestInfoDescription(int id) {
    return LocalizeL2(fmt::format("Quests/QUEST_DESCRIPTION_{}", id));
}

std::string GetQuestDescription(int id) {
    return Localize(fmt::format("OBJECT_QUEST_DSCR_{}", id));
}

std::string GetQuestTitle(int id) {
    return LocalizeL2(fmt::format("Quests/OBJECT_QUEST_{}", id));
}

std::string GetQuestDialogText(int id) {
    return Localize(fmt::format("OBJECT_QUEST_MSG_ON_COMPLETE_{}", id));
}

std::string GetQuestText(int id) {
    return Localize(GetQuestKey(id));
}

std::string GetQuestEventText(int id) {
    return Localize(GetQuestEventKey(id));
}

}  // namespace LocalizationUtils

}  // namespace tarvello
