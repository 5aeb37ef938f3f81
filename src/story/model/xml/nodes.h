// Helpers for writing XML documents.
#pragma once

#include <pugixml.hpp>

#include "story/model/units/unit.h"

namespace ScriptEngine {

inline pugi::xml_node AppendChildNode(pugi::xml_node parent, const char* name, std::string_view value = {}) {
    pugi::xml_node node = parent.append_child(name);
    if (!value.empty()) node.append_child(pugi::node_pcdata).set_value(value.data(), value.size());
    return node;
}

inline void AppendText(pugi::xml_node parent, const char* name, const OptionalText& text) {
    if (text) AppendChildNode(parent, name, *text);
}

// Adds an element with this number. Leaves it out if the number is `missing`, because a missing element is
// read as that value.
template <class Number>
void AppendNumber(pugi::xml_node parent, const char* name, Number number, Number missing = 0) {
    if (number != missing) AppendChildNode(parent, name, fmt::format("{}", number));
}

inline std::string TextOf(const pugi::xml_document& document) {
    std::ostringstream text;
    document.save(text, " ");
    return std::move(text).str();
}

}  // namespace ScriptEngine
