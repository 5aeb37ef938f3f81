// Quick taps in the whole app: the second tap of a double tap doesn't reach what the first one has opened,
// and no quick tap pays for anything.

#include <gmock/gmock.h>

#include "app/start.h"
#include "app/tour/finger.h"
#include "app/tour/journey.h"
#include "app/tour/screen_text.h"
#include "platform/draw/display.h"
#include "platform/files/files.h"
#include "platform/scene/scenes.h"
#include "platform/ui/keyboard.h"
#include "reader/dialog/finish_dialog.h"
#include "sample/store/sample_store.h"
#include "shell/popups/common_popup_manager.h"
#include "state/user/user_dao.h"
#include "tests/support/server_screen.h"

namespace {

// One case of DoubleTapTest: the way leads to the place, then `open` runs, then `tapped` is tapped
// twice. `stays` belongs to what the first tap reveals, so it is gone if the second tap counts as
// well.
struct Place {
    const char* name;
    PixelSize screen;
    const char* way;     // steps of a journey from the home to the place
    const char* tapped;  // the object to tap twice
    const char* stays;   // text or picture that must be visible after the taps
    // Runs in the test's own process after the journey, for states that a way doesn't reach. By
    // default it does nothing.
    void (*open)() = [] {};
};

constexpr PixelSize kUsual{480, 854}, kSmall{360, 640}, kTall{412, 915};
constexpr char kToMenu[] = "tap 高瀬 蓮 本編\ntap 第1話\nread to 鐘\ntap menu_dialog\n";
constexpr char kToAnswers[] = "tap 高瀬 蓮 本編\ntap 第1話\nread to 「会いたかった」と\n";

// Opens the lower popup first. A double tap on the zone around them may close the upper one only,
// so "the lower one" must still be visible.
void OpenTwo() {
    for (const char* words : {"the lower one", "the upper one"})
        CommonPopupManager::ShowSmallPopupMessage(words, {}, 17, {}, true);
}

// The guide's button covers the footer.
const Place kGuide{"BookshelfGuide", kSmall, "tap 本棚\nsee 本棚の使いかた\n", "ClosePageButton",
                   "最近読んだストーリーはありません"};
// Places where the first tap opens or closes a screen or a popup.
const Place kPlaces[] = {
    kGuide,
    {"HomeBanner", kUsual, "drag up to Banner(Clone)\n", "Banner(Clone)", "開催中"},
    {"StoryDetails", kTall, "tap 新着\ntap 約束の橋で\n", "CloseButton", "新しく届いた物語"},
    {"PresentBox", kUsual, "see 今夜のおすすめ\n", "プレゼント", "プレゼントBOX"},
    {"StackedPopups", kUsual, "see 今夜のおすすめ\n", "CloseZoneButton", "the lower one", OpenTwo},
    {"VoteCandidate", kUsual, "tap VoteButton\ntap 投票イベントへ\ntap はい\ntap VotePopupButton\n",
     "三田村 千景", "DrumRoll"},
    {"StoryHistory", kUsual, kToMenu, "履歴", "CloseButton"},
    {"StoryOptions", kUsual, kToMenu, "設定", "バイブレーション"},
    {"AnswersBehindTheQuitDialog", kUsual, kToAnswers, "いいえ", "「会いたかった」と",
     [] { Keyboard::Press(Key::Back); }},
    {"AnswersBehindTheExitDialog", kUsual, kToAnswers, "続きを読む", "「会いたかった」と",
     [] { ScriptEngine::NFinishDialog::Singleton()->Show(); }},
};

class QuickTapsTest : public ServerScreen {
protected:
    QuickTapsTest() : ServerScreen(Stories::Sample) {}

