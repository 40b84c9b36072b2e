#pragma once

#include <optional>

#include "core/pools/GameObjectPullable.h"
#include "platform/assets/Sprite.h"
#include "platform/object/Signal.h"

namespace tarvello {

class Button;
class Image;

struct LanguageSpriteData {
    void Describe(Fields& fields);

    std::string Language;  ///< A code, like "en".
    SpriteRef Sprite;
};

/// A flag to choose a language by; the chosen one is framed and larger. Its listeners name `Lease`.
class LanguageItemView final : public GameObjectPullable {
public:
    void Describe(Fields& fields) override;
    void OnPush() override;

    void UpdateItem(std::string languageId, SpriteRef flag);
    bool IsSelected() const { return _isSelected; }
    void SetSelected(bool selected);

    Signal<std::string> SelectSignal;

private:
    void OnCreate() override;

    Ref<Button> _button;
    Ref<Image> _lanaugeIcon;
    Ref<Node> _activeIcon;
    Ref<Node> _inactiveIcon;
    float _activeScale = 1;
    std::optional<Vec2> _defaultSize;
    std::string _langaugeId;
    bool _isSelected = false;
};

}  // namespace tarvello
