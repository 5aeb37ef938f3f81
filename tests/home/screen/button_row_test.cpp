// Tests the round buttons over the home's list. At the list's top, their background hides the list from edge
// to edge, on any screen size. Farther down, there is no background.

#include "core/storage/session_data.h"
#include "home/opening/side_panel.h"
#include "home/opening/story_panel.h"
#include "home/screen/controls/notification_container.h"
#include "interfaces/home.h"
#include "platform/draw/display.h"
#include "platform/scene/scenes.h"
#include "platform/ui/lists/scroll_view.h"
#include "shared/home/home_dao.h"
#include "shell/tutorial/explain.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"
#include "tests/support/started_screen.h"

using namespace SessionDataKey;

namespace {

// The value 0xd8 is 216, so a pixel passes if red, green and blue are each 216 or more. Anything
// darker counts as the list showing through.
constexpr int kDarkest = 0xd8;         // minimum of each colour channel in the row's background
constexpr float kButton = 72;          // units; size of a round button with the badges at its corners
constexpr float kRow = 76, kEdge = 8;  // units; the row's height, and the space next to the panel

// Each test starts on a finished home, since the constructor loads the scene and waits for a tab
// to open. This is why the tests can use what Object::Find returns without a null check. The tests
// then edit the home's and the reader's data directly, and call ShowPlaces to rebuild the row from
// it.
class ButtonRowTest : public StartedScreen {
protected:
    ButtonRowTest() {
        Tacet::TcPermanentData::SetData(PrefsDataKey::TUTORIAL_SKIP_FLAG, "1");
        SessionData::Set(HOME_RENEWAL, true);
        Scenes::Load("MainScene");
        // ASSERT_TRUE can't be used in a constructor because it returns a value. After a timeout,
        // the failure is recorded and the test's body still runs.
        EXPECT_TRUE(WaitUntil([] { return SessionData::Get<int>(TAPLOG_HOME_TAB_ID) != 0; }));
        Wait(2);
    }

    // The counts build on each other: 1 leaves the vote's button, 2 adds the daily story, 3 the
    // sale and 4 a notice. A smaller count after a larger one doesn't take back the sale or the
    // notice, so a test that goes back has to clear them itself.
    static void ShowPlaces(int count) {
        SessionData::Set(DAILY_FREE_ICON_FLAG, count > 1);
        EditHomeData().timeSaleButtonImage = "contents/home/sale.png";
        if (count > 2) EditUser().timeSaleGstoryList.emplace_back();
        // The data has to be edited before this call, which builds the row from it. The notices
        // are created by a container of their own, so they follow separately.
        Home::SetIconButton();
        if (count < 4) return;
        EditHomeData().actionTypeList = {HomeDao::ATION_TYPE_NEWS};
        Object::FindFirst<NotificationContainer>()->CreateButtons();
    }
    static std::vector<const Object*> Buttons() {
        const Object& group = *Object::Find("IconButtonGroup");
        std::vector<const Object*> buttons;
        for (const Button* button : group.All<Button>())
            if (button->Host().IsActive()) buttons.push_back(&button->Host());
        return buttons;
    }

