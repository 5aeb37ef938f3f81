/*
 * Draws small scenes and checks single pixels of the result: the order of widgets, clipping,
 * blending, blur, cameras and the question of whether a frame is drawn at all. In DrawingTest the
 * screen and the design both measure 100 x 100, so one unit is one pixel and position 0 lies at
 * pixel 50. Positions in the scene grow upwards, but the rows of a picture are counted downwards.
 * UIRootTest works without this fixture and sets a new screen size for each case.
 */
#include "platform/draw/display.h"
#include "tests/support/screen.h"

namespace {

const Color kRed{1, 0, 0, 1}, kGreen{0, 1, 0, 1}, kBlue{0, 0, 1, 1};

class DrawingTest : public Screen {
protected:
    DrawingTest() : Screen({100, 100}) { Root()->Get<UIRoot>()->SetDesignSize({100, 100}); }

    // A square in the middle of the screen.
    static Widget* MakeSquare(float size, const Color& color, Object* parent = nullptr) {
        // Without a parent, the square goes directly below the root.
        Object* object = Object::Create("square", parent ? parent : Root());
        auto* texture = object->Add<Texture>();
        // A white picture, so that the colour of the widget alone decides what is seen.
        texture->SetPicture(Picture::Make(Image(4, 4, 0xffffffff)));
        texture->SetSize({size, size});
        texture->SetColor(color);
        return texture;
    }
    // A picture of four squares: red and green above blue and white.
    static PictureRef MakeFour() {
        Image image(20, 20);
        for (int y = 0; y < 20; ++y) {
            for (int x = 0; x < 20; ++x) {
                image.Set(x, y, y < 10 ? (x < 10 ? kRed : kGreen) : (x < 10 ? kBlue : kWhite));
            }
        }
        return Picture::Make(std::move(image));
    }
    // Takes a new picture at each call, so it shows changes made just before.
    static Color Middle() { return Picture().At(50, 50); }
};

TEST_F(DrawingTest, SortsWidgetsByCameraDepthThenPanelDepthThenTheirOwnDepth) {
    Widget* red = MakeSquare(10, kRed);
    Widget* green = MakeSquare(10, kGreen);
    EXPECT_EQ(Middle(), kGreen);  // green is later in the tree, so it is drawn on top
    red->SetDepth(1);
    EXPECT_EQ(Middle(), kRed);
    // The new panel takes green out of the panel of red, so red's own depth of 1 no longer helps
    // it.
    green->Host().Add<Panel>()->SetDepth(1);
    EXPECT_EQ(Middle(), kGreen);
    red->Host().SetLayer("Front");
    EXPECT_EQ(Middle(), kGreen);  // no camera draws this layer
    auto* front = Object::Create("front", Root())->Add<Camera>();
    front->SetLayers({"Front"});
    // Drawn after the main camera, and so on top of green; with -10 it is drawn before it and
    // green covers red.
    front->SetDepth(10);
    EXPECT_EQ(Middle(), kRed);
    front->SetDepth(-10);
    EXPECT_EQ(Middle(), kGreen);
}

TEST_F(DrawingTest, ShowsLinesThinnerThanAPixel) {
    Widget* line = MakeSquare(60, kRed);
    // Less than a pixel high, so at some positions the line could miss the middle of every row.
    line->SetSize({60, 0.8f});
    for (int tenth = 0; tenth < 10; ++tenth) {
        line->Host().SetPosition(0, static_cast<float>(tenth) / 10);
        Tick();
        const Image picture = Picture();
        int rows = 0;
        // Counts only pure red: a line blended over two rows would give 0.
        for (int y = 0; y < 100; ++y) rows += picture.At(50, y) == kRed ? 1 : 0;
        EXPECT_EQ(rows, 1) << tenth;
    }
}

// Both widgets get the same size and place. With a height of 40.5 their edges fall between pixels,
// and if the two were rounded differently, a red line would show at the edge of the cover.
TEST_F(DrawingTest, AWidgetCompletelyCoversARoundedPictureOfTheSameSize) {
    const auto place = [](Widget& widget, float y) {
        widget.SetSize({60, 40.5f});
        widget.Host().SetPosition(0, y);
    };
    auto* photo = Object::Create("photo", Root())->Add<Texture>();
    photo->SetPicture(Picture::Make(Image(60, 60, Image::ToPixel(kRed))));
    photo->SetCornerRadius(4);
    Widget* cover = MakeSquare(60, kGreen);
    cover->SetDepth(1);
    for (int tenth = 0; tenth < 10; ++tenth) {
        for (Widget* widget : {static_cast<Widget*>(photo), cover})
            place(*widget, static_cast<float>(tenth) / 10);
        Tick();
        const Image picture = Picture();
        for (int y = 0; y < 100; ++y) EXPECT_NE(picture.At(50, y), kRed) << tenth << ", " << y;
    }
}

TEST_F(DrawingTest, OtherWidgetsAreDrawnEvenIfOneThrowsAnException) {
    // Stands for a widget that fails while it is drawn. The square made after it must still
    // appear.
    struct Broken : Widget {
        void Paint(Painter&) override { throw std::runtime_error("no memory"); }
    };
    Object::Create("broken", Root())->Add<Broken>()->SetSize({10, 10});
    MakeSquare(10, kRed);
    Tick();
    // One frame gives one warning, with the type and the message of the exception.
    EXPECT_EQ(TakeWarnings(), std::vector<std::string>({"drawing: std::runtime_error: no memory"}));
    EXPECT_EQ(Middle(), kRed);
    // Middle has drawn the scene again and so caused new warnings. They are taken here, and the
    // widget is destroyed before it can cause more.
    TakeWarnings();
    Object::Find("broken")->DestroyNow();
}

TEST_F(DrawingTest, MultipliesAWidgetsAlphaByThatOfItsParents) {
    // With a size of 0 it draws nothing itself and only passes its alpha on.
    Widget* parent = MakeSquare(0, kWhite);
    parent->SetAlpha(0.5f);
    parent->Host().Add<Panel>()->SetAlpha(0.8f);
    Widget* child = MakeSquare(10, kWhite, &parent->Host());
    child->SetAlpha(0.5f);
    // 0.5 of the parent, 0.8 of its panel and 0.5 of its own make 0.2. On black, a white square
    // then has a red value of 0.2, too.
    EXPECT_FLOAT_EQ(child->ShownAlpha(), 0.2f);
    EXPECT_NEAR(Middle().red, 0.2f, 0.01f);
    // A hidden parent counts as an alpha of 0, whatever the child's own value is.
    parent->Host().SetShown(false);
    EXPECT_EQ(child->ShownAlpha(), 0);
    EXPECT_EQ(Middle(), kBlack);
}

TEST_F(DrawingTest, WidgetsFadeOutAtTheSoftEdgesOfAPanel) {
    Object* list = Object::Create("list", Root());
    auto* panel = list->Add<Panel>();
    panel->SetClip({40, 40}, {10, 0});
    // The panel fades over ten pixels at the left and right, but not at the top and bottom.
    panel->SetSoftness({10, 0});
    MakeSquare(100, kWhite, list);
    // Gives brightness in steps of a twentieth. The middle of pixel 45 is 5.5 pixels inside the
    // edge at 40, which makes 0.55 * 20 = 11.
    const auto row = [](std::initializer_list<int> places) {
        const Image picture = Picture();
        std::vector<int> values;
        for (const int x : places)
            values.push_back(static_cast<int>(std::lround(picture.At(x, 50).red * 20)));
        return values;
    };
    // The region covers the pixels 40 to 79.
    EXPECT_EQ(row({39, 40, 45, 49, 60, 70, 74, 79, 80}), std::vector({0, 1, 11, 19, 20, 19, 11, 1, 0}));
    EXPECT_EQ(Picture().At(60, 29), kBlack);
    EXPECT_EQ(Picture().At(60, 30), kWhite);
    // This offset is added to the centre given to SetClip: 10 - 20 = -10, so the region now covers
    // the pixels 20 to 59.
    panel->SetClipOffset({-20, 0});
    EXPECT_EQ(row({19, 40, 61}), std::vector({0, 20, 0}));

    auto* inner = Object::Create("inner", list)->Add<Panel>();  // both panels clip its contents
    // Covers the pixels 35 to 44 inside the outer region. Pixel 46 therefore shows the white
    // square below.
    inner->SetClip({10, 10}, {-10, 0});
    inner->SetDepth(1);
    MakeSquare(100, kRed, &inner->Host());
    EXPECT_EQ(Picture().At(40, 50), kRed);
    EXPECT_EQ(Picture().At(46, 50), kWhite);
}

TEST_F(DrawingTest, RotatesMirrorsCropsAndTintsTextures) {
    // One change to the picture of four colours, and the colours then expected in its quarters.
    struct Case {
        const char* name;
        std::function<void(Texture&)> change;
        std::array<Color, 4> colors;  // upper left, upper right, lower left, lower right
    };
    const Case cases[] = {
        {"plain", [](Texture&) {}, {kRed, kGreen, kBlue, kWhite}},
        {"turned",
         [](Texture& texture) {
             // A positive angle turns to the left: green moves from the upper right to the upper
             // left.
             texture.Host().SetRotation({0, 0, 90});
         },
         {kGreen, kWhite, kRed, kBlue}},
        {"mirrored",
         [](Texture& texture) {
             texture.Host().SetScale({-1, 1, 1});
         },
         {kGreen, kRed, kWhite, kBlue}},
        {"a part",
         [](Texture& texture) {
             // The part is given as x, y, width and height with y counted from the bottom, so this
             // is the upper left quarter.
             texture.SetPart({0, 0.5f, 0.5f, 0.5f});
         },
         {kRed, kRed, kRed, kRed}},
        {"repeated",
         [](Texture& texture) {
             // A full-sized part that starts in the middle runs over the right and upper edges,
             // where the picture repeats: the lower left shows green, the upper right blue.
             texture.SetPart({0.5f, 0.5f, 1, 1});
         },
         {kWhite, kBlue, kGreen, kRed}},
        {"tinted", [](Texture& texture) { texture.SetColor(kGreen); }, {kBlack, kGreen, kBlack, kGreen}},
    };
    for (const Case& test : cases) {
        auto* texture = Object::Create("texture", Root())->Add<Texture>();
        texture->SetPicture(MakeFour());
        texture->SetSize({40, 40});
        test.change(*texture);
        const Image picture = Picture();
        // The texture covers the pixels 30 to 69, so these four points lie in the middle of its
        // quarters.
        const std::array colors{picture.At(40, 40), picture.At(60, 40), picture.At(40, 60),
                                picture.At(60, 60)};
        EXPECT_EQ(colors, test.colors) << test.name;
        // Removed at once, so that the next case is drawn alone.
        texture->Host().DestroyNow();
    }
}

TEST_F(DrawingTest, BlursTheLayersBehindACamera) {
    MakeSquare(40, kWhite);
    Object::Find("MainCamera")->Get<Camera>()->SetBlur(5);
    Object* front = Object::Create("front", Root());
    front->Add<Camera>()->SetDepth(1);
    front->Get<Camera>()->SetLayers({"Front"});
    Widget* square = MakeSquare(10, kRed);
    square->Host().SetLayer("Front");
    const Image picture = Picture();
    EXPECT_NEAR(picture.At(30, 50).red, 0.5f, 0.1f);  // the blurred edge of the white square
    EXPECT_GT(picture.At(26, 50).red, 0.1f);
    EXPECT_EQ(picture.At(45, 50), kRed);
    // Pixel 44 is just outside the red square and still almost pure white, so the square in front
    // has not been blurred.
    EXPECT_NEAR(picture.At(44, 50).green, 1, 0.03f);
    square->SetColor(kBlue);  // drawn on top of the cached blurred picture
    EXPECT_EQ(Picture().At(50, 50), kBlue);
    EXPECT_EQ(Picture().At(30, 50), picture.At(30, 50));
}

TEST_F(DrawingTest, AFrameIsDrawnOnlyIfSomethingVisibleHasChanged) {
    Widget* widget = MakeSquare(10, kRed);
    int seen = 0;
    // Raised when the widget is drawn, so it counts the frames in which it appeared.
    widget->seen.Add([&] { ++seen; });
    Tick(3);
    EXPECT_EQ(seen, 1);
    // Setting the value it already has must not count as a change.
    widget->SetAlpha(widget->Alpha());
    Tick();
    EXPECT_EQ(seen, 1);
    widget->Host().SetPosition(500, 0);  // off the screen
    Tick();
    EXPECT_EQ(seen, 1);
    // The square is now half over the right edge, which is enough for a new frame.
    widget->Host().SetPosition(50, 0);
    Tick();
    EXPECT_EQ(seen, 2);

    // The order matters: each change that shows the widget needs the one before it, and the last
    // one destroys the widget.
    const std::function<void()> changes[] = {
        [&] { widget->SetEnabled(false); },        [&] { widget->SetEnabled(true); },
        [&] { widget->Host().SetShown(false); },   [&] { widget->Host().SetShown(true); },
        [&] { widget->Host().SetLayer("Popup"); }, [&] { widget->Host().DestroyNow(); },
    };
    for (const auto& change : changes) {
        // Draws the change of the round before, so that a request seen below comes from this
        // change alone.
        Tick();
        EXPECT_FALSE(Frames::IsDrawRequested());
        change();
        EXPECT_TRUE(Frames::IsDrawRequested());
    }
}

TEST(UIRootTest, FitsTheScreen) {
    struct Case {
        PixelSize screen;
        Vec2 design;
        Fit fit;
        Vec2 active;
    };
    // Height keeps the design height: 1080 * 854 / 1920 = 480.375 units of width. Width keeps 480,
    // which gives a height of 853.33. Inside uses the smaller scale so that the whole design fits:
    // for 960 x 2080 that is 960 / 480 = 2, which leaves 480 x 1040.
    const Case cases[] = {
        {{1080, 1920}, {480, 854}, Fit::Height, {480.375f, 854}},
        {{1080, 1920}, {480, 854}, Fit::Width, {480, 853.3333f}},
        {{2340, 1080}, {800, 450}, Fit::Height, {975, 450}},
        {{960, 2080}, {480, 854}, Fit::Inside, {480, 1040}},
        {{1500, 854}, {480, 854}, Fit::Inside, {1500, 854}},
    };
    for (const Case& test : cases) {
        Display::SetSize(test.screen);
        Object* object = Object::Create("root");
        auto* root = object->Add<UIRoot>();
        root->SetDesignSize(test.design);
        root->SetFit(test.fit);
        EXPECT_NEAR(root->ScreenSize().x, test.active.x, 0.001f);
        EXPECT_NEAR(root->ScreenHeight(), test.active.y, 0.001f);
        Object* corner = Object::Create("corner", object);
        // Half the active size from the middle is the upper right corner, which must land on the
        // last pixel in both directions.
        corner->SetPosition(test.active.x / 2, test.active.y / 2);
        const auto* camera = Object::Create("camera", object)->Add<Camera>();
        const Vec2 place = camera->ToScreen(corner->WorldPosition());
        EXPECT_NEAR(place.x, static_cast<float>(test.screen.width), 0.1f);
        EXPECT_NEAR(place.y, static_cast<float>(test.screen.height), 0.1f);
        // Converting the place back has to give the same point again.
        EXPECT_NEAR(glm::distance(camera->ToWorld(place), corner->WorldPosition()), 0, 0.001f);
        Frames::EndRun();
    }
}

TEST_F(DrawingTest, ACamerasViewportMayBeLargerThanTheScreen) {
    Widget* square = MakeSquare(10, kRed);
    square->Host().SetPosition(-40, 0);
    auto* camera = Object::Find("MainCamera")->Get<Camera>();
    // Twice the size of the screen around the same middle. The square at -40 moves to 80 pixels
    // left of the middle and out of view; at -20 it covers the columns 0 to 19 and the rows 40 to
    // 59.
    camera->SetViewport({-0.5f, -0.5f, 2, 2});
    EXPECT_EQ(Picture().At(1, 50), kBlack);
    square->Host().SetPosition(-20, 0);  // twice as far from the middle, and twice as large
    EXPECT_EQ(Picture().At(1, 50), kRed);
    EXPECT_EQ(Picture().At(19, 59), kRed);
    // Only the rows 25 to 74 remain, and they cut off a square that is larger than the screen.
    camera->SetViewport({0, 0.25f, 1, 0.5f});
    square->SetSize({200, 200});
    EXPECT_EQ(Picture().At(50, 24), kBlack);
    EXPECT_EQ(Picture().At(50, 25), kRed);
}

}  // namespace
