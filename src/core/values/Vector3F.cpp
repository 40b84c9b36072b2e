/*
 * Implements indexed access to the three axes and the text form of the spatial vector.
 */
#include "core/values/Vector3F.h"

#include "platform/values/Format.h"

namespace tarvello {
namespace {

constexpr std::array SpaceAxes{&Vector3F::X, &Vector3F::Y, &Vector3F::Z};

}  // namespace

int Vector3F::operator[](int index) const {
    // The fraction is cut, and an index outside 0 to 2 throws std::out_of_range.
    return SaturatingCast<int>(this->*SpaceAxes.at(index));
}

void Vector3F::Set(int index, int value) {
    this->*SpaceAxes.at(index) = static_cast<float>(value);
}

std::string Vector3F::ToString() const {
    return Format("{0} {1} {2}", X, Y, Z);
}

}  // namespace tarvello
