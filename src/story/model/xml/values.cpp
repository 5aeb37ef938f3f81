/*
 * Reads the children of an element as text first and converts that text to other types afterwards,
 * so the text cleaning in TextOf applies to numbers and flags too.
 */
#include "story/model/xml/values.h"

#include "story/model/units/json_values.h"
#include "story/model/utf.h"

namespace ScriptEngine {
namespace {

// Recursive, but story_reader.cpp and tiny_binary_xml.cpp limit how deeply documents are nested.
void AppendText(pugi::xml_node node, std::string& text) {
    // Joins the text of all descendants in document order; elements themselves have an empty
    // value. The content a<b>c</b>d gives "acd".
    for (const pugi::xml_node child : node) {
        text += child.value();
        AppendText(child, text);
    }
}

std::string TextOf(pugi::xml_node node) {
    std::string text;
    AppendText(node, text);
    return ValidUtf8(text);  // character references such as &#xD800; may be invalid
}

}  // namespace

OptionalText ParseString(pugi::xml_node parent, const char* name) {
    const pugi::xml_node node = parent.child(name);
    return node ? OptionalText(TextOf(node)) : std::nullopt;
}

std::vector<std::string> ParseStrings(pugi::xml_node parent, const char* name) {
    std::vector<std::string> texts;
    for (const pugi::xml_node node : parent.children(name)) texts.push_back(TextOf(node));
    return texts;
}

int ParseInt(pugi::xml_node parent, const char* name) {
    return ToInt(ParseString(parent, name).value_or("")).value_or(0);
}

float ParseFloat(pugi::xml_node parent, const char* name, float missing) {
    const OptionalText text = ParseString(parent, name);
    // `missing` replaces an absent element only. With a `missing` of 1, no element gives 1, but an
    // empty one gives 0.
    return text ? ToFloat(*text).value_or(0) : missing;
}

bool IsYes(pugi::xml_node parent, const char* name) { return ParseString(parent, name) == "YES"; }

}  // namespace ScriptEngine
