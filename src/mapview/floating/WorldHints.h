#pragma once

#include "mapview/floating/MapFollower.h"
#include "ui/tooltips/TooltipSettings.h"

namespace tarvello {

class NonPlayableBuildingView;

/// Something pooled that says one thing over the map, and frees itself when its bubble has gone.
class WorldHint : public MapFollower<> {
public:
    void Describe(Fields& fields) override { _hints.Describe(fields); }
    void OnPush() override;

protected:
    void Say(std::string_view message);

private:
    HintHolder _hints;
};

class HintOverObjectUI final : public WorldHint {
public:
    void Init(MapObjectView& target, std::string_view message);
};

/// "Coming soon", over a building of the scenery.
class NonPlayableBuildUI final : public WorldHint {
public:
    void Init(NonPlayableBuildingView& target);
    void OnPush() override;
};

class FloatingTextObject final : public WorldHint {
public:
    void Show(Vec3 worldPoint, std::string_view message);
};

}  // namespace tarvello
