/*
 * Checks how JSON turns into C++ values: numbers, text, flags, colors, records whose members name
 * their own keys, and lists of such records. Single values go through one helper that wraps them
 * in an object and reads them back under a rule, while larger documents are read field by field
 * with one reader. Errors are kept in the reader, so a test reads first and asks for the error
 * afterwards. The order of reads matters, because a reader that met an invalid field gives nothing
 * for later ones.
 */
#include "core/json/record.h"

#include <gtest/gtest.h>

using Json::Rule;

namespace {

// Reads the value as a T. Nothing if it doesn't fit.
template <class T>
std::optional<T> As(std::string_view json, Rule rule = {}) {
    // The doubled braces are literal ones, so the text 5 is parsed as {"x":5}. The text must be
    // valid JSON, as Parse returns null for broken text.
    const Json::Tree tree = Json::Parse(fmt::format(R"({{"x":{}}})", json));
    Json::Reader reader(*tree, "Test");
    T value = reader.Needed("x", rule);
    return reader.Ok() ? std::optional(value) : std::nullopt;
}

// Each initializer looks up a key, and the type of the member picks the conversion. Only id is
// required: without it the whole record is invalid.
struct PetDto : Json::Record {
    int id = Needed("id");
    std::string name = Optional("name");
    // Filled when an object is read as a list: {"attic": {"id": 6}} gives room "attic".
    std::string room = KeyInParent();
};

enum class Mood { Calm, Merry };

struct OwnerDto : Json::Record {
    int id = Needed("id");
    int mode = Optional("mode").Or(1);
    Mood mood = Optional("mood");
    std::optional<std::string> end = Nullable("end");
    std::optional<PetDto> favourite = Nullable("favourite");
    // With OrBlank an empty list gives a blank pet with id 0. Without it, the same list is an
    // error because id is missing.
    PetDto guest = Optional("guest", OrBlank);
    std::vector<PetDto> pets = Nullable("pets");
    std::vector<PetDto> rooms = Nullable("rooms", ObjectAsList);
    std::vector<int> numbers = Nullable("numbers", IfFits);
};

}  // namespace

TEST(Record, AcceptsNumbersInManyForms) {
    // An empty optional means the value is refused. Fractions are rounded down, so -3.5 gives -4
    // and 2147483647.4 still fits, while 2147483648 is refused instead of wrapping around. Text
    // must hold a whole number and nothing else.
    const std::pair<const char*, std::optional<int>> cases[] = {
        {"5", 5},
        {"2.5", 2},
        {"-3.5", -4},
        {"2147483647.4", 2147483647},
        {"\"-12\"", -12},
        {"true", 1},
        {"null", 0},
        {"2147483648", {}},
        {"18446744073709551615", {}},
        {"1e300", {}},
        {"\"\"", {}},
        {"\"12a\"", {}},
        {"\"1.5\"", {}},
        {"[]", {}},
    };
    for (const auto& [json, expected] : cases) EXPECT_EQ(As<int>(json), expected) << json;
    EXPECT_EQ(As<std::int64_t>("5000000000"), 5000000000);
    EXPECT_EQ(As<double>("\"4.25\""), 4.25);
    EXPECT_EQ(As<int>("null", Rule::NotNull), std::nullopt);
}

TEST(Record, TheRuleOfAFieldDecidesWhichValuesItAccepts) {
    EXPECT_EQ(As<std::string>("null"), "");
    EXPECT_EQ(As<std::string>("null", Rule::NotNull), std::nullopt);
    EXPECT_EQ(As<std::string>("480"), std::nullopt);
    EXPECT_EQ(As<std::string>("480", Rule::AsText), "480");
    EXPECT_EQ(As<std::string>("4.5", Rule::AsText), "4.5");
    EXPECT_EQ(As<std::string>("false", Rule::AsText), "") << "no picture, no page, no account";

    EXPECT_EQ(As<bool>("true"), true);
    EXPECT_EQ(As<bool>("1"), std::nullopt);
    EXPECT_EQ(As<bool>("2", Rule::AsFlag), true);
    EXPECT_EQ(As<bool>("null", Rule::AsFlag), false);
    EXPECT_EQ(As<bool>("\"TRUE\"", Rule::AsFlag), true);
    EXPECT_EQ(As<bool>("\"0\"", Rule::AsFlag), false);
    EXPECT_EQ(As<bool>("\"yes\"", Rule::AsFlag), std::nullopt);

    // Each digit stands for a doubled one: c is cc, 204 of 255, so alpha is 0.8.
    EXPECT_EQ(As<Color>("\"#f00c\""), (Color{1, 0, 0, 0.8f}));
    EXPECT_EQ(As<Color>("\"White\""), kWhite);
    EXPECT_EQ(As<Color>("\"zzz\""), (Color{0, 0, 0, 0}));
}

TEST(Record, ReadsItsFieldsFromAnObject) {
    const Json::Tree tree = Json::Parse(R"({"owner": {
        "id": 3, "mood": 1, "end": null, "guest": [], "favourite": {"name": "Momo", "id": 4},
        "pets": [{"id": 4}, {"id": 5}], "rooms": {"attic": {"id": 6}}, "numbers": {}}})");
    Json::Reader reader(*tree, "Test");
    const OwnerDto owner = reader.Needed("owner");
    EXPECT_EQ(reader.Error(), "");
    EXPECT_EQ(owner.id, 3);
    EXPECT_EQ(owner.mode, 1);
    EXPECT_EQ(owner.mood, Mood::Merry);
    EXPECT_EQ(owner.end, std::nullopt);
    EXPECT_EQ(owner.favourite->name, "Momo");
    EXPECT_EQ(owner.guest.id, 0);
    EXPECT_EQ(owner.pets.at(1).id, 5);
    EXPECT_EQ(owner.rooms.at(0).room, "attic");
    EXPECT_TRUE(owner.numbers.empty());
}

