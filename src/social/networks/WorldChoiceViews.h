/*
 * Panels that set the player's current city beside another one and pass the choice on as signals.
 * A small card component shows one city's name, level, population and picture, and the panels hold
 * references to such cards. Describe names the references that are bound from outside.
 */
#pragma once

#include "platform/assets/Sprite.h"
#include "ui/framework/UIPanelView.h"

namespace tarvello {

class Image;
class Label;

// For a player whose social account already has a city. The game opens none of these.

class CityShortDataView final : public Component {
public:
    void Describe(Fields& fields) override;
    void UpdateCity(const std::string& name, int level, int population, SpriteRef picture);

private:
    Ref<Label> _cityName;
    Ref<Label> _level;
    Ref<Label> _population;
    Ref<Image> _cityImage;
};

class SelectWorldView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    // Public, so that the owner of the panel can fill both cards through UpdateCity.
    Ref<CityShortDataView> CurrentCityShortData;
    Ref<CityShortDataView> AnotherCityShortData;
    SpriteRef PoorCitySprite;
    SpriteRef CreateCitySprite;
    // The signals carry no arguments, so a listener learns which side was picked only from the
    // signal it subscribed to.
    Signal<> CurrentWorldClick;
    Signal<> AnotherWorldClick;

private:
    void PostConstruct() override;

    Ref<Button> _currentWorldButton;
    Ref<Button> _anotherWorldButton;
};

class CreateWorldView final : public UIPanelView {
public:
    void Describe(Fields& fields) override;

    Ref<CityShortDataView> CurrentCity;
    SpriteRef CreateCitySprite;
    Signal<> OnKeepCurrentButtonClick;
    Signal<> NewWorldButtonClick;

private:
    void PostConstruct() override;

    Ref<Button> _keepButton;
    Ref<Button> _newWorldButton;
};

}  // namespace tarvello
