/*
 * Interprets the texts of layout attributes: it splits lists and finds the colours, objects and
 * methods that a text names. Objects and methods are looked up in the tree around a given object,
 * nearest first, so the result depends on which objects exist at the time of the call. Colour
 * names come from a table that is read at the first lookup and then kept.
 */
#include "platform/scene/layout_values.h"

#include <pugixml.hpp>

#include "platform/files/assets.h"
#include "platform/parse_number.h"
#include "platform/scene/component_types.h"

namespace LayoutValues {
namespace {

// Without colors.xml the table is empty, and FindColor accepts only digits. If a name occurs
// twice, the first entry stays.
std::map<std::string, Color, std::less<>> ReadColors() {
    std::map<std::string, Color, std::less<>> colors;
    pugi::xml_document document;
    if (const auto file = Assets::Find("colors.xml")) document.load_file(file->c_str());
    for (const pugi::xml_node& color : document.document_element())
        colors.emplace(color.attribute("name").value(), *Color::Parse(color.attribute("digits").value()));
    return colors;
}

// Type and method are views into the text that was read, so they serve only during the search. The
// argument is a copy, because the bound function keeps it.
struct MethodCall {
    std::string_view type;  // if empty, any component that has the method
    std::string_view method;
    std::string argument;
};

// Reads a method and its argument, such as "MessagePopup.OnTapChoice 2".
MethodCall ReadMethodCall(std::string_view text) {
    const std::size_t space = text.find(' ');
    const std::string_view name = text.substr(0, space);
    const std::string argument(space == text.npos ? "" : Trim(text.substr(space)));
    // Searched only before the first space, so a dot in the argument, as in "SetSpeed 1.5",
    // doesn't split the name.
    const std::size_t dot = name.rfind('.');
    if (dot == name.npos) return {"", name, argument};
    return {name.substr(0, dot), name.substr(dot + 1), argument};
}

std::function<void()> Bind(const Object& object, const MethodCall& call) {
    for (Component* component : object.Components()) {
        const TypeInfo* info = Types::Find(*component);
        if (!info || (!call.type.empty() && !info->IsKindOf(call.type))) continue;
        if (const auto* method = info->FindMethod(call.method)) {
            // The function may be called long after the search. The Ref makes it do nothing once
            // the component has been destroyed.
            return [target = Ref<Component>(component), method, argument = call.argument] {
                if (target) (*method)(*target, argument);
            };
        }
    }
    return {};
}

// Searches depth first, an object before its children, and stops at the first match.
std::function<void()> BindInTree(const Object& object, const MethodCall& call) {
    if (auto found = Bind(object, call)) return found;
    for (const Object* child : object.Children()) {
        if (auto found = BindInTree(*child, call)) return found;
    }
    return {};
}

}  // namespace

// Removes spaces only, not tabs or line breaks.
std::string_view Trim(std::string_view text) {
    const std::size_t first = text.find_first_not_of(' ');
    return first == std::string_view::npos ? "" : text.substr(first, text.find_last_not_of(' ') - first + 1);
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    while (!text.empty()) {
        const std::size_t end = text.find(separator);
        const std::string_view part = Trim(text.substr(0, end));
        // With a space as separator, several in a row count as one. Other separators keep empty
        // parts: "a,,b" gives "a", "" and "b", but "a," gives only "a", because the loop ends when
        // no text is left.
        if (!part.empty() || separator != ' ') parts.push_back(part);
        text = end == std::string_view::npos ? "" : text.substr(end + 1);
    }
    return parts;
}

std::optional<Color> FindColor(std::string_view text) {
    static const auto named = ReadColors();
    const auto parts = Split(text, ' ');
    const auto found = parts.empty() ? named.end() : named.find(parts.front());
    if (found == named.end()) return Color::Parse(text);
    if (parts.size() == 1) return found->second;
    // "gold 50%", if gold is in the table, gives that colour with alpha 0.5, which replaces the
    // alpha from the table. If the last part isn't a number, there is no colour at all.
    const auto percent = ParseNumber<float>(parts.back().substr(0, parts.back().find('%')));
    return percent ? std::optional(found->second.WithAlpha(*percent / 100)) : std::nullopt;
}

// Asks the object itself, then its ancestors one by one, so that of several objects with the same
// name the one in the closest surroundings is found. Null if even the topmost ancestor has no such
// child.
Object* FindObject(Object& from, std::string_view path) {
    if (path == ".") return &from;
    for (const Object* object = &from; object; object = object->Parent()) {
        if (Object* found = object->Child(path)) return found;
    }
    return nullptr;
}

// Tries the object and its ancestors first, so that a button reaches the component it belongs to.
// Only then does it search the whole tree from the topmost ancestor. The result is an empty
// function if nothing matches, so test it before calling it.
std::function<void()> FindMethod(Object& from, std::string_view text) {
    const MethodCall call = ReadMethodCall(text);
    const Object* top = &from;
    for (const Object* object = &from; object; object = object->Parent()) {
        if (auto found = Bind(*object, call)) return found;
        top = object;
    }
    return BindInTree(*top, call);
}

}  // namespace LayoutValues