TEST(Record, AMissingObjectGivesARecordWithDefaultValues) {
    const Json::Tree tree = Json::Parse(R"({"id": 3})");
    Json::Reader reader(*tree, "Test");
    EXPECT_EQ(OwnerDto{}.id, 0);
    EXPECT_EQ(OwnerDto{}.mode, 1);
    const OwnerDto missing = reader.Optional("owner");
    EXPECT_EQ(missing.id, 0);
    EXPECT_TRUE(reader.Ok());
}

// Some servers send empty objects as empty lists.
TEST(Record, AcceptsAnEmptyListAsAnEmptyObject) {
    const Json::Tree tree = Json::Parse(R"({
        "map": [], "favourite": [], "rooms": [], "part": [], "guest": [], "after": 8, "list": [1]})");
    Json::Reader reader(*tree, "Test");
    // All three targets start filled, so the checks below prove that an empty list clears them
    // instead of leaving them alone.
    Json::Object map{{"old", 1}};
    std::optional<PetDto> favourite{std::in_place};
    std::vector<PetDto> rooms(4);
    reader.Optional("map").Into(map);
    reader.Optional("favourite").Into(favourite);
    reader.Optional("rooms", Rule::ObjectAsList).Into(rooms);
    EXPECT_FALSE(reader.ReaderFor("part"));
    const int after = reader.Optional("after");
    EXPECT_TRUE(map.empty());
    EXPECT_FALSE(favourite);
    EXPECT_TRUE(rooms.empty());
    EXPECT_EQ(after, 8);
    // Comes after the other reads because it makes the reader fail.
    const PetDto guest = reader.Optional("guest");
    EXPECT_EQ(reader.Error(), "PetDto: \"id\" is missing") << "a required record needs its fields";
    EXPECT_EQ(As<Json::Object>("[1]"), std::nullopt);
    EXPECT_TRUE(Json::Reader(*Json::Parse("[]"), "Test"));
}

TEST(Record, ReadingStopsAtAnInvalidField) {
    const Json::Tree tree = Json::Parse(R"({"before": 7, "pet": {"name": "secret"}, "after": 8})");
    Json::Reader reader(*tree, "Test");
    int before = 0, after = 0, absent = 5;
    std::optional<PetDto> pet;
    reader.Optional("before").Into(before);
    reader.Optional("absent").Into(absent);
    // The pet may be absent, but once present it must be valid. It has no id, so the reader fails
    // here and "after" keeps its 0 though the document holds 8.
    reader.Optional("pet").Into(pet);
    reader.Optional("after").Into(after);
    EXPECT_EQ(before, 7);
    EXPECT_EQ(absent, 5);
    EXPECT_FALSE(pet);
    EXPECT_EQ(after, 0);
    EXPECT_EQ(reader.Error(), "PetDto: \"id\" is missing");
}

TEST(Record, InvalidListElementsAreSkipped) {
    constexpr char kPets[] = R"([{"id": 1}, {"name": "secret"}, "secret", {"id": 3}])";
    const auto pets = As<std::vector<PetDto>>(kPets);
    ASSERT_TRUE(pets);
    ASSERT_EQ(pets->size(), 2u);
    EXPECT_EQ(pets->back().id, 3);
    EXPECT_EQ(As<std::vector<int>>(R"([1, "one", 2])"), (std::vector{1, 2}));
    EXPECT_FALSE(As<std::vector<PetDto>>(kPets, Rule::AllOrNothing));
    EXPECT_FALSE(As<std::vector<PetDto>>(kPets, Rule::AllOrNothing | Rule::OnlyObjects));
    // OnlyObjects drops null and 2 before AllOrNothing judges the rest, so one pet remains. In
    // kPets the object without an id is still left and fails the list.
    EXPECT_EQ(
        As<std::vector<PetDto>>(R"([null, {"id": 1}, 2])", Rule::AllOrNothing | Rule::OnlyObjects)->size(),
        1u);
    // Fails only if the list has elements and none of them is valid, so an empty list passes.
    EXPECT_TRUE(As<std::vector<PetDto>>(kPets, Rule::AtLeastOne));
    EXPECT_TRUE(As<std::vector<PetDto>>("[]", Rule::AtLeastOne));
    EXPECT_FALSE(As<std::vector<PetDto>>("[{}]", Rule::AtLeastOne));
}

TEST(Record, SharedRecordsStayValidWhenTheirListIsCleared) {
    const Json::Tree tree = Json::Parse(R"({"pets": [{"id": 1}, {"id": 2}]})");
    Json::Reader reader(*tree, "Test");
    std::vector<Json::Shared<PetDto>> pets;
    reader.Needed("pets").Into(pets);
    // This copy shares the pet with the list, so clear() doesn't destroy it.
    const Json::Shared<PetDto> second = pets.at(1);
    pets.clear();
    EXPECT_EQ(second->id, 2);
}

TEST(Json, RejectsIncompleteText) {
    EXPECT_EQ(Json::Parse("[1, 2]")->as_array().size(), 2u);
    for (const char* broken : {"", "{", "<html>", "{} x", "{\"a\":}"})
        EXPECT_EQ(Json::Parse(broken), nullptr) << broken;
    EXPECT_EQ(Json::Parse(std::string(100000, '[')), nullptr);
}
