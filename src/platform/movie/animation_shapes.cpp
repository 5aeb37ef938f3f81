#include "platform/movie/animation_shapes.h"

#include "platform/movie/animation_json.h"

namespace {

using namespace AnimationJson;

constexpr double kCorner = 0.02, kDash = 0.02;  // memory of a corner or dash, as a share of a shape's

struct Numbers {
    double count = 0, smallest = std::numeric_limits<double>::max(), largest = 0;

    void Add(const Numbers& more) {
        count += more.count;
        smallest = std::min(smallest, more.smallest);
        largest = std::max(largest, more.largest);
    }
};

// Counts the numbers in `data` and finds the smallest and largest, ignoring signs. Objects in a list are
// keyframes, so only the one with the most numbers is counted.
Numbers NumbersIn(const value& data) {
    Numbers all;
    if (data.is_number()) {
        const double size = std::abs(data.to_number<double>());
        all = {1, size, size};
    } else if (const auto* members = data.if_object()) {
        for (const auto& member : *members)
            if (member.key() != "t") all.Add(NumbersIn(member.value()));  // "t" is a time
    } else if (const auto* list = data.if_array()) {
        double most = 0;
        for (const value& each : *list) {
            Numbers more = NumbersIn(each);
            if (each.is_object()) most = std::max(most, std::exchange(more.count, 0));
            all.Add(more);
        }
        all.count += most;
    }
    return all;
}

Numbers NumbersIn(const value& shape, std::string_view name) {
    const value* found = MemberOf(shape, name);
    return found ? NumbersIn(*found) : Numbers();
}

// The length of a dash pattern, in units.
double PeriodOf(std::span<const value> dashes) {
    double length = 0;
    for (const value& dash : dashes) {
        const value* kind = MemberOf(dash, "n");
        const bool isStart = kind && *kind == "o";  // offset of the first dash, not a length
        if (!isStart) length += NumbersIn(dash, "v").smallest;
    }
    return length;
}

struct Expanded {
    double parts = 0;
    double length = 0;  // upper estimate for all lines, in units
};

Expanded Expand(std::span<const value> shapes) {
    Expanded all;
    double copies = 1, dashes = 0;  // how often each shape is drawn; dashes in a unit of length
    for (const value& shape : shapes) {
        const Expanded inner = Expand(ListIn(shape, "it"));
        all.parts += 1 + inner.parts;
        all.length += inner.length;
        const value* kind = MemberOf(shape, "ty");
        const auto is = [kind](const char* name) { return kind && *kind == name; };
        if (is("rp")) copies *= std::max(1.0, NumbersIn(shape, "c").largest);
        if (is("sr")) {
            const double corners = 2 * NumbersIn(shape, "pt").largest;
            all.parts += corners * kCorner;
            all.length += corners * NumbersIn(shape).largest;
        }
        if (is("sh") || is("rc") || is("el")) {
            const Numbers places = NumbersIn(shape);
            all.length += places.count * places.largest;
        }
        if (const auto pattern = ListIn(shape, "d"); !pattern.empty()) dashes += 1 / PeriodOf(pattern);
    }
    all.parts += all.length > 0 ? all.length * dashes * kDash : 0;
    return {all.parts * copies, all.length * copies};
}

}  // namespace

double AnimationShapes::CountParts(std::span<const value> shapes) { return Expand(shapes).parts; }