    // Checks the pixels from the footer to the top of the row, next to the buttons and the panel.
    static void ExpectNothingShowsThrough(const Widget* panel) {
        const UIRoot& root = *Object::FindFirst<UIRoot>();
        // Sizes in units become pixels here. If the screen is wider than the design, "left" is
        // half of the rest: a design 400 pixels wide on a screen of 1000 starts at 300.
        const float unit = root.PixelsPerUnit(), width = root.DesignSize().x * unit;
        const PixelSize screen = Display::Size();
        const float left = (static_cast<float>(screen.width) - width) / 2;
        const Object& footer = *Object::Find("Footer");
        // PlaceOf gives the middle and y grows upwards, so half the height leads to the footer's
        // top edge.
        const float footerTop = PlaceOf(footer).y + footer.Get<Widget>()->Size().y / 2 * unit;
        const float rowBottom = footerTop + (panel ? panel->Size().y * unit : 0);
        std::vector<float> buttons;
        for (const Object* button : Buttons()) buttons.push_back(PlaceOf(*button).x - left);
        // Tells whether the background should be visible at a pixel. Next to the panel, these are
        // the 8 units at each side. Above it, these are all places at least 36 units to the side
        // of each button's middle. Without a panel, rowBottom equals footerTop, and the first case
        // never occurs.
        const auto isFree = [&](float x, float y) {
            if (y < rowBottom) return x < kEdge * unit || x > width - kEdge * unit;
            return std::ranges::none_of(
                buttons, [&](float button) { return std::abs(button - x) < kButton / 2 * unit; });
        };
        const Image picture = Picture();
        // One pixel is left out at each border, because the scaled edges needn't fall on whole
        // pixels.
        for (float y = footerTop + 1; y < rowBottom + kRow * unit - 1; ++y)
            for (float x = 1; x < width - 1; ++x) {
                if (!isFree(x, y)) continue;
                // The picture's rows count from the top, but y counts from the bottom: on a screen
                // of 640 pixels, y = 100 is row 539.
                const Image::Pixel pixel =
                    picture.Row(screen.height - 1 - static_cast<int>(y))[static_cast<int>(left + x)];
                // The shifts pick the three colour channels out of the packed pixel. The first
                // dark one ends this check, but the test goes on with the next screen size.
                for (const int shift : {0, 8, 16})
                    ASSERT_GE(pixel >> shift & 0xff, kDarkest) << "at " << x << " " << y - footerTop;
            }
    }
};

TEST_F(ButtonRowTest, TheListIsNotVisibleBehindTheButtons) {
    const Widget* panel = nullptr;
    // The pass without the panel has to come first, since the panel stays open once it has been
    // created.
    for (const bool hasPanel : {false, true}) {
        if (hasPanel) {
            auto* story = OpenSidePanel<ContinueStoryPanel>("ContinueStoryPanel", "Footer");
            story->SetData({101, 1011, "高瀬 蓮 本編", MasterDao::MGstoryDao()->GetDto(101)->ImgUrl()},
                           [] {});
            panel = story->Host().Child("Story")->Get<Widget>();
        }
        for (const int places : {1, 2, 3, 4}) {
            ShowPlaces(places);
            ASSERT_EQ(Buttons().size(), places);
            Wait(1);
            for (const PixelSize size : {PixelSize{360, 640}, PixelSize{412, 915}, PixelSize{768, 1024},
                                         PixelSize{1024, 768}, PixelSize{1280, 720}}) {
                SCOPED_TRACE(fmt::format("{}x{}, {} places", size.width, size.height, places));
                Display::SetSize(size);
                Wait(0.5f);  // waits until the list is at its top again
                ExpectNothingShowsThrough(panel);
            }
        }
        // Undoes what ShowPlaces added for three and four places. Otherwise the second pass would
        // start with too many buttons, and the check of their number would fail.
        EditUser().timeSaleGstoryList.clear();
        EditHomeData().actionTypeList.reset();
        for (Object* notice : Object::FindFirst<NotificationContainer>()->popupButtons->Children())
            if (notice->Get<Button>()) notice->DestroyNow();
    }
}

TEST_F(ButtonRowTest, ButtonsCanBeTappedEvenIfTheirPicturesAreMissing) {
    // Covers two ways to lack a picture: an empty name and a file that can't be found. Both are
    // set before ShowPlaces, which creates the buttons.
    EditHomeData().dailyfreeButtonImage.clear();
    EditHomeData().notificationButtonImage = "nowhere.png";
    ShowPlaces(4);
    Wait(2);
    for (const Object* button : Buttons())
        EXPECT_EQ(Touches::FindArea(PlaceOf(*button)), button->Get<TouchArea>()) << button->Name();
}

TEST_F(ButtonRowTest, IsHiddenWithoutButtons) {
    // The vote is the one source of a button that ShowPlaces(1) leaves, so the row becomes empty
    // without it.
    EditHomeData().mVoteEventDto.reset();
    ShowPlaces(1);
    EXPECT_TRUE(Buttons().empty());
    EXPECT_FALSE(Object::Find("IconButtonGround")->Child("Ground")->IsShown());
}

TEST_F(ButtonRowTest, TouchesReachTheListBehindTheButtonsAfterScrollingDown) {
    ShowPlaces(2);
    Wait(1);
    const auto* list = Object::Find("ContentsPanel")->Get<ScrollView>();
    // "beside" is at the buttons' height but near the left edge, where just the background can
    // catch a touch.
    const Vec2 button = PlaceOf(*Object::Find("VoteButton")), beside(8, button.y);
    const auto isOnList = [list](Vec2 place) {
        const TouchArea* area = Touches::FindArea(place);
        return area && area->Host().IsDescendantOf(list->Host());
    };
    EXPECT_FALSE(isOnList(button) || isOnList(beside));
    Drag(beside, {0, 300});
    Drag(beside, {0, 300});
    Wait(2);
    EXPECT_GT(list->Offset(), 300) << "a drag that starts on the row scrolls the list";
    EXPECT_TRUE(isOnList(button) && isOnList(beside));
    // Faint buttons must let touches through, so being visible isn't enough to catch them. After
    // the longer drag back, the button catches touches again, but the place beside it doesn't, as
    // the background belongs to the list's top.
    Drag({240, 400}, {0, -20}, 2);  // back a little, which shows the buttons faintly
    EXPECT_GT(TweenAlpha::CurrentValue(*Object::Find("IconButtonGroup")), 0);
    EXPECT_TRUE(isOnList(button) && isOnList(beside));
    Drag({240, 400}, {0, -200}, 20);
    Wait(5);
    EXPECT_FALSE(isOnList(button));
    EXPECT_TRUE(isOnList(beside));
}

TEST_F(ButtonRowTest, TheLastRowIsNotCoveredByTheStoryPanel) {
    auto* list = Object::Find("ContentsPanel")->Get<ScrollView>();
    const auto goToEnd = [list] {
        list->MoveTo(list->MaxOffset());
        Wait(1);  // waits until more rows are added
    };
    // Reaching the end adds rows and moves the end farther down, so this is repeated before the
    // end is measured.
    for (int i = 0; i < 3; ++i) goToEnd();
    const float end = list->MaxOffset();
    auto* story = OpenSidePanel<ContinueStoryPanel>("ContinueStoryPanel", "Footer");
    story->SetData({101, 1011, "高瀬 蓮 本編", MasterDao::MGstoryDao()->GetDto(101)->ImgUrl()}, [] {});
    EXPECT_GE(list->MaxOffset(), end + story->Host().Child("Story")->Get<Widget>()->Size().y);
    // Uses the extra room that the open panel gives. After the panel closes, the list has to
    // return to its former end.
    goToEnd();
    story->OnCloseButton();
    Wait(2);
    EXPECT_NEAR(list->Offset(), end, 1);
}

TEST_F(ButtonRowTest, ATutorialHighlightsOneButton) {
    ShowPlaces(2);
    Wait(1);
    Object& button = *Object::Find("DailyFreeButton");
    auto* home = Object::FindFirst<HomeScreen>();
    home->Start(Tutorial::Explain(&home->Host(), {{"はじめての一話", &button}}));
    ASSERT_TRUE(Sees("はじめての一話"));
    Wait(1);
    const Image picture = Picture();
    const Vec2 middle = PlaceOf(button);
    // Measures 30 pixels above the button's middle, at some distance to the side. The picture's y
    // counts downwards, hence the subtraction. With 30 lit and 42 dark, the edge of the light has
    // to lie between them.
    const auto isLit = [&](float way) {
        return picture.At(static_cast<int>(middle.x + way), 854 - static_cast<int>(middle.y + 30)).green >
               0.9f;
    };
    EXPECT_TRUE(isLit(-30) && isLit(30));
    EXPECT_FALSE(isLit(-42) || isLit(42));
}

}  // namespace
