// How a TEXT element is converted into reading steps.

#include <gtest/gtest.h>

#include "story/model/units/acts.h"
#include "tests/story/model/stories.h"

namespace ScriptEngine {
namespace {

// Writes a text as speaker and message, such as "[1](Hello)", followed by its acts. A missing
// message becomes "none", which tells it apart from an empty one, "()". Colours add their range,
// so "2-5" starts at 2 and ends before 5.
std::string Describe(const Unit& unit) {
    const auto* text = unit.As<ArticleText>();
    if (!text) return unit.ToTitle();
    std::string all = fmt::format("{}({})", text->Speaker.value_or(""), text->Message.value_or("none"));
    for (const auto& act : text->Units) {
        all += act->ToTitle();
        if (const auto* color = act->As<ActTextColor>()) all += fmt::format("{}-{}", color->From, color->To);
    }
    return all;
}

// The block's steps as text: "l0:[1](Hello) full: selector:[selector]".
std::string StepsOf(const ArticleBlock& block) {
    std::string all;
    for (const auto& unit : block.Units) {
        const auto* piece = unit->As<ArticlePiece>();
        // Pictures and sounds are in the same list, but aren't steps.
        if (!piece) continue;
        EXPECT_TRUE(piece->Label->starts_with("s1.t5.")) << *piece->Label;
        // The prefix "s1.t5." has 6 characters and comes from the scenario and text numbers in
        // BlockOf. The rest, such as "l0", is the step's own part.
        all += (all.empty() ? "" : " ") + piece->Label->substr(6) + ":";
        for (const auto& child : piece->Units) all += Describe(*child);
    }
    return all;
}

struct TextCase {
    std::string elements;
    const char* steps;
    friend void PrintTo(const TextCase& test, std::ostream* out) { *out << test.elements; }
};

class XmlText : public testing::TestWithParam<TextCase> {};

TEST_P(XmlText, IsConvertedIntoStepsWithSpeakersColoursAndSpeechBalloons) {
    EXPECT_EQ(StepsOf(*BlockOf(GetParam().elements)), GetParam().steps);
}

// Wraps a text that needs no other elements. It is inserted as XML, so comments and CDATA sections
// in it are parsed.
TextCase Text(std::string text, const char* steps) { return {"<TEXT_TEXT>" + text + "</TEXT_TEXT>", steps}; }

// [NEXT] separates the steps. Empty parts vanish, but a blank one leaves a step with an empty
// message. [31] alone gives a "full" step. Tags ignore case, and 𝄞 takes two UTF-16 units, so 月𝄞
// covers 2-5. Six characters after '#' are enough, even "zzzzzz", but a line break inside or a
// missing space leaves the tag in the text. An opening tag ends at the first closing one: the
// outer #111111 covers the 15 characters of the inner tag and the a, hence 0-16. TEXT_EFFECT_26
// goes to the last step with text, and without one it is dropped.
INSTANTIATE_TEST_SUITE_P(
    Texts, XmlText,
    testing::Values(  //
        Text("", ""), Text("One", "l0:(One)"),
        Text("[NEXT][NEXT]One[NEXT][NEXT]Two[NEXT]", "l0:(One) l1:(Two)"),
        Text("\n\u3000 One \u3000[NEXT] ", "l0:(One) l1:()"),
        Text("One <!-- --> two<![CDATA[ & ]]>three", "l0:(One  two & three)"),
        // A space after the speaker is part of the text.
        Text(" [12] Hello", "l0:[12]( Hello)"), Text("[x]Hello", "l0:([x]Hello)"), Text("[]", "l0:([])"),
        Text("[7", "l0:([7)"),
        // A step without text is numbered, too: the next label is l2.
        Text("One[NEXT][31][31][NEXT][31]Two", "l0:(One) full: l2:[31](Two)"),
        // Colours are positioned in UTF-16 units.
        Text("ab[COLOR #ff8000]cde[/COLOR]f", "l0:(abcdef)[text_color(#ff8000)]2-5"),
        Text("[1]𝄞[color #00FF00]月𝄞[/Color][COLOR #zzzzzz]x[/COLOR]",
             "l0:[1](𝄞月𝄞x)[text_color(#00FF00)]2-5[text_color(#zzzzzz)]5-6"),
        Text("[COLOR #ff8000]a\nb[/COLOR]c[COLOR#ff8000]d[/COLOR][COLOR #ff80]e",
             "l0:([COLOR #ff8000]a\nb[/COLOR]c[COLOR#ff8000]d[/COLOR][COLOR #ff80]e)"),
        Text("[COLOR #111111][COLOR #222222]a[/COLOR]b[/COLOR]",
             "l0:([COLOR #222222]ab[/COLOR])[text_color(#111111)]0-16"),
        TextCase{
            "<TEXT_TEXT>One[NEXT]Two</TEXT_TEXT><TEXT_SIZE>BIG</TEXT_SIZE><TEXT_STR_VIVE>YES</TEXT_STR_VIVE>",
            "l0:(One)[text_motion][text_motion] l1:(Two)[text_motion][text_motion]"},
        // Elements that add steps of their own (TEXT_BLIND, TEXT_END), or a message to the app ("[alarm]") to
        // an existing step.
        TextCase{"<TEXT_MODE>FULL</TEXT_MODE><TEXT_TEXT>One</TEXT_TEXT><TEXT_EFFECT_25>rate</TEXT_EFFECT_25>",
                 "full:[alarm] rate"},
        TextCase{"<TEXT_TEXT>One[NEXT]Two[NEXT][31]</TEXT_TEXT><TEXT_EFFECT_26>x</TEXT_EFFECT_26>",
                 "l0:(One) l1:(Two)[alarm]  full:"},
        TextCase{"<TEXT_TEXT>[31]</TEXT_TEXT><TEXT_EFFECT_26>x</TEXT_EFFECT_26>", "full:"},
        TextCase{"<TEXT_TEXT>One</TEXT_TEXT><TEXT_BLIND>IN</TEXT_BLIND><TEXT_END>YES</TEXT_END>",
                 "before:[camera][player] l0:(One) end:[jump]"},
        TextCase{"<TEXT_TEXT>One</TEXT_TEXT><TEXT_BLIND>OUT</TEXT_BLIND><TEXT_END>yes</TEXT_END>",
                 "l0:(One) after:[camera][player]"}));

// The balloon points to the speaker's picture. Speaker 1 gets CENTER when aoi.png is the only
// character, since that one stands in the centre, and otherwise the side of the picture. If
// aoi.png is also an accessory, the result is CENTER even though the character is on the left.
// Speaker 0 needs no picture and gets SELF. Speaker 9, a text without a speaker, and speaker 1
// without a picture get no balloon.
INSTANTIATE_TEST_SUITE_P(Balloons, XmlText,
                         testing::Values(  //
                             Text("[0]I[NEXT][1]You[NEXT][9]They[NEXT]No one",
                                  "l0:[0](I)[balloon(SELF)] l1:[1](You) l2:[9](They) l3:(No one)"),
                             TextCase{"<TEXT_TEXT>[1]x</TEXT_TEXT><TEXT_CHARIMGR>aoi.png</TEXT_CHARIMGR>",
                                      "l0:[1](x)[balloon(CENTER)]"},
                             TextCase{"<TEXT_TEXT>[1]x</TEXT_TEXT><TEXT_CHARIMGR>aoi.png</"
                                      "TEXT_CHARIMGR><TEXT_CHARIMGL>b.png</TEXT_CHARIMGL>",
                                      "l0:[1](x)[balloon(RIGHT)]"},
                             TextCase{"<TEXT_TEXT>[1]x</TEXT_TEXT><TEXT_CHARIMGL>aoi.png</"
                                      "TEXT_CHARIMGL><TEXT_CHARIMGR>b.png</TEXT_CHARIMGR>",
                                      "l0:[1](x)[balloon(LEFT)]"},
                             TextCase{"<TEXT_TEXT>[1]x</TEXT_TEXT><TEXT_CHARIMGL>aoi.png</"
                                      "TEXT_CHARIMGL><TEXT_CHARIMGR>b.png</TEXT_CHARIMGR>"
                                      "<TEXT_ACCESSORY_2>aoi.png</TEXT_ACCESSORY_2>",
                                      "l0:[1](x)[balloon(CENTER)]"}));

TEST(XmlTexts, InEnglishStoriesColourTagsStayInTheText) {
    // Without the setting, the same text would become "a" with a colour from 0 to 1.
    const auto block = BlockOf("<TEXT_TEXT>[COLOR #ff8000]a[/COLOR]</TEXT_TEXT>", {.colorTags = false});
    EXPECT_EQ(StepsOf(*block), "l0:([COLOR #ff8000]a[/COLOR])");
}

// After a transition, the story waits half a second longer and then continues by itself.
TEST(XmlTexts, TheStoryContinuesByItselfAfterATransition) {
    const auto block =
        BlockOf("<TEXT_MODE>FULL</TEXT_MODE><TEXT_BLIND>WINK_IN_SLOWLY</TEXT_BLIND>", {.winkSlowlySpan = 3});
    EXPECT_EQ(block->Search<ActEffect>()->Camera, CameraEffectType::WINK_IN_SLOWLY);
    // The 3 seconds of the setting plus 0.5 give 3.5, so the span must come from the setting and
    // not from a fixed value.
    EXPECT_EQ(block->Search<ActSleep>()->Span, 3.5f);
    EXPECT_EQ(block->Search<ActPlayerOrder>()->Order, PlayerOrderType::NEXT);
}

}  // namespace
}  // namespace ScriptEngine
