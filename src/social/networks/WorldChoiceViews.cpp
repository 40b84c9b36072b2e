/*
 * Shows the cities a player can choose between and reports the choice. `UpdateCity` fills in the
 * summary of one city, and the two panels turn clicks on their buttons into signals. Nothing is
 * decided here: what a choice leads to is up to the listeners.
 */
#include "social/networks/WorldChoiceViews.h"

#include "client/localization/LocalizationMLS.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/graphics/Image.h"
#include "platform/canvas/graphics/Label.h"
#include "platform/json/Fields.h"

namespace tarvello {

REGISTER_COMPONENTS(CityShortDataView, SelectWorldView, CreateWorldView);

void CityShortDataView::Describe(Fields& fields) {
    fields("CityName", _cityName)("Level", _level)("Population", _population)("CityImage", _cityImage);
}

void CityShortDataView::UpdateCity(const std::string& name, int level, int population, SpriteRef picture) {
    _cityName->SetText(name);
    // The level counts from zero, so 0 is shown as 1 after the localized word.
    _level->SetText(fmt::format("{} {}", LocalizationMLS::GetText("CHANGEACCOUNT_CITY_LEVEL"), level + 1));
    _population->SetText(std::to_string(population));
    _cityImage->SetSprite(std::move(picture));
}

void SelectWorldView::Describe(Fields& fields) {
    // The base class describes its own fields. Without this call they would be left out.
    UIPanelView::Describe(fields);
    fields("CurrentCityShortData", CurrentCityShortData)("AnotherCityShortData", AnotherCityShortData);
    fields("PoorCitySprite", PoorCitySprite)("CreateCitySprite", CreateCitySprite);
    fields("CurrentWorldButton", _currentWorldButton)("AnotherWorldButton", _anotherWorldButton);
}

void SelectWorldView::PostConstruct() {
    // Uses the buttons named in `Describe`, so those must be set before this runs.
    _currentWorldButton->OnClick.AddListener(this, [this] { CurrentWorldClick.Dispatch(); });
    _anotherWorldButton->OnClick.AddListener(this, [this] { AnotherWorldClick.Dispatch(); });
}

void CreateWorldView::Describe(Fields& fields) {
    UIPanelView::Describe(fields);
    fields("CurrentCity", CurrentCity)("CreateCitySprite", CreateCitySprite);
    fields("KeepButton", _keepButton)("NewWorldButton", _newWorldButton);
}

void CreateWorldView::PostConstruct() {
    // The panel does not close itself here; the click is only passed on.
    _keepButton->OnClick.AddListener(this, [this] { OnKeepCurrentButtonClick.Dispatch(); });
    _newWorldButton->OnClick.AddListener(this, [this] { NewWorldButtonClick.Dispatch(); });
}

}  // namespace tarvello
