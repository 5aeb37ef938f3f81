/*
 * Feeds JSON to the parser of single units and to the story loader, and compares the outcome as
 * text. A successful result is written out as JSON again, so one string shows which values were
 * kept, replaced by a default or left out; a failure is compared by its message and position. The
 * last tests cover input that fails as a whole, through bad syntax or deep nesting.
 */
#include <gtest/gtest.h>

#include "tests/story/model/stories.h"

namespace ScriptEngine {
namespace {

// Reads a unit and writes it again. Returns the result, "dropped" if it was ignored, or the failure.
std::string Read(std::string_view json) {
    // The parser and `as_object` throw if the text isn't a JSON object, so each case has to be
    // one.
    const auto unit = Unit::Parse(boost::json::parse(json).as_object());
    if (!unit) return unit.error().ToString();
    // A successful result can still hold null, which means that the unit was skipped without an
    // error.
    return *unit ? boost::json::serialize((*unit)->ToHash()) : "dropped";
}

struct UnitCase {
    const char* json;
    const char* expected;
    // Lets GoogleTest name a case by its JSON when it prints the parameter.
    friend void PrintTo(const UnitCase& test, std::ostream* out) { *out << test.json; }
};

class JsonUnit : public testing::TestWithParam<UnitCase> {};

TEST_P(JsonUnit, OnlyAMissingRequiredValueIsAnError) {
    EXPECT_EQ(Read(GetParam().json), GetParam().expected);
}

// If an object has both names, a known article wins over the act, and an unknown one gives way to
// it. Case matters, so "Jump" is dropped. Whole numbers may come as text or as 3.0, while 2.5 and
// 3000000000, which is beyond a signed 32-bit integer, turn into 0. A row of `passes` comes out
// with four values: [1,2,3] is filled up to [1,2,3,0], a fifth value is cut off, and "?" leaves 0
// in its place and in the one after it. Errors give the path to the unit.
INSTANTIATE_TEST_SUITE_P(
    Kinds, JsonUnit,
    testing::Values(
        UnitCase{R"({"article":"text","act":"jump","units":null})",
                 R"({"article":"text","speaker":null,"message":null,"units":[]})"},
        UnitCase{R"({"act":"Jump"})", "dropped"},
        UnitCase{R"({"article":"no such thing","act":"sleep","span":"0.5"})",
                 R"({"act":"sleep","span":5E-1})"},
        UnitCase{R"({"article":"choice","to_label":"a"})", "dropped"},
        UnitCase{R"({"article":"movie","name":true,"units":[{"act":"sleep"}]})",
                 R"({"article":"movie","name":"True"})"},
        UnitCase{R"({"article":"live2d","uri":12})", R"({"article":"live2d","uri":"12","units":[]})"},
        UnitCase{
            R"({"article":"camera","units":[1,null,{"act":"no such thing"},{"act":"effect","camera":"NONE"}]})",
            R"({"article":"camera","units":[{"act":"effect"}]})"},
        // Invalid and overlong numbers.
        UnitCase{R"({"act":"text_color","code":"#000000","from":2.5,"to":" +12 "})",
                 R"({"act":"text_color","code":"#000000","from":0,"to":12})"},
        UnitCase{R"({"act":"text_color","code":[],"from":3000000000,"to":3.0})",
                 R"({"act":"text_color","code":null,"from":0,"to":3})"},
        UnitCase{R"({"act":"sleep","span":1e99})", R"({"act":"sleep","span":0})"},
        // Placements.
        UnitCase{R"({"act":"fix","origin":"LEFT","width_scale":1,"height_scale":1})", "dropped"},
        UnitCase{
            R"({"act":"move","origin":"center","far":"front","width_scale":"wide","height_scale":1})",
            R"({"act":"move","origin":"MORE_RIGHT","far":"TEMPORARY","width_scale":0,"height_scale":1,"destination":"MORE_RIGHT"})"},
        UnitCase{
            R"({"act":"swap","sub_frame_key":4})",
            R"({"act":"swap","origin":"CENTER","far":"BASE_C","width_scale":0,"height_scale":0,"sub_name_key":null,"main_frame_key":0,"sub_frame_key":4})"},
        UnitCase{
            R"({"act":"scale_sequence","origin":"TOP","far":"BACK","width_scale":0,"height_scale":0,"passes":[[1,2,3],[4],7,[5,"6","?",8],[5,6,7,8,9]]})",
            R"({"act":"scale_sequence","origin":"TOP","far":"BACK","width_scale":0,"height_scale":0,"span":0,"passes":[[1,2,3,0],[0,0,0,0],[0,0,0,0],[5,6,0,0],[5,6,7,8]]})"},
        // Missing values that a story needs.
        UnitCase{R"({"article":null,"act":"sleep"})", R"("article" is null)"},
        UnitCase{R"({"article":"text","message":"Hello"})", R"(The list "units" is missing)"},
        UnitCase{
            R"({"article":"piece","units":[{"act":"sleep"},{"article":"image","units":[{"act":"fix","origin":"TOP","far":"BACK","width_scale":null,"height_scale":1}]}]})",
            R"("width_scale" is missing in the placement @ units[1].units[0])"}));

TEST(JsonStory, InvalidPartsOfAScriptAreSkippedOrReportedAsErrors) {
    // A sheet without a number or without units is skipped, but `units` with a null value is an
    // error. The number "two" can't be read and becomes 0. Sheets keep the order of the script, so
    // number 2 may stand before number 1, while a repeated number is refused.
    const struct {
        const char* json;
        const char* expected;
    } cases[] = {
        {R"({"sheets":[]})", R"({"id":null,"title":null,"sheets":[]})"},
        {R"({"id":12,"title":null,"sheets":{}})", R"({"id":"12","title":null,"sheets":[]})"},
        {R"({"sheets":[7,{"number":1},{"units":[]},{"number":"two","units":[]}]})",
         R"({"id":null,"title":null,"sheets":[{"number":0,"next":0,"units":[]}]})"},
        {R"({"sheets":[{"number":2,"units":[]},{"number":1,"units":[]}]})",
         R"({"id":null,"title":null,"sheets":[{"number":2,"next":0,"units":[]},{"number":1,"next":0,"units":[]}]})"},
        {R"({"sheets":[{"number":1,"units":null}]})", R"("units" isn't a list @ sheets[0])"},
        {R"({"sheets":[{"number":1,"units":[]},{"number":1,"units":[]}]})",
         "Two sheets have the number 1 @ sheets[1]"},
        {R"({"sheets":[{"number":1,"units":[{"act":null}]}]})", R"("act" is null @ sheets[0].units[0])"},
        {R"([{"sheets":[]}])", "The script isn't an object"},
    };
    for (const auto& [json, expected] : cases) {
        const auto story = Loader().RetrieveJson(json);
        EXPECT_EQ(story ? Serialize(**story) : story.error().ToString(), expected);
    }
}

TEST(JsonStory, ReportsThePositionOfASyntaxError) {
    const auto story = Loader().RetrieveJson(R"({"sheets":[1,,]})");
    ASSERT_FALSE(story);
    // Positions count from 0: the list opens at byte 10, the 1 is byte 11, and the second comma is
    // byte 13.
    EXPECT_EQ(story.error().where, "byte 13 of the script");
}

TEST(JsonStory, RejectsDeepNesting) {
    const std::string open = R"({"article":"piece","units":[)";
    // A depth of 40 has to load. The depth of 100000 has to come back as an error instead of using
    // up the call stack.
    for (const int depth : {40, 100000}) {
        std::string json = R"({"sheets":[{"number":1,"units":[)";
        for (int level = 0; level < depth; ++level) json += open;
        for (int level = 0; level < depth; ++level) json += "]}";
        // The added brackets close the sheet's units, the sheet, the list of sheets and the story.
        EXPECT_EQ(Loader().RetrieveJson(json + "]}]}").has_value(), depth == 40);
    }
}

}  // namespace
}  // namespace ScriptEngine
