/*
 * Shows pictures on the layer base_c and follows its position, size, colour, scale and rotation
 * while movements and effects run. A test usually assigns a step, lets time pass and compares the
 * layer with values worked out from a stage of 800 x 450 units, whose centre is (0, 0) with y
 * pointing up. IsBusy tells whether the story has to wait for the effect. Several tests assign a
 * second step during or right after the first, since nothing of an old motion may reach the new
 * picture.
 */
#include "story/engine/stage/image_effect.h"

#include "tests/story/engine/stage/stage_run.h"

namespace ScriptEngine {
namespace {

class ImageEffectTest : public StageRun {
protected:
    // Hides StageRun::Show and checks at once, without a tick, that the layer has a picture
    // exactly when one was assigned. This also holds for a delayed picture if another one is still
    // shown.
    void Show(const std::shared_ptr<ArticleImage>& image) const {
        StageRun::Show({{FarType::BASE_C, image}});
        EXPECT_EQ(Texture().GetPicture() != nullptr, image != nullptr);
    }
    // Shows a centred picture with this movement or effect.
    void ShowWith(std::shared_ptr<Unit> act) const { Show(MakeImage("ren", {MakeFix(), std::move(act)})); }

    static Object& Layer() { return *Object::Find("base_c"); }
    static ::Texture& Texture() { return *Layer().Get<::Texture>(); }
    static Vec2 Place() { return Layer().Position(); }
    bool IsBusy() const { return GetStage().IsRunningEffect(); }
};

void ExpectNear(Vec2 place, Vec2 expected, float error = 0.01f) {
    EXPECT_NEAR(place.x, expected.x, error);
    EXPECT_NEAR(place.y, expected.y, error);
}

// What the numbers in passes mean depends on the sequence: fractions of the stage for
// ActMoveSequence, stage units for ActMoveBezier, colour with alpha for ActColorSequence, factors
// for ActScaleSequence and degrees for ActRotationSequence.
template <class Sequence>
std::shared_ptr<Sequence> MakeSequence(float span, std::vector<Point> passes) {
    const auto sequence = Make<Sequence>();
    sequence->Span = span;
    sequence->Passes = std::move(passes);
    return sequence;
}

TEST_F(ImageEffectTest, PlacesAndScalesThePictureAsTheScriptSays) {
    struct Case {
        AnchorType origin;
        Vec2 scale;
        Vec2 place, size;
    };
    // The picture itself is 400 x 500. A scale is a share of the stage, and a zero side follows
    // from the proportions: height 1 gives 450 and a width of 450 * 400 / 500 = 360. If both are
    // set, the proportions are given up, as in 800 x 225. For 0.111 the height is 49.95, which
    // becomes 49.
    const Case cases[]{
        {AnchorType::CENTER, {0, 0}, {0, 0}, {400, 500}},  // keeps its own size
        {AnchorType::RIGHT, {0, 1}, {200, 0}, {360, 450}},
        {AnchorType::MORE_LEFT, {0.5f, 0}, {-400, 0}, {400, 500}},
        {AnchorType::BOTTOM, {1, 0.5f}, {0, -112.5f}, {800, 225}},
        {AnchorType::MORE_TOP, {0, 0.111f}, {0, 225}, {39, 49}},  // rounded down to whole units
    };
    for (const Case& each : cases) {
        SCOPED_TRACE(EnumName(each.origin));
        Show(MakeImage("ren", {MakeFix(each.origin, each.scale)}));
        Tick();
        ExpectNear(Place(), each.place);
        EXPECT_EQ(Texture().Size(), each.size);
        EXPECT_FALSE(IsBusy());
    }
}

TEST_F(ImageEffectTest, AMovingPicturePausesTheStoryForThreeSeconds) {
    const auto move = Make<ActMove>();
    move->Destination = AnchorType::MORE_LEFT;
    Show(MakeImage("ren", {move}));
    Wait(1.5f);
    ExpectNear(Place(), {-200, 0}, 10);  // half of the way after half of the time
    EXPECT_TRUE(IsBusy());
    // Just past the three seconds, 3.1 in all.
    Wait(1.6f);
    EXPECT_FALSE(IsBusy());
    ExpectNear(Place(), {-400, 0});
    Show(MakeImage("ren", {move}));  // the same movement doesn't restart
    Tick(2);
    EXPECT_FALSE(IsBusy());
}

TEST_F(ImageEffectTest, ALongFrameDoesNotMakeAMovingPictureJump) {
    const auto move = Make<ActMove>();
    move->Destination = AnchorType::MORE_LEFT;
    ShowWith(move);
    Frames::Tick(2);
    // If two seconds counted in full, the picture would already be about two thirds of the way to
    // -400.
    EXPECT_GT(Place().x, -5);
}

TEST_F(ImageEffectTest, AShakingPictureReturnsToItsPlaceAndDoesNotPauseTheStory) {
    const auto shake = Make<ActShake>();
    shake->Direction = DirectionType::VERTICAL;
    ShowWith(shake);
    float highest = 0, lowest = 0;
    // The extremes are collected over many frames, because no particular frame is known to hit
    // them.
    for (int frame = 0; frame < 58; ++frame) {
        Tick();
        EXPECT_FALSE(IsBusy());
        EXPECT_EQ(Place().x, 0);
        highest = std::max(highest, Place().y);
        lowest = std::min(lowest, Place().y);
    }
    EXPECT_NEAR(highest, 22, 2);  // 5 % of the stage's height
    EXPECT_NEAR(lowest, -20, 3);
    Tick(6);
    // Compared exactly: the picture has to be put back, not just come to rest nearby.
    EXPECT_EQ(Place(), Vec2(0));
}

TEST_F(ImageEffectTest, PlaysTheKeyFramesOfASequence) {
    // Three key frames make two segments of one second. The end is 0.5 * 800 = 400 to the right
    // and 0.2 * 450 = 90 up.
    ShowWith(MakeSequence<ActMoveSequence>(2, {{0, 0}, {0.5f, 0}, {0.5f, 0.2f}}));
    Wait(1);
    ExpectNear(Place(), {400, 0}, 4);
    EXPECT_TRUE(IsBusy());
    Wait(1.1f);
    ExpectNear(Place(), {400, 90});
    EXPECT_FALSE(IsBusy());

    ShowWith(MakeSequence<ActColorSequence>(1, {{1, 1, 1, 0}, {1, 1, 1, 1}}));
    EXPECT_EQ(Texture().Alpha(), 0);  // must be transparent before it is first drawn
    Wait(0.5f);
    EXPECT_NEAR(Texture().Alpha(), 0.5f, 0.06f);

    // With a span of 0 the last key frame applies immediately, so no tick is needed before the
    // check.
    ShowWith(MakeSequence<ActScaleSequence>(0, {{1, 1, 1}, {2, 3, 1}}));
    EXPECT_EQ(Layer().Scale(), Vec3(2, 3, 1));
    ShowWith(MakeSequence<ActRotationSequence>(0, {{0, 0, 30}}));
    EXPECT_EQ(Layer().Rotation(), Vec3(0, 0, 30));
}

TEST_F(ImageEffectTest, APictureCanMoveAlongACurve) {
    // The first four points form a cubic curve. Halfway, x = (3 * 100 + 100) / 8 = 50 and y = (3 *
    // 100 + 3 * 100) / 8 = 75. The remaining points don't fill another segment of four.
    ShowWith(
        MakeSequence<ActMoveBezier>(1, {{0, 0}, {0, 100}, {100, 100}, {100, 0}, {1, 1}, {2, 2}, {70, 7}}));
    Wait(0.5f);
    ExpectNear(Place(), {50, 75}, 5);
    Wait(0.6f);
    ExpectNear(Place(), {70, 7});  // the last point is reached, although it starts no segment
    // A single point has no curve at all; the picture is simply placed there.
    ShowWith(MakeSequence<ActMoveBezier>(1, {{5, 6}}));
    Tick();
    ExpectNear(Place(), {5, 6});
}

TEST_F(ImageEffectTest, TwoPicturesAlternateUntilAStepEndsTheEffect) {
    // Returns a new object with equal values on each call, so the blinking can only continue if
    // the steps are compared by content.
    const auto blink = [] {
        const auto swap = Make<ActSwap>();
        swap->SubName = "ren-laugh";
        swap->MainFrame = 30;
        swap->SubFrame = 6;
        swap->NeedShallow = true;
        swap->Group = "eyes";
        return swap;
    };
    Show(MakeImage("ren", {blink()}));
    const PictureRef first = Texture().GetPicture();
    Tick(15);
    EXPECT_EQ(Texture().GetPicture(), first);
    EXPECT_EQ(Texture().Alpha(), 1);
    Tick(15);
    EXPECT_LT(Texture().Alpha(), 0.5f);  // the picture fades while it is replaced
    Tick(2);
    EXPECT_NE(Texture().GetPicture(), first);
    Show(MakeImage("ren", {blink()}));  // if the next step repeats the blinking, it continues
    // After a restart, the first picture would be back already.
    EXPECT_NE(Texture().GetPicture(), first);
    Tick(10);
    EXPECT_EQ(Texture().GetPicture(), first);
    Show(MakeImage("ren", {MakeFix()}));
    // As many ticks as the first blink needed to change the picture, so a blink that still ran
    // would be noticed.
    Tick(32);
    EXPECT_EQ(Texture().GetPicture(), first);
    EXPECT_EQ(Texture().Alpha(), 1);
}

TEST_F(ImageEffectTest, APictureWithADelayAppearsWhenTheDelayEnds) {
    Show(MakeImage("ren"));
    const PictureRef before = Texture().GetPicture();
    const auto sleep = Make<ActSleep>();
    sleep->Span = 1;
    // The old picture remains during the delay, and the position of the new one is applied
    // together with it.
    Show(MakeImage("mio", {sleep, MakeFix(AnchorType::RIGHT)}));
    Wait(0.8f);
    EXPECT_EQ(Texture().GetPicture(), before);
    EXPECT_TRUE(IsBusy());
    Wait(0.3f);
    EXPECT_NE(Texture().GetPicture(), before);
    EXPECT_EQ(Place(), Vec2(200, 0));

    Show(MakeImage("ren", {sleep, MakeFix(AnchorType::LEFT)}));
    Show(MakeImage("mio"));  // the reader has jumped elsewhere in the meantime
    // Longer than the delay: the abandoned step would by now have moved the layer to -200.
    Wait(1.2f);
    EXPECT_EQ(Place(), Vec2(0));
}

// The reader may answer or jump while a character is still moving.
TEST_F(ImageEffectTest, AMotionEndsWhenTheNextStepBegins) {
    const auto move = Make<ActMove>();
    move->Destination = AnchorType::LEFT;
    const auto turn = MakeSequence<ActRotationSequence>(3, {{0, 0, 0}, {0, 0, 30}});
    Show(MakeImage("ren", {move, turn}));
    Wait(2);
    Show(MakeImage("ren-laugh", {MakeFix(AnchorType::LEFT)}));
    Tick();
    EXPECT_FALSE(IsBusy());
    // Passes the end of the three seconds, when a turn that still ran would have reached 30
    // degrees.
    Wait(1.5f);
    ExpectNear(Place(), {-200, 0});
    EXPECT_EQ(Layer().Rotation(), Vec3(0));
}

// The next picture may appear in the frame in which an animation ends, or during an animation that the story
// doesn't wait for.
TEST_F(ImageEffectTest, APictureDoesNotInheritTheMotionOfThePreviousPicture) {
    const auto leave = MakeSequence<ActMoveSequence>(1, {{0, 0}, {-1, 0}});
    const auto vanish = MakeSequence<ActColorSequence>(1, {{1, 1, 1, 1}, {1, 1, 1, 0}});
    const auto grow = MakeSequence<ActScaleSequence>(0, {{2, 2, 2}});
    const auto turn = MakeSequence<ActRotationSequence>(0, {{0, 0, 30}});
    for (const auto& image :
         {MakeImage("ren", {MakeFix(), leave}), MakeImage("ren", {MakeFix(), vanish, grow, turn})}) {
        Show(image);
        // Ticks at least once and stops in the very frame in which the story may continue. If the
        // story doesn't wait for the effect, the next picture comes after the first tick, in the
        // middle of the fade.
        do Tick();
        while (IsBusy());
        Show(MakeImage("mio"));
        // Outlasts the one-second sequences, so a leftover one would have changed the new picture.
        Wait(1.5f);
        ExpectNear(Place(), {0, 0});
        EXPECT_EQ(Texture().Alpha(), 1);
        EXPECT_EQ(Layer().Rotation(), Vec3(0));
    }
}

TEST_F(ImageEffectTest, RemovingAPictureResetsItsPositionColorAndRotation) {
    const auto move = Make<ActMove>();
    move->Destination = AnchorType::LEFT;
    Show(MakeImage("ren", {move, MakeSequence<ActColorSequence>(1, {{1, 0, 0, 0}, {1, 0, 0, 1}}),
                           MakeSequence<ActRotationSequence>(0, {{0, 0, 30}})}));
    // Stops early, while the movement and the colour sequence are still in progress.
    Tick(5);
    Show(nullptr);
    Tick();
    EXPECT_FALSE(IsBusy());
    EXPECT_EQ(Texture().GetColor(), kWhite);
    EXPECT_EQ(Place(), Vec2(0));
    EXPECT_EQ(Layer().Rotation(), Vec3(0));
    Show(MakeImage("ren"));
    Wait(0.5f);
    EXPECT_EQ(Place(), Vec2(0));  // the previous animation has ended
}

}  // namespace
}  // namespace ScriptEngine
