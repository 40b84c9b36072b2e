#pragma once

#include "client/localization/LocalizationMLS.h"
#include "model/prices/Price.h"
#include "platform/values/Format.h"

namespace tarvello {

/// The texts of the game's things, in the current language. A missing term gives nothing.
namespace LocalizationUtils {

/// By its full name: "UICommon/NEED_GOLD".
std::string LocalizeL2(std::string_view term);

/// By its key in the category "Localization".
std::string Localize(std::string_view key);

/// A format that asks for more arguments than it gets is logged, and comes back as it is.
std::string SafeFormatList(std::string_view format, std::span<const FormatArgument> arguments);

template <class... Args>
std::string SafeFormat(std::string_view format, const Args&... arguments) {
    return SafeFormatList(format, std::array<FormatArgument, sizeof...(Args)>{FormatArgument(arguments)...});
}

template <class First, class... Rest>
std::string Localize(std::string_view key, const First& first, const Rest&... rest) {
    return SafeFormat(LocalizationMLS::GetText(key), first, rest...);
}

std::string GetMapObjectTypeText(MapObjectintTypes type);
std::string GetMapObjectCategoryText(int category);
std::string GetBuildingText(Id_IMapObjectType type);
std::string GetSectorTypeText(BusinessSectorsTypes sector);
std::string GetProductText(Id_Product product);
std::string GetProductSourceText(Id_IMapObjectType building);
std::string GetProductGoToSourceText(Id_IMapObjectType building);

/// The name of a term, not its text; nothing for a price that is not in one currency.
std::string GetNotEnoughtMoneyText(PriceType currency);

std::string GetQuestsConditionText(int id, int textType = -1);
std::string GetQuestInfoDescription(int id);
std::string GetQuestDescription(int id);
std::string GetQuestTitle(int id);
std::string GetQuestDialogText(int id);
std::string GetQuestText(int id);
std::string GetQuestEventText(int id);

}  // namespace LocalizationUtils

}  // namespace tarvello
