#include "platform/movie/animation_layers.h"

#include "platform/movie/animation_json.h"
#include "platform/movie/animation_shapes.h"

namespace {

using namespace AnimationJson;

constexpr int kComposition = 0, kPicture = 2;  // values of a layer's type, "ty"
constexpr double kMostParts = 20'000;          // layers and shapes; what is shown twice counts twice
constexpr std::size_t kMostParents = 100;      // longest chain of parent layers
constexpr int kMostDepth = 50;                 // deepest nesting of compositions

// Ids may be numbers or strings: 1 and "1" are the same id.
std::string IdIn(const value& holder, std::string_view name) {
    const value* id = MemberOf(holder, name);
    if (!id) return "";
    return id->is_string() ? std::string(id->get_string()) : boost::json::serialize(*id);
}

// Finds the entries of a list by their ids.
class Index {
public:
    Index(std::span<const value> list, std::string_view name) {
        for (const value& each : list) all_.emplace(IdIn(each, name), &each);
    }
    const value* Find(const std::string& id) const {
        const auto found = all_.find(id);
        return id.empty() || found == all_.end() ? nullptr : found->second;
    }

private:
    std::unordered_map<std::string, const value*> all_;
};

bool HasEnd(const value& layer, const Index& all) {
    const value* parent = &layer;
    for (std::size_t i = 0; i < kMostParents; ++i)
        if (!(parent = all.Find(IdIn(*parent, "parent")))) return true;
    return false;
}

bool AreValid(const value& holder, const Index& assets, double& partsLeft, int depth = 0) {
    const auto layers = ListIn(holder, "layers");
    if (depth > kMostDepth || static_cast<double>(layers.size()) > partsLeft) return false;
    const Index all(layers, "ind");
    return std::ranges::all_of(layers, [&](const value& layer) {
        partsLeft -= 1 + AnimationShapes::CountParts(ListIn(layer, "shapes"));
        const bool isTooMuch = partsLeft < 0 || std::isnan(partsLeft);
        if (isTooMuch || !HasEnd(layer, all)) return false;
        const value* kind = MemberOf(layer, "ty");
        const value* shown = assets.Find(IdIn(layer, "refId"));
        if (kind && *kind == kPicture) return shown && MemberOf(*shown, "p");
        return !kind || *kind != kComposition || !shown || AreValid(*shown, assets, partsLeft, depth + 1);
    });
}

}  // namespace

bool AnimationLayers::AreValid(const value& animation) {
    double partsLeft = kMostParts;
    return ::AreValid(animation, Index(ListIn(animation, "assets"), "id"), partsLeft);
}
