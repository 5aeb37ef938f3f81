// Writes stories from JSON as XML. Stories that were read from XML are in round_trip_test.cpp.

#include <gtest/gtest.h>

#include "story/model/xml/adapter.h"
#include "tests/story/model/stories.h"

namespace ScriptEngine {
namespace {

// The part of the story's XML between two tags, without the white space between elements.
std::string Written(std::string_view units, std::string_view from, std::string_view to) {
    // Doubled braces are literal ones in a format string, and the single pair takes the units.
    const auto json = fmt::format(R"({{"sheets":[{{"number":1,"units":[{}]}}]}})", units);
    const std::string xml = Adapter().SaveXml(*Checked(Loader().RetrieveJson(json)));
    // The part starts after the first tag, which must occur in the XML. The second tag is searched
    // from there, so an earlier one doesn't count.
    const std::size_t start = xml.find(from) + from.size();
    std::string part = xml.substr(start, xml.find(to, start) - start);
    // Indentation is a line break with at least one space after it. Both are erased up to the next
    // other character, so "\n  <A>" becomes "<A>", while the break in "Aoi\nHello" stays. The
    // position isn't advanced, as the following text moves to it.
    for (std::size_t place = 0; (place = part.find("\n ", place)) != std::string::npos;) {
        part.erase(place, part.find_first_not_of(' ', place + 1) - place);
    }
    return part;
}

struct BlockCase {
    const char* units;
    const char* elements;
    friend void PrintTo(const BlockCase& test, std::ostream* out) { *out << test.units; }
};

class XmlWriter : public testing::TestWithParam<BlockCase> {};

TEST_P(XmlWriter, ConvertsStoryBlocksIntoXmlElements) {
    // The text number comes from the first digits of the label: "a12b3" gives 12, and the 3 is
    // ignored.
    const auto block = fmt::format(R"({{"article":"block","label":"a12b3","units":[{}]}})", GetParam().units);
    EXPECT_EQ(Written(block, "<TEXT_NO>12</TEXT_NO>", "</TEXT>"), GetParam().elements);
}

// A step without a text becomes [31] beside steps that have one, but the mode FULL if there are
// none. The name "Aoi" gets its own line, while "[2]" stands directly before the message. In "𝄞b",
// b is the unit 2, so the colour 2-9 is cut to b, and 0-1 is dropped because it would split 𝄞. The
// move from RIGHT to LEFT is written as L-R. Volume 61 becomes NORMAL and speed 1 FAST. The fog,
// the sound without a source and the lone act have no XML form here and are left out.
INSTANTIATE_TEST_SUITE_P(
    Blocks, XmlWriter,
    testing::Values(
        BlockCase{R"({"article":"piece"})", "<TEXT_MODE>FULL</TEXT_MODE>"},
        BlockCase{
            R"({"article":"piece","units":[{"article":"text","speaker":"Aoi","message":"Hello","units":[]}]},
                     {"article":"piece","units":[{"article":"text","speaker":"[2]","message":" [1]","units":[]}]})",
            "<TEXT_TEXT>Aoi\nHello[NEXT][2] [1][NEXT]</TEXT_TEXT>"},
        BlockCase{R"({"article":"piece"},{"article":"piece","units":[{"article":"text","units":[]}]})",
                  "<TEXT_TEXT>[31][NEXT] [NEXT]</TEXT_TEXT>"},
        // Colours that overlap, or are outside of the text.
        BlockCase{R"({"article":"piece","units":[{"article":"text","message":"𝄞b","units":[
                       {"act":"text_color","code":"#111111","from":2,"to":9},
                       {"act":"text_color","code":"#222222","from":0,"to":1}]}]})",
                  "<TEXT_TEXT>𝄞[COLOR #111111]b[/COLOR][NEXT]</TEXT_TEXT>"},
        // A background that moves from right to left shows its left side first.
        BlockCase{
            R"({"article":"piece"},{"article":"image","name":"b.png","units":[
                       {"act":"move","origin":"RIGHT","destination":"LEFT","far":"BACKGROUND","width_scale":2,"height_scale":0}]})",
            "<TEXT_BACKIMG>b.png</TEXT_BACKIMG><TEXT_SCROLL>L-R</TEXT_SCROLL><TEXT_MODE>FULL</TEXT_MODE>"},
        BlockCase{R"({"article":"piece"},{"article":"image","name":"f.png","units":[
                       {"act":"particles","type":"FOG"}]},{"article":"sound","name":"x"},{"act":"far","far":"BACK"})",
                  "<TEXT_MODE>FULL</TEXT_MODE>"},
        BlockCase{R"({"article":"piece"},{"article":"image","name":"r.png","units":[
                       {"act":"particles","type":"RAIN","volume":61,"speed":1,"far":"FRONT"}]})",
                  "<TEXT_EFFECT_01>r.png</TEXT_EFFECT_01><TEXT_EFFECT_02>FRONT</TEXT_EFFECT_02>"
                  "<TEXT_EFFECT_03>NORMAL</TEXT_EFFECT_03><TEXT_EFFECT_04>FAST</"
                  "TEXT_EFFECT_04><TEXT_MODE>FULL</TEXT_MODE>"}));

TEST(XmlWriter, WritesOnlyTheFirstEightChoicesOfAQuestion) {
    std::string choices = R"({"article":"choice","text":"a","to_label":"start","to_sheet":-1,"point":2})";
    // With the choice above there are nine, one more than the letters A to H.
    for (int count = 0; count < 8; ++count)
        choices += R"(,{"article":"choice","text":"b","to_label":"b7","to_sheet":3})";
    // "opening" contains no digits, so the question's begin number is 0.
    const auto selector = fmt::format(R"({{"article":"selector","begin":"opening","units":[{}]}})", choices);
    const std::string written = Written(selector, "<SCENARIO_ID>1</SCENARIO_ID>", "<TEXTS");
    // The target sheet -1 gives no SELECT_A_ID, and the label "start" gives the number 0. For the
    // second choice, "b7" gives 7 and the missing point is written as 0.
    EXPECT_TRUE(written.starts_with(
        "<SELECT_BEGIN_NO>0</SELECT_BEGIN_NO><SELECT_A>a</SELECT_A><SELECT_A_POINT>2</SELECT_A_POINT>"
        "<SELECT_A_NO>0</SELECT_A_NO><SELECT_B>b</SELECT_B><SELECT_B_POINT>0</SELECT_B_POINT>"
        "<SELECT_B_ID>3</SELECT_B_ID><SELECT_B_NO>7</SELECT_B_NO>"))
        << written;
    // The eighth choice ends the output, so the ninth has left nothing behind it.
    EXPECT_TRUE(written.ends_with("<SELECT_H_NO>7</SELECT_H_NO>")) << written;
}

}  // namespace
}  // namespace ScriptEngine
