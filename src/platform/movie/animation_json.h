// Finds members and lists in the JSON of vector animations.
#pragma once

namespace AnimationJson {

using boost::json::value;

inline const value* MemberOf(const value& holder, std::string_view name) {
    const auto* members = holder.if_object();
    return members ? members->if_contains(name) : nullptr;
}

inline std::span<const value> ListIn(const value& holder, std::string_view name) {
    const value* list = MemberOf(holder, name);
    if (!list || !list->is_array()) return {};
    return {list->get_array().data(), list->get_array().size()};
}

}  // namespace AnimationJson
