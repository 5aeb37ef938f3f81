/*
 * Checks how widgets place themselves and how they look: edges and corners anchored to objects or
 * the screen, buttons that change their children's look with their state, and the ways to draw a
 * sprite. Layout tests compare positions after a few frames, button tests send touches and read
 * the colours and pictures, and the sprite test reads pixels of the drawn screen.
 */
#include "platform/files/assets.h"
#include "platform/scene/layout.h"
#include "tests/support/files.h"
#include "tests/support/screen.h"

namespace {

class WidgetsTest : public Screen {
protected:
    // Bounds are relative to the object, so its position is added. Scale and parents are left out,
    // which suits unscaled objects directly below the root.
    static Rect PlaceIn(const Object& object) {
        const Rect bounds = object.Get<Widget>()->Bounds();
        return {object.Position().x + bounds.x, object.Position().y + bounds.y, bounds.width, bounds.height};
    }
};

TEST_F(WidgetsTest, AnchorTheirEdgesToOtherObjects) {
    const auto bar = [](const char* name, float y, float height) {
        Object* object = Object::Create(name, Root());
        object->SetPosition(0, y);
        object->Add<Widget>()->SetSize({480, height});
        return object;
    };
    Object* header = bar("Header", 399, 56);
    Object* footer = bar("Footer", -390, 74);
    Object* cover = bar("Cover", 0, 100);
    auto* edges = cover->Add<EdgeAnchors>();
    // Without further values this is the header's lower edge: 399 - 28 = 371.
    edges->top = EdgeAnchor{header};
    // 74 above the footer's lower edge: -390 - 37 + 74 = -353. The height is then 371 + 353 = 724.
    edges->bottom = EdgeAnchor{footer, 0, 74};
    Tick(2);
    EXPECT_EQ(PlaceIn(*cover), Rect(-240, -353, 480, 724));
    footer->SetPosition(0, -380);
    Tick();
    EXPECT_EQ(PlaceIn(*cover), Rect(-240, -343, 480, 714));
    edges->SetEnabled(false);
    footer->SetPosition(0, -390);
    Tick();
    // While disabled, the anchors leave the cover where it was, although the footer has moved.
    EXPECT_EQ(PlaceIn(*cover).y, -343);
    edges->SetEnabled(true);
    // Enabling applies the anchors at once, without waiting for a frame.
    EXPECT_EQ(PlaceIn(*cover).y, -353);
    edges->top = std::nullopt;
    edges->left = EdgeAnchor{{}, 0, 12};  // without a target, it is relative to the screen
    Tick(3);
    // The left edge is 12 from the screen's at -240. With only one edge of a pair anchored, the
    // widget moves and keeps its size, so the width stays 480 and the height 724.
    EXPECT_EQ(PlaceIn(*cover), Rect(-228, -353, 480, 724));
    Tick();
    // Anchors that have settled must not request more drawing.
    EXPECT_FALSE(Frames::IsDrawRequested());
}

TEST_F(WidgetsTest, StayAnchoredToACornerWhenTheScreenRotates) {
    Object* object = Object::Create("badge", Root());
    auto* anchor = object->Add<Anchor>();
    anchor->side = Pivot::TopRight;
    anchor->offset = {-20, -30};
    Tick();
    // The corner is at (240, 427), and the offset leads inwards from it.
    EXPECT_EQ(object->Position(), Vec3(220, 397, 0));
    Window::SetOrientation(Window::Orientation::Landscape);
    Tick(2);
    EXPECT_NEAR(object->Position().y, 397, 0.01f);
    // The height stays 854 units in landscape, so the width grows to 854 * 854 / 480, about 1519.
    // Half of it less 20 is about 740.
    EXPECT_NEAR(object->Position().x, 854.0f * 854 / 480 / 2 - 20, 0.01f);
}

TEST_F(WidgetsTest, AButtonLooksDifferentWhenPressedOrDisabled) {
    Assets::AddFolder(SourceFolder() / "tests/platform/assets");
    Object* object = Layout::Load("Parts/SecondButton")->Instantiate(Root());
    auto* button = object->Get<Button>();
    const auto* face = object->Get<Sprite>();
    const auto* label = object->Child("Label")->Get<Label>();
    const Color text = label->GetColor();
    button->SetSprite(ButtonState::Pressed, "button-large");
    const Vec2 middle = PlaceOf(*object);

    Wait(0.6f);
    Touches::Press(0, middle);
    Tick();
    EXPECT_EQ(button->State(), ButtonState::Normal) << "a button without an action doesn't look pressed";
    Touches::Release(0, middle);
    Tick();
    // Even an empty handler counts as an action, so from here on the button shows that it is
    // pressed.
    button->tap.Add([] {});
    Touches::Press(0, middle);
    Tick();
    EXPECT_EQ(button->State(), ButtonState::Pressed);
    EXPECT_EQ(face->GetColor(), *Color::Parse("f0e9f0"));
    EXPECT_EQ(face->PictureName(), "button-large");
    EXPECT_FLOAT_EQ(object->Scale().x, 0.97f);
    Touches::Release(0, middle);
    Tick();
    EXPECT_EQ(face->GetColor(), kWhite);
    EXPECT_EQ(face->PictureName(), "button-line-large");
    EXPECT_EQ(object->Scale(), Vec3(1));

    // Added after the button was set up, to check that disabling also reaches new children.
    const auto* icon = Object::Create("icon", object)->Add<Sprite>();
    button->SetEnabled(false);
    EXPECT_EQ(label->GetColor(), *Color::Parse("b9b3c4"));
    EXPECT_LT(icon->Alpha(), 0.5f);
    button->SetEnabled(true);
    // The label gets back the colour it had before, not plain white.
    EXPECT_EQ(label->GetColor(), text);
    EXPECT_EQ(icon->GetColor(), kWhite);
    for (const bool isOn : {false, true}) {
        // Hidden objects must not miss a change of state: the right colour has to be there as soon
        // as the button is shown again.
        object->SetShown(false);
        button->SetEnabled(isOn);
        object->SetShown(true);
        EXPECT_EQ(label->GetColor() == text, isOn) << "the colour follows a change made while hidden";
    }

    Touches::Press(0, middle);  // a button that is hidden during a touch looks normal afterwards
    Tick();
    object->SetShown(false);
    object->SetShown(true);
    EXPECT_EQ(button->State(), ButtonState::Normal);
    EXPECT_EQ(object->Scale(), Vec3(1));
}

TEST_F(WidgetsTest, APictureAddedToADisabledButtonLooksNormalOnceTheButtonIsEnabled) {
    Object* object = Object::Create("button", Root());
    auto* button = object->Add<Button>();
    button->SetEnabled(false);
    // Created while the button is disabled, so there is no earlier look to return to. Enabling
    // must leave the sprite its own picture and white colour.
    auto* face = Object::Create("face", object)->Add<Sprite>();
    face->SetPictureName("heart");
    button->SetEnabled(true);
    EXPECT_EQ(face->GetColor(), kWhite);
    EXPECT_EQ(face->PictureName(), "heart");
}

TEST_F(WidgetsTest, SpriteCanBeFilledTiledOrStretched) {
    const auto draw = [](const char* name, SpriteMode mode) {
        Object* object = Object::Create("sprite", Root());
        auto* sprite = object->Add<Sprite>();
        sprite->SetPictureName(name);
        sprite->SetSize({200, 100});
        sprite->SetMode(mode);
        sprite->SetFill(0.25f);
        sprite->SetColor({1, 0, 0, 1});
        const Image picture = Picture();
        // Removed at once, so that the next picture shows only its own sprite.
        object->DestroyNow();
        return picture;
    };
    const Color red{1, 0, 0, 1};
    const Image filled = draw("Common/common_plain_slice", SpriteMode::Filled);
    // The sprite is 200 wide around x = 240 and begins at 140. A quarter of it is 50, so the
    // filled part ends at 190.
    EXPECT_EQ(filled.At(189, 427), red);
    EXPECT_EQ(filled.At(191, 427), kBlack);
    const Image sliced = draw("card", SpriteMode::Stretched);
    EXPECT_EQ(sliced.At(141, 378), kBlack);  // the corner stays round at its own size
    // 18 from the left edge and in the same row, already past the round corner.
    EXPECT_EQ(sliced.At(158, 378), red);
    const Image tiled = draw("Common/dot_tile", SpriteMode::Tiled);
    // The pattern repeats every 16 pixels, so pixels five tiles apart are equal.
    EXPECT_EQ(tiled.Row(400)[150], tiled.Row(400)[150 + 16 * 5]);
}

TEST_F(WidgetsTest, AMissingPictureIsLoggedAsAWarning) {
    // A wrong name must not throw. The warning names the object as well as the picture, which
    // shows where to look.
    Object::Create("sprite", Root())->Add<Sprite>()->SetPictureName("no_such_icon");
    EXPECT_EQ(TakeWarnings(),
              std::vector<std::string>({"There is no picture \"no_such_icon\" for \"sprite\""}));
}

}  // namespace
