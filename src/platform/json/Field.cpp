/*
 * Reads, writes and copies one value through its type's function table. Whatever changes the value
 * calls the store function last, so that a property's setter sees the finished value.
 */
#include "platform/json/Field.h"

namespace tarvello {

void Field::Read(const Json& json, const ReadContext& context) const {
    if (json.IsNull()) return;
    Load();  // A value may be given in part.
    _type->Read(json, _address, context);
    if (_store) _store();
}

Json Field::Write() const {
    return _type->Write(Load());
}

void Field::CopyFrom(const Field& source, const OwnerRemap& remap) const {
    if (!HasValue()) return;
    _type->Copy(source.Load(), _address, remap);
    if (_store) _store();
}

const void* Field::Load() const {
    if (_load) _load();
    return _address;
}

}  // namespace tarvello
