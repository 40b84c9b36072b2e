/*
 * Throws a std::logic_error that names the target type of a dereferenced empty Ref.
 */
#include "platform/object/Ref.h"

#include <stdexcept>

#include <fmt/format.h>

namespace tarvello {

void ThrowEmptyReference(TypeId type) {
    throw std::logic_error(fmt::format("The reference to a {} is empty, or its target was destroyed", type.Name()));
}

}  // namespace tarvello
