/*
 * Implements the parts of the plane vector that reach its axes by index, print it or map it to
 * fields.
 */
#include "core/values/Vector2F.h"

#include "platform/json/Fields.h"
#include "platform/values/Format.h"

namespace tarvello {
namespace {

// Index 0 is X and 1 is Y; at() throws std::out_of_range for anything else.
constexpr std::array PlaneAxes{&Vector2F::X, &Vector2F::Y};

}  // namespace

int Vector2F::operator[](int index) const {
    return SaturatingCast<int>(this->*PlaneAxes.at(index));
}

void Vector2F::Set(int index, int value) {
    this->*PlaneAxes.at(index) = static_cast<float>(value);
}

std::string Vector2F::ToString() const {
    return Format("{0} {1}", X, Y);
}

void Vector2F::Describe(Fields& fields) {
    fields("x", X)("y", Y);
}

}  // namespace tarvello
