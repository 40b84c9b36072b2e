#pragma once

#include "core/values/Vector2F.h"
#include "core/values/Vector3F.h"
#include "platform/math/Rect.h"

namespace tarvello {

// Between the model's vectors and the scene's.

inline Vector2F ToVector2F(Vec2 vector) {
    return {vector.x, vector.y};
}

inline Vector2F ToVector2F(Vec3 vector) {
    return {vector.x, vector.y};
}

inline Vector3F ToVector3F(Vec3 vector) {
    return Vector3F::ConverterVect3(vector);
}

inline Vec2 ToVector2(Vector2F vector) {
    return {vector.X, vector.Y};
}

inline Vec2i ToVector2Int(Vector2F vector) {
    return {vector.intX(), vector.intY()};
}

inline Vec3 ToVector3(Vector3F vector) {
    return {vector.X, vector.Y, vector.Z};
}

inline Vec3 ToVector3(Vec2 position, float z = 0) {
    return {position, z};
}

/// A footprint after a quarter turn.
inline Vec2 Rotate(Vec2 size) {
    return {size.y, size.x};
}

// These round, halves to even, where `Vector2F::intX` cuts. A value beyond 32 bits is an error.
int GetIntX(Vec2 vector);
int GetIntY(Vec2 vector);

namespace RectExtensions {

/// Without `includeEdges`, `inner` may share the left and bottom edges of `outer`, but not the right and top ones.
bool Contains(const Rect& outer, const Rect& inner, bool includeEdges = false);

}  // namespace RectExtensions

namespace MathUtilities {

/// Not clamped. Mind the order: the maximum comes first.
inline float ConvertTo01Range(float currentValue, float maxValue, float minValue) {
    return (currentValue - minValue) / (maxValue - minValue);
}

}  // namespace MathUtilities
}  // namespace tarvello