    // Starts the app and takes it to a place. "enter" is put in front of the way, except that a
    // way with "greet" keeps that step first: "greet\ntap 次へ\n" becomes "greet\nenter\ntap 次へ\n".
    // A way that starts with "greet" needs a "tap " step, because insert throws if find returns
    // npos.
    void Follow(std::string way, PixelSize screen = kUsual) {
        way.insert(way.starts_with("greet") ? way.find("tap ") : 0, "enter\n");
        ASSERT_FALSE(Files::Write(Folder() / "way.txt", way));
        // The journey starts the app through this callback. The store and the window are set after
        // BeginNewRun and before App::Start, so a test that wants another store has to replace it
        // after Follow.
        const Journey::Environment environment{
            .outputFolder = Folder() / "tour",
            .startApp =
                [this, screen] {
                    BeginNewRun();
                    SetService<Billing>(std::make_unique<Sample::Store>(Folder() / "store.json"));
                    Window::OpenInMemory(screen);
                    App::Start();
                },
            .setServerSetting = [this](const std::string& name,
                                       const std::string& value) { server_->Set(name, std::stoi(value)); }};
        // Run returns the obstacle, if any, and an empty text stands for none. A failed ASSERT
        // leaves only this function, so the calling test goes on after it.
        ASSERT_EQ(Journey::Run(Folder() / "way.txt", environment).value_or(""), "");
    }
    static bool Shows(std::string_view words) {
        return !ScreenText::Find(words, ScreenText::PlaceFilter::Visible).empty();
    }
    // Looks through all sprites for one with this picture. Sprites that are fully transparent
    // don't count, so a picture that has faded out is not shown.
    static bool ShowsPicture(std::string_view name) {
        for (const Object* root : ObjectLife::Roots())
            for (const Sprite* sprite : root->All<Sprite>())
                if (sprite->PictureName() == name && sprite->ShownAlpha() > 0) return true;
        return false;
    }
};

class DoubleTapTest : public QuickTapsTest, public testing::WithParamInterface<Place> {
protected:
    // Returns the place of a button on the screen, even if something covers it.
    static Vec2 PlaceBehind(std::string_view name) {
        // The screen's bounds rule out buttons of the same name that lie outside the visible area.
        // The first match in the order of the roots wins.
        const PixelSize size = Display::Size();
        const Rect screen{0, 0, static_cast<float>(size.width), static_cast<float>(size.height)};
        for (const Object* root : ObjectLife::Roots()) {
            for (const Button* button : root->All<Button>()) {
                const bool isWanted = button->Host().Name() == name;
                if (isWanted && screen.Contains(PlaceOf(button->Host()))) return PlaceOf(button->Host());
            }
        }
        // Reports the failure without ending the test, since a function that returns a value can't
        // use ASSERT.
        ADD_FAILURE() << "there is no " << name;
        return {};
    }
};

TEST_P(DoubleTapTest, OnlyTheFirstTapCountsIfItChangesTheScreen) {
    const Place& place = GetParam();
    Follow(place.way, place.screen);
    place.open();
    Wait(3);
    // A text or object that can be touched is preferred. PlaceBehind is the fallback for a button
    // that is covered at this moment.
    const auto found = ScreenText::Find(place.tapped, ScreenText::PlaceFilter::Touchable);
    const Vec2 finger = found.empty() ? PlaceBehind(place.tapped) : found.front();
    // The place is worked out once, so the second tap hits the same point even though the first
    // one may have changed what is there.
    Finger::Tap(finger);
    // This pause is short enough for the second tap to be ignored.
    // ActivatesAFooterButtonRightAfterAGuideCloses taps the same guide with 0.8 seconds between,
    // and there the second tap must count.
    Finger::Wait(0.4f);
    Finger::Tap(finger);
    Wait(3);
    // `stays` can name a text or a picture, so either one will do. The five seconds leave time for
    // a screen that is still loading.
    EXPECT_TRUE(WaitUntil([&] { return Shows(place.stays) || ShowsPicture(place.stays); }, 5))
        << ScreenText::DescribeScreen();
}

// Uses Place::name as the suffix of each test. GoogleTest needs these to be unique and made of
// letters, digits and underscores.
INSTANTIATE_TEST_SUITE_P(Places, DoubleTapTest, testing::ValuesIn(kPlaces),
                         [](const auto& info) { return std::string(info.param.name); });

// On a slow connection, the store's question appears just before the next tap.
class SlowStore : public Sample::Store {
public:
    using Store::Store;
    // Returns at once and leaves the purchase to a coroutine, which runs on a component of an
    // object created for it.
    void Buy(const std::string& id, const std::string& user, Answer<std::string> answer) override {
        Object::Create("SlowLine")->Add<Component>()->Start(BuyLater(id, user, std::move(answer)));
    }

private:
    // Takes its parameters by value: the references that Buy received may be gone when the
    // coroutine resumes after the wait.
    Task<> BuyLater(std::string id, std::string user, Answer<std::string> answer) {
        co_await Seconds{1.5f};
        Store::Buy(id, user, answer);
    }
};

TEST_F(QuickTapsTest, DoesNotBuyAPlanIfTheConfirmationAppearsLate) {
    Follow(
        "tap Point\ntap 18歳以上\ntap 次へ\ntap Background\ntap 月額プラン\ntap 入会 ¥1,100\ntap 660pt\n"
        "see でよろしいですか\n");
    // Replaces the store that Follow has set, so only the purchase below is delayed.
    SetService<Billing>(std::make_unique<SlowStore>(Folder() / "store.json"));
    Wait(2);
    // Found once, before the first tap, because the dialog with this button may be gone by the
    // later taps.
    const Vec2 yes = PlaceOf(*Object::Find("YesButton"));
    // The taps come at 0, 0.6, 1.8 and 2.5 seconds. If the first one starts the purchase at once,
    // the store's question appears at about 1.5, so the tap at 1.8 comes just 0.3 seconds later
    // and must not confirm it.
    for (const float pause : {0.6f, 1.2f, 0.7f, 1.0f}) {
        Finger::Tap(yes);
        Finger::Wait(pause);
    }
    // The store's button is still there, so none of the taps has pressed it.
    EXPECT_TRUE(Shows("購入する"));
}

// The reader knows what will appear, and answers immediately.
class EarlyTapTest : public QuickTapsTest {
protected:
    // Needs the whole text of a label to match, so "購入" doesn't find "購入する". Returns null if no
    // visible label has this text.
    static const Label* Find(std::string_view caption) {
        for (const Object* root : ObjectLife::Roots())
            for (const Label* label : root->All<Label>())
                if (label->Text() == caption && label->ShownAlpha() > 0) return label;
        return nullptr;
    }
    // Waits for the label, then for a pause that stands for the reader's reaction. The label is
    // looked up again after the pause, so one that has moved meanwhile is tapped where it is now.
    static void TapAsItAppears(std::string_view caption, float seconds = 0.6f) {
        ASSERT_TRUE(WaitUntil([&] { return Find(caption); })) << caption;
        Wait(seconds);
        Finger::Tap(PlaceOf(Find(caption)->Host()));
    }
};

TEST_F(EarlyTapTest, BuysPointsAsSoonAsTheButtonsOfTheShopAppear) {
    // Visits the shop once and closes it, which gets the question about the reader's age out of
    // the way. The second visit then leads straight to the purchase buttons.
    Follow("tap Point\ntap 18歳以上\ntap 次へ\ntap Background\ntap CloseButton\n");
    Tap("Point");
    TapAsItAppears("購入");
    // Read before the tap that pays, so any increase comes from this purchase.
    const int before = User().TotalPoint();
    TapAsItAppears("購入する", 1.1f);  // this button takes money, so it has a TapDelay
    EXPECT_TRUE(WaitUntil([before] { return User().TotalPoint() > before; })) << ScreenText::DescribeScreen();
}

// The header and the footer stay while the screen between them changes.
TEST_F(EarlyTapTest, ActivatesAFooterButtonRightAfterTheScreenChanges) {
    Follow("see 今夜のおすすめ\n");
    Wait(1);
    // Mypage appears twice, so it is entered both from the home and from the bookshelf, and the
    // last tap leads back home. The first pair is spelled out to give the list its type.
    for (const auto& [button, scene] : {std::pair("MypageButton", "MyPageScene"),
                                        {"BookshelfButton", "BookshelfScene"},
                                        {"MypageButton", "MyPageScene"},
                                        {"HomeButton", "MainScene"}}) {
        Finger::Tap(PlaceOf(*Object::Find(button)));
        Finger::Wait(0.5f);
        // Compared at once, without waiting any longer: a tap that was ignored leaves the former
        // scene active and fails here.
        EXPECT_EQ(Scenes::Active(), scene);
    }
}

// While the home reloads, something covers the footer for a moment.
TEST_F(EarlyTapTest, ActivatesAFooterButtonRightAfterTheHomeScreenReloads) {
    Follow("tap Button2\nsee CharaTab\n");
    Wait(1);
    Finger::Tap(PlaceOf(*Object::Find("HomeButton")));
    // Both scenes are awaited in this order. Waiting for MainScene alone could succeed at once,
    // before the reload has begun.
    EXPECT_TRUE(Arrives(SceneName::SceneConnectScene));
    EXPECT_TRUE(Arrives(SceneName::MainScene));
    Finger::Wait(0.3f);
    Finger::Tap(PlaceOf(*Object::Find("MypageButton")));
    EXPECT_TRUE(Arrives(SceneName::MyPageScene));
}

TEST_F(EarlyTapTest, ActivatesAButtonNextToACheckboxThatWasJustTapped) {
    // Points on the usual screen of 480 x 854. They are 25 and 40 apart on the two axes, about 47
    // in all, so a filter that goes by closeness to the last tap could mistake the second for a
    // repeat.
    constexpr Vec2 kBox(185, 590), kCornerOfButton(160, 630);
    Follow("tap 本棚\ntap 本棚を見る\ntap 条件絞り込み\nsee クーポン対象\n");
    Wait(2);
    Finger::Tap(kBox);
    Finger::Wait(0.7f);
    // Shows that the first tap has reached the checkbox; otherwise the second one wouldn't follow
    // a tap that did something.
    EXPECT_TRUE(ShowsPicture("btn_check_on"));
    Finger::Tap(kCornerOfButton);
    Wait(1);
    // The text belongs to the filter's window, so it is gone once the button has closed that
    // window.
    EXPECT_FALSE(Shows("クーポン対象"));
}

// The introduction's pages slide in one after another.
TEST_F(EarlyTapTest, OpensTheNextPageOfTheIntroduction) {
    Follow("greet\ntap 次へ\n");
    Wait(2);
    // Both taps go to this one point, as a reader's finger stays in place while the pages change.
    const Vec2 next = ScreenText::Find("次へ", ScreenText::PlaceFilter::Touchable).front();
    for (int i = 0; i < 2; ++i) {
        Finger::Tap(next);
        Finger::Wait(0.6f);
    }
    EXPECT_TRUE(WaitUntil([] { return Shows("一冊に出会う"); }, 2)) << ScreenText::DescribeScreen();
}

TEST_F(EarlyTapTest, CanAnswerTheQuitDialogAsSoonAsItAppears) {
    Follow("see 今夜のおすすめ\n");
    Keyboard::Press(Key::Back);
    TapAsItAppears("いいえ");
    Wait(1);
    EXPECT_FALSE(Shows("アプリを終了しますか"));
}

// The reader has seen the guide close, and taps the footer's button that was behind it.
TEST_F(EarlyTapTest, ActivatesAFooterButtonRightAfterAGuideCloses) {
    Follow(kGuide.way, kGuide.screen);
    Wait(2);
    // Taken while the guide is open. The second tap uses the same point, where the footer's button
    // is by then.
    const Vec2 finger = PlaceOf(*Object::Find(kGuide.tapped));
    Finger::Tap(finger);
    Finger::Wait(0.8f);
    Finger::Tap(finger);
    EXPECT_TRUE(Arrives(SceneName::MainScene)) << Scenes::Active();
}

// The reader taps the story, then immediately opens the menu and taps an entry: first one next to the menu's
// handle, then one further away.
class EarlyMenuTapTest : public EarlyTapTest,
                         public testing::WithParamInterface<std::pair<const char*, const char*>> {};

TEST_P(EarlyMenuTapTest, OpensTheTappedEntry) {
    const auto& [button, opened] = GetParam();
    Follow("tap 高瀬 蓮 本編\ntap 第1話\nread to 鐘\n");
    Wait(2);
    const PixelSize stage = Display::Size();
    // Taps the middle of the stage, away from the handle, as a reader does to go on in the story.
    Finger::Tap(Vec2(stage.width, stage.height) / 2.0f);
    Wait(0.6f);
    Finger::Tap(PlaceOf(*Object::Find("menu_dialog")));
    TapAsItAppears(button);
    // Copies the structured binding into a variable of the lambda's own.
    EXPECT_TRUE(WaitUntil([opened = opened] { return Shows(opened); }, 2)) << ScreenText::DescribeScreen();
}

// The names come from the index, as the captions aren't valid in the name of a test.
INSTANTIATE_TEST_SUITE_P(Buttons, EarlyMenuTapTest,
                         testing::Values(std::pair("設定", "バイブレーション"),
                                         std::pair("履歴", "CloseButton")),
                         [](const auto& info) { return info.index == 0 ? "Options" : "History"; });

// The tutorial shows how many touches are left.
TEST_F(EarlyTapTest, TouchesTheCharacterInTheRoom) {
    Follow("tap VIPルーム\nread\ntap CloseZone\nsee 彼に5回タッチ\n");
    Wait(2);
    const PixelSize room = Display::Size();
    for (const char* asked : {"彼に4回タッチ", "彼に3回タッチ"}) {
        // A touch includes its pause, so that the next one isn't taken for a double tap.
        const auto touch = [&room] {
            Finger::Tap(Vec2(room.width, room.height) / 2.0f);
            Finger::Wait(0.7f);
        };
        // Touches until the count appears, at most 20 times or about 14 seconds. If the last touch
        // of the former round has already led to this count, the loop does nothing.
        for (int i = 0; i < 20 && !Shows(asked); ++i) touch();
        EXPECT_TRUE(Shows(asked)) << ScreenText::DescribeScreen();
        // A single touch has to change the count, so a touch that is ignored fails the next check.
        touch();
        EXPECT_FALSE(Shows(asked)) << ScreenText::DescribeScreen();
    }
}

}  // namespace
