// Names for JSON values, and functions that parse them.
#pragma once

namespace Json {

using Value = boost::json::value;
using Object = boost::json::object;
using Array = boost::json::array;
using String = boost::json::string;

// A parsed JSON text, shared by all copies of the pointer. Tree(tree, &part) points to a part of it and keeps
// the whole text in memory. A copied Value still uses the memory of its text, so it mustn't outlive the Tree;
// Object(part, {}) makes an independent copy.
using Tree = std::shared_ptr<const Value>;

Tree Parse(std::string_view text);  // null if the text isn't valid

// Some servers send an empty list instead of an object without members.
inline bool IsEmptyList(const Value& value) {
    const Array* list = value.if_array();
    return list && list->empty();
}

// Returns the value as an object, or null if it isn't one. An empty list counts as an object without members.
const Object* MembersOf(const Value& value);

// Returns a text as it is, an empty text for null, and JSON for any other value.
std::string TextOf(const Value& value);

}  // namespace Json
