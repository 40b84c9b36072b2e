#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "platform/values/Format.h"

namespace tarvello {

namespace CollectionExtensions {

/// "[7:3][9:1]".
template <class Map>
std::string GetValuesString(const Map& map) {
    std::string text;
    for (const auto& [key, value] : map) text += Format("[{0}:{1}]", key, value);
    return text;
}

/// For a collection behind a pointer or an optional.
template <class Maybe>
bool IsNullOrEmpty(const Maybe& sequence) {
    return !sequence || sequence->empty();
}

}  // namespace CollectionExtensions

namespace CollectionUtilities {

template <class T, class Range>
void AddRange(std::vector<T>& list, const Range& range) {
    list.insert(list.end(), range.begin(), range.end());
}

}  // namespace CollectionUtilities

namespace SetPropertyUtility {

/// Stores the value unless the field has it already, and says whether it did.
template <class T>
bool SetStruct(T& field, const T& value) {
    if (field == value) return false;
    field = value;
    return true;
}

}  // namespace SetPropertyUtility

namespace StringExtensions {

/// Gives a bare JSON value a name: [1,2] and "items" make {"items": [1,2]}. With either empty, the text stays as it is.
std::string WrapToJsonObjectWithField(std::string_view text, std::string_view fieldName);

/// The last path segment of an address that has a query; any other address stays as it is.
std::string GetAssetBundleNameFromUrl(std::string_view url);

}  // namespace StringExtensions

namespace EmailValidationUtils {

/// Lower case only, and a last group of two to four letters.
bool IsEmailValid(std::string_view email);

}  // namespace EmailValidationUtils

}  // namespace tarvello
