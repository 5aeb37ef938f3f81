/*
 * Moves simulated fingers over a picture and checks its scale and place. The picture is as large
 * as its view, 200 pixels, so it can be dragged only after zooming in. Spread with isNew puts the
 * fingers down, later calls move them, and LetGo ends the gesture; the next one continues from the
 * scale that was reached.
 */
#include "shell/widgets/drag_and_pinch_content.h"
#include "tests/support/screen.h"

namespace {

class PinchTest : public Screen {
protected:
    PinchTest() {
        auto* view = Object::Create("View", Root())->Add<Widget>();
        view->SetSize({200, 200});
        picture_ = Object::Create("Picture", &view->Host())->Add<Widget>();
        picture_->SetSize({200, 200});
        // The fields are set before OnCreate runs, as in a layout.
        Object* object = Object::Create("Content", Root());
        object->SetShown(false);
        content_ = object->Add<DragAndPinchContent>();
        content_->_viewPort = view;
        content_->target_ = picture_;
        object->SetShown(true);
    }
    // Puts two fingers left and right of the middle of the screen, `way` pixels from it.
    static void Spread(float way, bool isNew = false) {
        for (const int finger : {0, 1}) {
            const Vec2 place = kMiddle + Vec2(finger == 0 ? -way : way, 0);
            isNew ? Touches::Press(finger, place) : Touches::Move(finger, place);
        }
        Tick(2);
    }
    static void LetGo() {
        for (const int finger : {0, 1}) Touches::Release(finger, kMiddle);
        Tick(2);
    }
    float Scale() const { return picture_->Host().Scale().x; }
    Vec2 Place() const { return glm::round(Vec2(picture_->Host().Position())); }

    static constexpr Vec2 kMiddle{240, 427};
    Widget* picture_;
    DragAndPinchContent* content_;
};

TEST_F(PinchTest, ZoomsAndMovesWithinItsLimits) {
    Spread(20, true);
    Spread(40);
    EXPECT_FLOAT_EQ(Scale(), 2);
    Spread(500);
    // The fingers are 25 times as far apart as at the start, but the scale stops at 3.
    EXPECT_FLOAT_EQ(Scale(), 3);
    LetGo();
    Spread(40, true);
    Spread(20);
    // Half the distance gives half of 3.
    EXPECT_FLOAT_EQ(Scale(), 1.5f) << "the zoom must start at the visible size";
    LetGo();

    Drag(kMiddle, {30, -20});
    EXPECT_EQ(Place(), Vec2(30, -20));
    Drag(kMiddle, {200, -200});
    // At scale 1.5 the picture is 300 pixels wide, which leaves (300 - 200) / 2 = 50 on each side.
    EXPECT_EQ(Place(), Vec2(50, -50));
    content_->interactable = false;
    Drag(kMiddle, {-30, 0});
    EXPECT_EQ(Place(), Vec2(50, -50));
    content_->Reset();
    EXPECT_EQ(Scale(), 1);
    EXPECT_EQ(Place(), Vec2(0));
}

TEST_F(PinchTest, ThePointBetweenTheFingersStaysInPlace) {
    Touches::Press(0, kMiddle + Vec2(40, 0));
    Touches::Press(1, kMiddle + Vec2(60, 0));
    Tick(2);
    Touches::Move(0, kMiddle + Vec2(30, 0));
    Touches::Move(1, kMiddle + Vec2(70, 0));
    Tick(2);
    EXPECT_FLOAT_EQ(Scale(), 2);
    // The fingers' middle stays 50 pixels to the right. Doubling the size would push the point
    // there to 100, so the picture moves back by 50.
    EXPECT_EQ(Place(), Vec2(-50, 0));
}

TEST_F(PinchTest, AThirdFingerDoesNotMakeThePictureJump) {
    Spread(20, true);
    Spread(40);
    Touches::Press(2, kMiddle);
    Tick(2);
    // With three fingers down, this movement changes nothing.
    Spread(20);
    Touches::Release(2, kMiddle);
    Tick(2);
    EXPECT_FLOAT_EQ(Scale(), 2);
    Spread(30);
    // The zoom starts anew from the distance at which the third finger left: 2 * 30 / 20 = 3.
    EXPECT_FLOAT_EQ(Scale(), 3);
    Touches::Release(0, kMiddle);
    Tick(2);
    EXPECT_EQ(Place(), Vec2(0)) << "the picture must not jump when a finger is lifted";
}

}  // namespace
