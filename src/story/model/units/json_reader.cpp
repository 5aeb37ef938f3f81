// Reads units from JSON.

#include "story/model/units/json_form.h"
#include "story/model/units/json_values.h"
#include "story/model/units/visit.h"

namespace ScriptEngine {
namespace {

using boost::json::object;

// The type of the member selects the overload. Each one assigns even if the key is missing, so a
// default set in the class is replaced by none, 0, false or an empty list. An overload for a
// further type has to stand above ReadFields, since for types such as int a template finds only
// functions declared before it.
void Read(const object& map, std::string_view key, OptionalText& target) { target = StringParse(map, key); }
void Read(const object& map, std::string_view key, int& target) { target = IntParse(map, key); }
void Read(const object& map, std::string_view key, float& target) { target = FloatParse(map, key); }
void Read(const object& map, std::string_view key, bool& target) { target = BoolParse(map, key); }
void Read(const object& map, std::string_view key, std::vector<Point>& target) {
    target = PointsParse(map, key);
}
template <class Enum>
requires std::is_enum_v<Enum>
void Read(const object& map, std::string_view key, Enum& target) { target = EnumParse<Enum>(map, key); }

template <class Fields, class Owner>
void ReadFields(const object& map, const Fields& fields, Owner& unit) {
    // The fold over the comma operator reads the fields from left to right, in the order of the
    // tuple.
    std::apply([&](const auto&... field) { (Read(map, field.key, unit.*field.member), ...); }, fields);
}

// Reads the placement of a picture. If the object has none, returns false and doesn't change `fix`.
Result<bool> Retrieve(const object& map, ActFix& fix) {
    if (!map.contains("origin") || !map.contains("far")) return false;
    // Read would quietly turn a missing scale into an empty value such as 0, so this is checked
    // first. Only missing keys and null are caught here.
    for (const std::string_view key : {"width_scale", "height_scale"}) {
        const auto* scale = map.if_contains(key);
        if (!scale || scale->is_null())
            return Failure{fmt::format("\"{}\" is missing in the placement", key), ""};
    }
    ReadFields(map, PLACEMENT_FIELDS, fix);
    return true;
}

// Adds the units of the list to `parent`. Entries that aren't units are skipped.
std::optional<Failure> RetrieveUnits(const boost::json::array& list, Unit& parent) {
    for (std::size_t index = 0; index < list.size(); ++index) {
        const auto* map = list[index].if_object();
        if (!map) continue;
        auto unit = Unit::Parse(*map);
        // The index is the position in the JSON list, including skipped entries. In nested lists,
        // each level adds its own index as the failure passes up.
        if (!unit) return unit.error().Within(fmt::format("units[{}]", index));
        // The pointer is null if Parse didn't recognise the object as a unit.
        parent.UnitsAdd(std::move(*unit));
    }
    return std::nullopt;
}

using Answer = Result<std::shared_ptr<Unit>>;

// Returns null if the object doesn't qualify as a T, and a Failure if it does but is incomplete.
// Children are read through RetrieveUnits and Unit::Parse, which leads back here for each nested
// unit.
template <class T>
Answer ReadUnit(const object& map) {
    if constexpr (std::is_same_v<T, ArticleChoice>) {
        // Only the key counts: a choice that shows a picture can have "text": null.
        if (!map.contains("text")) return nullptr;
    }
    auto unit = std::make_shared<T>();
    if constexpr (std::derived_from<T, ActFix>) {
        const auto placed = Retrieve(map, *unit);
        if (!placed) return placed.error();
        // An ActSwap may come without a placement and then keeps the defaults of ActFix. Any other
        // ActFix without one is no unit.
        if (!*placed && !unit->template Is<ActSwap>()) return nullptr;
    }
    ReadFields(map, FIELDS<T>, *unit);
    ReadFields(map, SHARED_FIELDS, *unit);
    if constexpr (CHILDREN_IN_JSON<T> != ChildrenInJson::NONE) {
        const auto* units = map.if_contains("units");
        if (!units && CHILDREN_IN_JSON<T> == ChildrenInJson::NEEDED)
            return Failure{"The list \"units\" is missing", ""};
        // A value of another type, such as null, leaves the unit without children.
        if (units && units->is_array()) {
            if (auto failure = RetrieveUnits(units->get_array(), *unit)) return std::move(*failure);
        }
    }
    return unit;
}

struct Reader {
    std::string_view name;
    Answer (*read)(const object&);
};

// Goes through UnitClasses at compile time and keeps the classes derived from Family. The null
// pointers only carry the type to the lambda; no unit is created.
template <class Family, std::size_t... INDEX>
auto ReadersOf(std::index_sequence<INDEX...>) {
    std::vector<Reader> readers;
    const auto add = [&]<class T>(const T*) {
        if constexpr (std::derived_from<T, Family>) readers.push_back({T::CLASS_NAME, &ReadUnit<T>});
    };
    (add(static_cast<const std::tuple_element_t<INDEX, UnitClasses>*>(nullptr)), ...);
    return readers;
}

// Returns null if the key is missing, its value isn't a string or no class of the family has that
// name. A value of null is a failure instead.
template <class Family>
Answer ReadKind(const object& map, std::string_view key) {
    // Built at the first call for each Family, then reused.
    static const auto readers = ReadersOf<Family>(std::make_index_sequence<std::tuple_size_v<UnitClasses>>());
    const auto* kind = map.if_contains(key);
    if (!kind) return nullptr;
    if (kind->is_null()) return Failure{fmt::format("\"{}\" is null", key), ""};
    const auto* name = kind->if_string();
    if (!name) return nullptr;
    const auto isNamed = [name](const Reader& reader) { return reader.name == std::string_view(*name); };
    const auto found = std::find_if(readers.begin(), readers.end(), isNamed);
    return found == readers.end() ? Answer(nullptr) : found->read(map);
}

}  // namespace

Result<std::shared_ptr<Unit>> Unit::Parse(const object& map) {
    Answer article = ReadKind<Article>(map, "article");
    // Only a null result leads on to "act". A failure in the article is returned at once, and an
    // object with both keys becomes an article if that one can be read.
    return !article || *article ? std::move(article) : ReadKind<Act>(map, "act");
}

Result<std::shared_ptr<Sheet>> Sheet::Parse(const object& map) {
    const auto* units = map.if_contains("units");
    // An object without one of these keys is no sheet, which isn't a failure. The checks come
    // before the sheet is created, because ReadFields would accept a missing number.
    if (!map.contains("number") || !units) return nullptr;
    if (!units->is_array()) return Failure{"\"units\" isn't a list", ""};
    auto sheet = std::make_shared<Sheet>();
    ReadFields(map, FIELDS<Sheet>, *sheet);
    if (auto failure = RetrieveUnits(units->get_array(), *sheet)) return std::move(*failure);
    return sheet;
}

}  // namespace ScriptEngine
