// JSON as the server sends it: the names for its values, and how a text becomes one.
#pragma once

namespace Json {

using Value = boost::json::value;
using Object = boost::json::object;
using Array = boost::json::array;
using String = boost::json::string;

// A parsed text. Copies share it; a part of it can be kept alone: Tree(tree, &part). A part that is copied as
// a value still lives in the text's memory: Object(part, {}) gives it its own.
using Tree = std::shared_ptr<const Value>;

// Null when the text isn't JSON.
Tree Parse(std::string_view text);

// Servers that know one kind of emptiness send it for an object without members, too.
inline bool IsEmptyList(const Value& value) {
    const Array* list = value.if_array();
    return list && list->empty();
}

// Null for anything but an object. An empty list is one, too.
const Object* MembersOf(const Value& value);

// A text as it is, null as nothing, any other value as JSON.
std::string TextOf(const Value& value);

}  // namespace Json
