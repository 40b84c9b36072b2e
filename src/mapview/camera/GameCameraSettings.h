#pragma once

#include "platform/math/Vectors.h"

namespace tarvello {

/// How the city's camera answers the player. A zoom is an orthographic size.
struct GameCameraSettings {
    void Describe(auto& fields) {
        fields("MinZoom", MinZoom)("MaxZoom", MaxZoom)("DefaultZoom", DefaultZoom);
        fields("MinZoomRange", MinZoomRange)("MaxZoomRange", MaxZoomRange)("NormalZoom", NormalZoom);
        fields("MinZoomOverflow", MinZoomOverflow)("MaxZoomOverflow", MaxZoomOverflow);
        fields("ZoomSensitivity", ZoomSensitivity);
        fields("AutoZoomDefaultSpeed", AutoZoomDefaultSpeed)("AutoZoomSpeed", AutoZoomSpeed);
        fields("SwipeSensitivityMin", SwipeSensitivityMin)("SwipeSensitivityMax", SwipeSensitivityMax);
        fields("AutoSwipeSpeed", AutoSwipeSpeed)("SwipeObjectCoefficient", SwipeObjectCoefficient);
        fields("MinSwipeObjectBorder", MinSwipeObjectBorder)("MaxSwipeObjectBorder", MaxSwipeObjectBorder);
        fields("InertialLag", InertialLag)("InertialDamp", InertialDamp)("InertialThreshold", InertialThreshold);
    }

    // Where the zoom comes to rest.
    float MinZoom = 4;
    float MaxZoom = 10;
    float DefaultZoom = 0;

    // A focus keeps a zoom strictly between these two, and otherwise takes the normal one.
    float MinZoomRange = 4;
    float MaxZoomRange = 10;
    float NormalZoom = 10;

    // How far a pinch may go before it springs back.
    float MinZoomOverflow = 2;
    float MaxZoomOverflow = 15;
    float ZoomSensitivity = 1.2f;
    float AutoZoomDefaultSpeed = 2;  ///< Of the spring back, per second.
    float AutoZoomSpeed = 4;

    // What a pan is multiplied by at `MinZoom` and at `MaxZoom`.
    float SwipeSensitivityMin = 5;
    float SwipeSensitivityMax = 20;
    float AutoSwipeSpeed = 3;

    // A building dragged outside this frame of the viewport scrolls the map.
    float SwipeObjectCoefficient = 0;
    Vec2 MinSwipeObjectBorder{};
    Vec2 MaxSwipeObjectBorder{};

    float InertialLag = 0.016f;  ///< Seconds between two steps of the glide after a pan.
    float InertialDamp = 0.9f;
    float InertialThreshold = 0.02f;
};

}  // namespace tarvello
