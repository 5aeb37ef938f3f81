// How the pictures, animations and sounds of a TEXT element are read.

#include <gtest/gtest.h>

#include "story/model/units/placements.h"
#include "tests/story/model/stories.h"

namespace ScriptEngine {
namespace {

// Appends the parts that fit the act's classes, and one act can have several. A sequence that is
// also placed gives "[move_sequence]2s*5@FRONT_NEAR/CENTER/0/1": 2 seconds, 5 passes, then
// distance, origin, width scale and height scale. A swap adds "+m.png:75:22", its second picture
// and its two frame values.
std::string Describe(const Unit& act) {
    std::string all = act.ToTitle();
    if (const auto* sequence = act.As<ActSequence>())
        all += fmt::format("{}s*{}", sequence->Span, sequence->Passes.size());
    if (const auto* fix = act.As<ActFix>()) {
        all += fmt::format("@{}/{}/{}/{}", EnumName(fix->Far), EnumName(fix->Origin), fix->WidthScale,
                           fix->HeightScale);
    }
    if (const auto* swap = act.As<ActSwap>())
        all += fmt::format("+{}:{}:{}", swap->SubName.value_or(""), swap->MainFrame, swap->SubFrame);
    if (act.Group) all += " group=" + *act.Group;
    return all;
}

// Lists what the script puts on the stage: a line for each picture, animation or sound, with its movements
// and effects.
std::string StageOf(const ArticleBlock& block) {
    std::string all;
    for (const auto& article : block.Units) {
        // Reading steps are covered by the text tests, and leaving them out keeps these
        // expectations independent of them.
        if (article->Is<ArticlePiece>()) continue;
        all += article->ToTitle();
        for (const auto& act : article->Units) all += " " + Describe(*act);
        all += "\n";
    }
    return all;
}

struct StageCase {
    const char* elements;
    const char* stage;
    // GoogleTest finds this function by its argument type and prints the script of a failed case
    // instead of the bytes of the struct.
    friend void PrintTo(const StageCase& test, std::ostream* out) { *out << test.elements; }
};

class XmlStage : public testing::TestWithParam<StageCase> {};

TEST_P(XmlStage, ContainsThePicturesMotionsAndSoundsOfTheScript) {
    // The empty TEXT_TEXT is needed because a TEXT without it must have the mode FULL, or the
    // script is refused. It adds no steps of its own.
    EXPECT_EQ(StageOf(*BlockOf(std::string("<TEXT_TEXT/>") + GetParam().elements)), GetParam().stage);
}

// A background without scrolling gets a move without passes and a scale with two. With scrolling
// it gets a single move, twice as wide for L-R and R-L or twice as high for T-B, and an unknown
// direction leaves it centred with both scales 0. A name that ends in a or b stands for a pair:
// "in/rooma.JPG" becomes "room-b-a.jpg" for L-R and "roomb.jpg" becomes "room+a+b.jpg" for T-B,
// without the folder. "room1.jpg" has no such ending and keeps its name. The background "sky.gif"
// and the accessory "a.SWF" add nothing.
INSTANTIATE_TEST_SUITE_P(
    Pictures, XmlStage,
    testing::Values(  //
        StageCase{"<TEXT_BACKIMG>sky.jpg</TEXT_BACKIMG>",
                  "[image] sky.jpg [move_sequence]0s*0@BACKGROUND/CENTER/0/1 "
                  "[scale_sequence]0s*2@BACKGROUND/CENTER/0/1\n"},
        StageCase{"<TEXT_BACKIMG>sky.gif</TEXT_BACKIMG><TEXT_ACCESSORY_1>a.SWF</TEXT_ACCESSORY_1>", ""},
        StageCase{"<TEXT_ACCESSORY_1>a.PNG</TEXT_ACCESSORY_1><TEXT_ACCESSORY_2>b.swf</TEXT_ACCESSORY_2>",
                  "[image] a.PNG [fix]@BACK/CENTER/0/1\n[animation] b.swf [fix]@FRONT/CENTER/0/1\n"},
        // Wide backgrounds consist of two halves.
        StageCase{"<TEXT_BACKIMG>in/rooma.JPG</TEXT_BACKIMG><TEXT_SCROLL>L-R</TEXT_SCROLL>",
                  "[image] room-b-a.jpg [move]@BACKGROUND/MORE_RIGHT/2/0\n"},
        StageCase{"<TEXT_BACKIMG>roomb.jpg</TEXT_BACKIMG><TEXT_SCROLL>T-B</TEXT_SCROLL>",
                  "[image] room+a+b.jpg [move]@BACKGROUND/MORE_BOTTOM/0/2\n"},
        StageCase{"<TEXT_BACKIMG>in/room1.jpg</TEXT_BACKIMG><TEXT_SCROLL>R-L</TEXT_SCROLL>",
                  "[image] in/room1.jpg [move]@BACKGROUND/MORE_LEFT/2/0\n"},
        StageCase{"<TEXT_BACKIMG>rooma.jpg</TEXT_BACKIMG><TEXT_SCROLL>?</TEXT_SCROLL>",
                  "[image] rooma.jpg [move]@BACKGROUND/CENTER/0/0\n"}));

// A character who is alone stands in the centre, even if the script puts it on the right. With
// two, the left one comes first and has the distance BASE_L. The scale L for the right one swaps
// the order and the distances, so r.png gets BASE_L and l.png BASE_R, but the origins stay RIGHT
// and LEFT. The scaled picture also changes from a plain fix to three sequences, of which only the
// scale has a pass.
INSTANTIATE_TEST_SUITE_P(
    Characters, XmlStage,
    testing::Values(  //
        StageCase{"<TEXT_CHARIMGR>r.png</TEXT_CHARIMGR>", "[image] r.png [fix]@BASE_C/CENTER/0/1\n"},
        StageCase{"<TEXT_CHARIMGR>r.png</TEXT_CHARIMGR><TEXT_CHARIMGL>l.png</TEXT_CHARIMGL>",
                  "[image] l.png [fix]@BASE_L/LEFT/0/1\n[image] r.png [fix]@BASE_R/RIGHT/0/1\n"},
        // The larger character is in front, but stays on its side.
        StageCase{"<TEXT_CHARIMGR>r.png</TEXT_CHARIMGR><TEXT_CHARIMGL>l.png</TEXT_CHARIMGL>"
                  "<TEXT_CHARIMGR_SCALE>L</TEXT_CHARIMGR_SCALE>",
                  "[image] r.png [color_sequence]0s*0@BASE_L/RIGHT/0/1 [scale_sequence]0s*1@BASE_L/RIGHT/0/1"
                  " [move_sequence]0s*0@BASE_L/RIGHT/0/1\n[image] l.png [fix]@BASE_R/LEFT/0/1\n"}));

// The warm-up becomes a sleep before the animations, so it delays all of them. VISIBLE_SOON fades
// within 0.1 seconds whatever the motion's time is, and its group contains the picture's name, so
// the effects of different pictures aren't taken for the same one. In the swap cases, FLASH_MIDDLE
// gives the frames 75 and 22, while a swap without a speed gets 5 and 5. The third case swaps the
// background without a new picture, and even that stops the character from shaking.
INSTANTIATE_TEST_SUITE_P(
    Motions, XmlStage,
    testing::Values(  //
        StageCase{
            "<TEXT_ACCESSORY_3>a.png</TEXT_ACCESSORY_3><TEXT_ACCESSORY_3_VISIBILITY>VISIBLE_SOON</"
            "TEXT_ACCESSORY_3_VISIBILITY>"
            "<TEXT_ACCESSORY_3_MOTION>LCR_CUTIN</TEXT_ACCESSORY_3_MOTION><TEXT_ACCESSORY_3_TIME>2</"
            "TEXT_ACCESSORY_3_TIME>"
            "<TEXT_ACCESSORY_3_WARMUP>0.5</TEXT_ACCESSORY_3_WARMUP>",
            "[image] a.png [sleep(0.5)] [color_sequence]0.1s*2@FRONT_NEAR/CENTER/0/1 group=VISIBLE_SOON.a.png"
            " [scale_sequence]0s*0@FRONT_NEAR/CENTER/0/1 [move_sequence]2s*5@FRONT_NEAR/CENTER/0/1\n"},
        // A picture that is swapped or shaken has no other animations. While any picture is swapped, none is
        // shaken.
        StageCase{"<TEXT_CHARIMGL>l.png</TEXT_CHARIMGL><TEXT_CHARIMGL_MOTION>LC_IN</TEXT_CHARIMGL_MOTION>"
                  "<TEXT_CHANGE_CLASS>CHARA_LEFT</TEXT_CHANGE_CLASS><TEXT_CHANGE_IMG>m.png</TEXT_CHANGE_IMG>"
                  "<TEXT_CHANGE_SPEED>FLASH_MIDDLE</TEXT_CHANGE_SPEED><TEXT_CHAR_VIVE>YES</TEXT_CHAR_VIVE>",
                  "[image] l.png [swap]@BASE_C/CENTER/0/1+m.png:75:22\n"},
        StageCase{"<TEXT_CHARIMGL>l.png</TEXT_CHARIMGL><TEXT_CHANGE_CLASS>BG_IMG</TEXT_CHANGE_CLASS>"
                  "<TEXT_CHAR_VIVE>YES</TEXT_CHAR_VIVE><TEXT_BACKIMG>b.png</TEXT_BACKIMG>",
                  "[image] b.png [swap]@BACKGROUND/CENTER/0/1+:5:5\n[image] l.png [fix]@BASE_C/CENTER/0/1\n"},
        StageCase{"<TEXT_CHARIMGL>l.png</TEXT_CHARIMGL><TEXT_CHAR_VIVE>YES</TEXT_CHAR_VIVE>",
                  "[image] l.png [shake]@BASE_C/CENTER/0/1\n"}));

// The element names don't match the kinds of sound: TEXT_VOICE gives the BGM, TEXT_SE the SE and
// TEXT_EFFECT_13 the VOICE. The BGM comes first although the script names TEXT_SE before it.
// Effects of the whole screen share one camera unit, and TEXT_DEVICE_VIVE with "no" adds none.
INSTANTIATE_TEST_SUITE_P(
    ModelsAndSounds, XmlStage,
    testing::Values(  //
        StageCase{"<TEXT_EFFECT_21>m</TEXT_EFFECT_21><TEXT_EFFECT_24>BACK</TEXT_EFFECT_24>",
                  "[live2d] m [fix]@BACK/RIGHT/0/0\n"},
        StageCase{"<TEXT_SE>a</TEXT_SE><TEXT_VOICE>b</TEXT_VOICE><TEXT_EFFECT_13>c</TEXT_EFFECT_13>",
                  "[sound] b [sound(BGM)]\n[sound] a [sound(SE)]\n[sound] c [sound(VOICE)]\n"},
        StageCase{"<TEXT_EFFECT>WRAP</TEXT_EFFECT><TEXT_FLASH>YES</TEXT_FLASH><TEXT_DEVICE_VIVE>no</"
                  "TEXT_DEVICE_VIVE>",
                  "[camera] [effect] [effect]\n"}));

TEST(XmlParticles, TakeTheirSizeAndSpeedFromTheSettings) {
    // "front" in lower case and "?" are not valid values, so the distance and the speed must fall
    // back to defaults. The empty TEXT_DOWN_IMG adds no particles.
    constexpr const char* ELEMENTS =
        "<TEXT_TEXT/><TEXT_DOWN_IMG/><TEXT_EFFECT_05>f.png</TEXT_EFFECT_05><TEXT_EFFECT_06>front</"
        "TEXT_EFFECT_06>"
        "<TEXT_EFFECT_07>LITTLE</TEXT_EFFECT_07><TEXT_EFFECT_08>?</TEXT_EFFECT_08>";
    const auto particles = BlockOf(ELEMENTS)->SearchUnits<ActParticles>();
    // This must stop the test on failure, as the next check reads the first element.
    ASSERT_EQ(particles.size(), 1);
    EXPECT_EQ(boost::json::serialize(particles[0]->ToHash()),
              R"({"act":"particles","type":"FIRE","volume":"10","speed":"-0.2","size":"4","far":"BACK"})");
    // Without an entry for the particles in the settings, the size is 0 and reading still
    // succeeds.
    EXPECT_EQ(BlockOf(ELEMENTS, {.particles = {}})->Search<ActParticles>()->Size, 0);
}

TEST(XmlBackground, MovesFromItsStartPositionToItsEndPosition) {
    const auto block = BlockOf(
        "<TEXT_TEXT/><TEXT_BACKIMG>b.png</TEXT_BACKIMG><TEXT_BACKIMG_TIME>3</TEXT_BACKIMG_TIME>"
        "<TEXT_BACKIMG_POS_START>lt</TEXT_BACKIMG_POS_START><TEXT_BACKIMG_POS_END/>"
        "<TEXT_BACKIMG_SCALE_START>2</TEXT_BACKIMG_SCALE_START><TEXT_BACKIMG_SCALE_END>x</"
        "TEXT_BACKIMG_SCALE_END>");
    // "lt" is understood in lower case and gives 0.5 and -0.5, and the empty end position gives
    // the centre. Both numbers are exact as floats, so they can be compared directly.
    EXPECT_EQ(block->Search<ActMoveSequence>()->Passes, (std::vector<Point>{{0.5f, -0.5f}, {0, 0}}));
    EXPECT_EQ(block->Search<ActMoveSequence>()->Span, 3);
    // The end scale "x" isn't a number. The valid start scale 2 is then dropped too, so that no
    // half-defined scaling remains.
    EXPECT_TRUE(block->Search<ActScaleSequence>()->Passes.empty());
}

}  // namespace
}  // namespace ScriptEngine
