/*
 * Passes JSON errors on, and puts advice before the one about an interface without a converter.
 */
#include "net/serialization/IStringSerializer.h"

namespace tarvello {

void ProcessError(const JsonError& error) {
    const std::string_view problem = error.what();
    // The match is on the exact text, spelling included, so the place that raises this error must
    // keep the same words.
    if (problem.find("Type is an interface or abstract class and cannot be instantated.") == problem.npos) throw error;
    throw JsonError(fmt::format(
        "Looks like you forgot to write a converter for the interface named below in the SerializationConverters "
        "class.\n You should create nested converter class inherited from "
        "JsonCreationConverter<InterfaceNamedFromBelow> in the SerializationConverters class. \n\n{}",
        problem));
}

}  // namespace tarvello
