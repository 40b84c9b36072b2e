/*
 * Declares the popups that mostly show a message with buttons. They differ in how they prepare
 * their settings at opening and in what they do at closing.
 */
#pragma once

#include "ui/popups/PopupView.h"

namespace tarvello {

class IGameCamera;
class IGameManager;
class IMapObjectsData;

class ConfirmPopupView final : public PopupView {};

class InfoPopup final : public PopupView {
public:
    void Initialize(PopupSettingsPtr settings) override;
};

/// At the warehouse's last level there is nothing to offer, and the one button answers `Cancel`.
class WarehousePopUpView final : public PopupView {
public:
    void Initialize(PopupSettingsPtr settings) override;
    void Hide() override;

private:
    Inject<IMapObjectsData> jMapObjectsData{this};
    Inject<IGameManager> jGameManager{this};

    // Worked out anew at every `Initialize` and read again by `Hide`, so both judge by the same
    // state even if the warehouse changes in between.
    bool _isNextWarehouseLvlAvailable = false;
};

class DownloadPopupView final : public PopupView {
public:
    void Initialize(PopupSettingsPtr settings) override;
};

class PopulationLimitPopupView final : public BasePopupView {
public:
    void Hide() override;

private:
    void GoToCityHall();

    Inject<IGameManager> jGameManager{this};
    Inject<IGameCamera> jGameCamera{this};
};

}  // namespace tarvello
