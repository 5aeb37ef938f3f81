// Writes units as JSON.

#include "story/model/units/json_form.h"
#include "story/model/units/visit.h"

namespace ScriptEngine {
namespace {

using boost::json::value;

// Converts without extra digits: 0.1f becomes 0.1, not 0.10000000149011612.
double Shortest(float number) { return std::stod(fmt::format("{}", number)); }

// None becomes null, so the key stays in the file; StringParse turns null back into none.
value Write(const OptionalText& text) { return text ? value(*text) : value(nullptr); }
value Write(int number) { return number; }
value Write(bool flag) { return flag; }
value Write(float number) {
    // Below 2^24 = 16777216 a float can hold every whole number exactly, and the value fits in an
    // int. So 2.0f is written as 2, while 2.5f stays 2.5.
    constexpr float WHOLE_UP_TO = 1 << 24;
    const bool whole = std::abs(number) < WHOLE_UP_TO && number == std::trunc(number);
    return whole ? value(static_cast<int>(number)) : value(Shortest(number));
}
value Write(const std::vector<Point>& points) {
    boost::json::array list;
    for (const Point& point : points) {
        // All four numbers are written, even if the point was read from a list of three.
        list.push_back({Write(point.x), Write(point.y), Write(point.z), Write(point.t)});
    }
    return list;
}
// Stores the name, by which EnumParse finds the value again.
template <class Enum>
requires std::is_enum_v<Enum> value Write(Enum entry) { return value(EnumName(entry)); }

template <class Fields, class Owner>
void WriteFields(const Fields& fields, const Owner& unit, boost::json::object& map) {
    const auto write = [&](const auto& field) {
        const auto& member = unit.*field.member;
        using Member = std::remove_cvref_t<decltype(member)>;
        // Member() is none, false, 0 or the enum value 0, depending on the type.
        if (field.mode == WriteMode::WHEN_SET && member == Member()) return;
        if constexpr (std::is_same_v<Member, float>) {
            if (field.mode == WriteMode::AS_TEXT) {
                // The text has only as many digits as are needed to get the same float back.
                map.emplace(field.key, fmt::format("{}", member));
                return;
            }
        }
        map.emplace(field.key, Write(member));
    };
    std::apply([&](const auto&... field) { (write(field), ...); }, fields);
}

}  // namespace

// A boost::json::object keeps the order of insertion, so the order of the steps below is the order
// of the keys in the file: the kind, the placement, the fields of the class, the shared fields and
// last the children.
boost::json::object Unit::ToHash() const {
    return VisitUnit(*this, [](const auto& unit) {
        using T = std::remove_cvref_t<decltype(unit)>;
        boost::json::object map;
        if constexpr (std::derived_from<T, Article>) map.emplace("article", T::CLASS_NAME);
        if constexpr (std::derived_from<T, Act>) map.emplace("act", T::CLASS_NAME);
        // FIELDS of a picture's act doesn't contain its placement, so it is added here.
        if constexpr (std::derived_from<T, ActFix>) WriteFields(PLACEMENT_FIELDS, unit, map);
        WriteFields(FIELDS<T>, unit, map);
        WriteFields(SHARED_FIELDS, unit, map);
        if constexpr (CHILDREN_IN_JSON<T> != ChildrenInJson::NONE) {
            boost::json::array children;
            // Each child writes its own children in the same way, down to the last level.
            for (const auto& child : unit.Units) children.push_back(child->ToHash());
            // An empty list is written too; units whose list is NEEDED couldn't be read back
            // without it.
            map.emplace("units", std::move(children));
        }
        return map;
    });
}

}  // namespace ScriptEngine
