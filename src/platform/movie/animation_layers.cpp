#include "platform/movie/animation_layers.h"

namespace {

using boost::json::value;

constexpr int kComposition = 0, kPicture = 2;  // kinds of layers
constexpr int kMostLayers = 10'000;            // also those of compositions, each time that one is shown
constexpr std::size_t kMostParents = 100;      // of a layer, one above the other
constexpr int kMostDepth = 50;                 // of compositions, one within the other

const value* MemberOf(const value& holder, std::string_view name) {
    const auto* members = holder.if_object();
    return members ? members->if_contains(name) : nullptr;
}

std::span<const value> ListIn(const value& holder, std::string_view name) {
    const value* list = MemberOf(holder, name);
    if (!list || !list->is_array()) return {};
    return {list->get_array().data(), list->get_array().size()};
}

// Ids are numbers or texts, and count as the same.
std::string IdIn(const value& holder, std::string_view name) {
    const value* id = MemberOf(holder, name);
    if (!id) return "";
    return id->is_string() ? std::string(id->get_string()) : boost::json::serialize(*id);
}

const value* Find(std::span<const value> list, std::string_view name, const std::string& id) {
    const auto found = std::ranges::find(list, id, [&](const value& each) { return IdIn(each, name); });
    return id.empty() || found == list.end() ? nullptr : &*found;
}

bool HasEnd(const value& layer, std::span<const value> all) {
    const value* parent = &layer;
    for (std::size_t i = 0; i < kMostParents; ++i)
        if (!(parent = Find(all, "ind", IdIn(*parent, "parent")))) return true;
    return false;
}

bool AreSound(const value& holder, std::span<const value> assets, int& layersLeft, int depth = 0) {
    if (depth > kMostDepth) return false;
    const auto layers = ListIn(holder, "layers");
    return std::ranges::all_of(layers, [&](const value& layer) {
        if (--layersLeft < 0 || !HasEnd(layer, layers)) return false;
        const value* kind = MemberOf(layer, "ty");
        const value* shown = Find(assets, "id", IdIn(layer, "refId"));
        if (kind && *kind == kPicture) return shown && MemberOf(*shown, "p");
        return !kind || *kind != kComposition || !shown || AreSound(*shown, assets, layersLeft, depth + 1);
    });
}

}  // namespace

bool AnimationLayers::AreSound(const value& animation) {
    int layersLeft = kMostLayers;
    return ::AreSound(animation, ListIn(animation, "assets"), layersLeft);
}
