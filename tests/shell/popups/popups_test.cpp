/*
 * Opens popups through CommonPopupManager on a simulated screen and checks their stacking, fading,
 * layout and buttons. A footer below the popups serves as the probe for touches: the scene counts
 * as free when a touch at the home button reaches it. Tests alternate between opening or closing
 * and waiting, since the popup count changes at once while transparency, dimming and the removal
 * of closed popups follow over time. The message tests add two buttons whose callbacks record
 * which one acted.
 */
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"

#include <gmock/gmock.h>

#include "platform/files/assets.h"
#include "platform/scene/scenes.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/calls/common_web_request.h"
#include "shell/header/header_footer_panel.h"
#include "shell/popups/popup_panel.h"
#include "tests/support/files.h"
#include "tests/support/screen.h"

namespace {

using namespace CommonPopupManager;
using testing::ElementsAre;
using testing::HasSubstr;

class PopupTest : public Screen {
protected:
    static void SetUpTestSuite() { Assets::AddFolder(SourceFolder() / "tests/shell/assets"); }
    // Puts the footer below the main camera, as part of the scene that popups cover, so that
    // IsFree has a home button to find.
    PopupTest() {
        Layout::Load("Parts/HeaderFooterPanel")
            ->Instantiate(Root()->Child("MainCamera"))
            ->SetName("HeaderFooterPanel");
    }

    // Looks the object up by name on each call, so the result is also right after a scene change
    // has replaced it.
    static const Object& Stack() { return *Object::Find("PopupPanel"); }
    static float AlphaOf(const Object* object) { return ShownAlpha(*object); }
    static float Dimming() { return AlphaOf(Stack().Child("Screen")); }
    // True if the scene below the popups can be touched.
    static bool IsFree() { return Touches::FindArea({240, 30}) == Home().Get<TouchArea>(); }
    static Object& Home() { return *Object::Find("HomeButton"); }
};

TEST_F(PopupTest, PopupsFadeInOneAfterAnother) {
    EXPECT_TRUE(IsFree());
    const Object* first = ShowSmallPopupMessage("first");
    EXPECT_FALSE(IsFree());
    // Long enough for the first popup to appear in full, as nothing has to fade out before it.
    Wait(0.35f);
    EXPECT_FLOAT_EQ(Dimming(), PopupPanel::SCREEN_ALPHA);
    EXPECT_EQ(AlphaOf(first), 1);

    const Object* second = ShowSmallPopupMessage("second");
    Wait(0.35f);
    EXPECT_EQ(AlphaOf(first), 0);
    // The first popup has to vanish before the second one fades in. After 0.35 s the second is
    // thus still faint, and it needs about 0.65 s in all.
    EXPECT_LT(AlphaOf(second), 0.5f);
    Wait(0.3f);
    EXPECT_EQ(AlphaOf(second), 1);

    ClosePopup();
    Wait(0.45f);
    EXPECT_EQ(AlphaOf(first), 1);
    // Two children belong to the stack itself; the other two are the first popup, visible again,
    // and the closed second one.
    EXPECT_EQ(Stack().ChildCount(), 4u);  // including the closed popup, which is still fading out
    ClosePopup();
    Wait(0.45f);
    EXPECT_EQ(Dimming(), 0);
    EXPECT_TRUE(IsFree());
    // The scene is free again before the closed popups are destroyed, so the return to two
    // children needs a further wait.
    Wait(0.9f);
    EXPECT_EQ(Stack().ChildCount(), 2u);
}

TEST_F(PopupTest, LinesOfAMessageAreNotWrapped) {
    // Three line breaks make four lines, the empty one included. A wrapped line would raise the
    // count.
    const std::string text = "ご注意\n\nストーリー追加時にその親密度のストーリーまで\nすべて解放されます";
    EXPECT_EQ(ShowSmallPopupMessage(text, {}, 16)->Child("Label")->Get<Label>()->LineCount(), 4);
}

TEST_F(PopupTest, TheCloseCallbackCanOpenAnotherPopup) {
    ShowSmallPopupMessage("first", [] { ShowSmallPopupMessage("next"); });
    Wait(0.5f);
    ClosePopup();
    // The callback opens its popup within ClosePopup: the count goes down for the first and up for
    // the next, and is 1 with no frame in between.
    EXPECT_EQ(*PopupPanel::popupCount, 1);
    Wait(1.5f);
    EXPECT_TRUE(Sees("next"));
    EXPECT_FLOAT_EQ(Dimming(), PopupPanel::SCREEN_ALPHA);
}

// The second popup opens when the first one closes, at the same place.
TEST_F(PopupTest, TapsAtTheSamePlaceCloseTwoSuccessivePopups) {
    const Object* first = ShowSmallPopupMessage("first", [] { ShowSmallPopupMessage("second"); });
    Wait(1);
    // Kept as a point and not as an object, because the first popup is gone by the later taps.
    const Vec2 finger = PlaceOf(*first->Child("Buttons/CenterButton"));
    // Two taps would do if each hit a button that is ready. The other two allow for taps that fall
    // into a fade.
    for (int i = 0; i < 4; ++i) {
        Tap(finger);
        Wait(0.7f);
    }
    EXPECT_TRUE(IsFree());
}

TEST_F(PopupTest, TheSceneStaysBlurredBetweenTwoPopups) {
    const auto blur = [] { return Object::Find("MainCamera")->Get<Camera>()->Blur(); };
    // Seconds, and whether ExpectPopup is called.
    const std::pair<float, bool> pauses[] = {{0.05f, false}, {0.5f, true}};
    for (const auto& [pause, isExpected] : pauses) {
        ShowSmallPopupMessage("first");
        Wait(0.5f);
        ClosePopup();
        Tick();
        if (isExpected) ExpectPopup(pause);
        Wait(pause);
        EXPECT_GT(blur(), 0) << pause;
        EXPECT_FLOAT_EQ(Dimming(), PopupPanel::SCREEN_ALPHA) << pause;
        ShowSmallPopupMessage("next");
        Wait(1);
        EXPECT_GT(blur(), 0) << pause;
        ClosePopup();
        // Lets blur and dimming run out, which shows that ExpectPopup doesn't hold them for good
        // and gives the next pass a clear start.
        Wait(2);
        EXPECT_EQ(blur(), 0);
        EXPECT_EQ(Dimming(), 0);
    }
}

TEST_F(PopupTest, ClosingDoesNothingIfNoPopupIsOpen) {
    ClosePopup();
    // Time for any fade to run, so that a count below zero or a screen left blocked by the
    // needless call would show.
    Wait(1);
    EXPECT_TRUE(IsFree());
    EXPECT_EQ(*PopupPanel::popupCount, 0);
}

TEST_F(PopupTest, OpeningTwentyPopupsWarnsTheReader) {
    // The warning takes the twentieth place instead of the message "20". Closing it leaves 19
    // popups with "19" on top, and the next attempt brings the warning back.
    for (int i = 1; i <= 20; ++i) ShowSmallPopupMessage(std::to_string(i));
    EXPECT_EQ(*PopupPanel::popupCount, 20);
    ASSERT_TRUE(Sees("ポップアップが規定の枚数"));
    TapText("閉じる");
    EXPECT_EQ(*PopupPanel::popupCount, 19);
    EXPECT_TRUE(Sees("19"));
    ShowSmallPopupMessage("20");
    EXPECT_TRUE(Sees("ポップアップが規定の枚数"));
    TapText("閉じる");

    // Each closing uncovers the popup opened just before it, so the messages come back in the
    // order 19, 18, down to 1.
    for (int i = 19; i > 0; --i) {
        ASSERT_TRUE(Sees(std::to_string(i)));
        TapText("はい");
    }
    Wait(1.5f);
    EXPECT_TRUE(IsFree());
    EXPECT_EQ(Stack().ChildCount(), 2u);
}

TEST_F(PopupTest, ALayoutWithoutAWidgetIsRejected) {
    // This layout has no widget at its root, which a popup needs. It must be refused before it is
    // counted or blocks the scene.
    ShowPopup("Parts/LoadingPanel");
    EXPECT_THAT(TakeWarnings(), ElementsAre("ポップアップにはUIWidgetを付けて下さい"));
    EXPECT_EQ(*PopupPanel::popupCount, 0);
    EXPECT_TRUE(IsFree());
}

TEST_F(PopupTest, APopupThatFailsToLoadLeavesTheScreenUsable) {
    // The load fails inside the close callback, while "first" is still being closed. The error
    // must end as a warning, and the closing must still finish, or the scene would stay blocked.
    ShowSmallPopupMessage("first", [] { ShowPopup("Popup/Unknown"); });
    Wait(0.5f);
    ClosePopup();
    Wait(1.5f);
    EXPECT_THAT(TakeWarnings(), ElementsAre(HasSubstr("out_of_range")));
    EXPECT_EQ(*PopupPanel::popupCount, 0);
    EXPECT_TRUE(IsFree());
}

TEST_F(PopupTest, PopupsDoNotStayOpenInTheNextScene) {
    ShowSmallPopupMessage("old");
    Scenes::Load("SceneConnectScene");
    // The new scene needs frames to replace the old one before a popup can open in it.
    Tick(2);
    ShowSmallPopupMessage("new");
    EXPECT_EQ(*PopupPanel::popupCount, 1);
    // The two fixed children and the new popup; "old" must be neither in the stack nor in the
    // count.
    EXPECT_EQ(Stack().ChildCount(), 3u);
}

TEST_F(PopupTest, TheLayoutDecidesTheFrameSizeAndCloseButtonPosition) {
    using PopupLayoutManager::LAYOUT_TYPE;
    using PopupLayoutManager::SIZE_TYPE;
    const struct {
        const char* picture;
        LAYOUT_TYPE layout;
        SIZE_TYPE size;
        Vec2 frame;
        // Measured from the middle of the frame. In the first four cases the button lies 30 below
        // the lower edge, as in -(740 / 2 + 30) = -400, but for horizontalLarge only 15, as in
        // -(400 / 2 + 15) = -215.
        float closeY;
    } cases[] = {
        {"header_a", LAYOUT_TYPE::headerA, SIZE_TYPE::verticalLarge, {460, 740}, -400},
        {"header_b", LAYOUT_TYPE::headerB, SIZE_TYPE::verticalSmall, {420, 540}, -300},
        {"simple_a", LAYOUT_TYPE::simpleA, SIZE_TYPE::verticalSquare, {380, 300}, -180},
        {"simple_b", LAYOUT_TYPE::simpleB, SIZE_TYPE::horizontalSquare, {460, 400}, -230},
        {"horizontal", LAYOUT_TYPE::headerA, SIZE_TYPE::horizontalLarge, {570, 400}, -215},
    };
    for (const auto& [picture, layout, size, frame, closeY] : cases) {
        const Object* popup = ShowPopup("Popup/Blank", {}, layout, size);
        EXPECT_EQ(popup->Child("Template/Background")->Get<Widget>()->Size(), frame) << picture;
        EXPECT_EQ(popup->Child("Template/Close")->Position().y, closeY) << picture;
        // Taps the button itself instead of calling ClosePopup, so a button that is drawn in the
        // right place but can't be reached also fails.
        Tap(*popup->Child("Template/Close/CloseButton"));
        Wait(1.5f);
        EXPECT_EQ(*PopupPanel::popupCount, 0) << picture;
    }
}

class MessagePopupTest : public PopupTest {
protected:
    // The callbacks hold the fixture's this pointer, so a popup with these buttons must not call
    // them after the fixture is gone.
    MessagePopup::Format Buttons() {
        return {"はい", [this] { taps_.emplace_back("left"); }, "いいえ",
                [this] { taps_.emplace_back("right"); }};
    }
    std::vector<std::string> taps_;
};

TEST_F(MessagePopupTest, HasAButtonThatClosesIt) {
    ShowPopupMessage("お知らせ", [this] { taps_.emplace_back("closed"); });
    TapText("はい");
    // Checked without a wait: the callback runs during the tap and not after the fade.
    EXPECT_THAT(taps_, ElementsAre("closed"));
}

TEST_F(MessagePopupTest, OnlyTheFirstTappedButtonActs) {
    ShowSmallPopupMessage("これまで読んだ続きへ戻れませんがこの話から読みますか？", {}, 20, Buttons(), true,
                          true, "[0e1438]", true);
    ASSERT_TRUE(Sees("今だけおトク!"));
    EXPECT_FALSE(Sees("140%", 0));
    TapText("いいえ");
    TapText("はい");
    // The first tap uses up both buttons, so the second one adds nothing. Neither closes the
    // popup, which is why the count is still 1 until CloseButton is tapped.
    EXPECT_THAT(taps_, ElementsAre("right"));
    EXPECT_EQ(*PopupPanel::popupCount, 1);
    Tap("CloseButton");
    EXPECT_EQ(*PopupPanel::popupCount, 0);
}

TEST_F(MessagePopupTest, ScrollsATextThatDoesNotFit) {
    std::string text = "一行";
    // Makes 61 lines, too many for the frame, so the text moves into the scroll view named
    // LongMessage.
    for (int i = 0; i < 60; ++i) text += "\n次の行";
    const Object* popup = ShowSmallPopupMessage(text, {}, 20, Buttons(), true, false, "[0e1438]", true);
    ASSERT_TRUE(Sees("次の行"));
    const auto* list = popup->Child("LongMessage")->Get<ScrollView>();
    Drag(PlaceOf(list->Host()), {0, 200});
    EXPECT_GT(list->Offset(), 0) << "the text must scroll";
    // The buttons must still work after the drag, so they may not scroll away with the text.
    TapText("はい");
    EXPECT_THAT(taps_, ElementsAre("left"));
    // Heights count from the lower edge of the screen, where the footer is, so a small or negative
    // value means that the button is cut off.
    EXPECT_GT(PlaceOf(*popup->Child("CloseButton")).y, 22) << "the popup doesn't fit on the screen";
}

TEST_F(MessagePopupTest, FitsALandscapeScreen) {
    // Window and design size have the same ratio, 960 / 800 = 540 / 450 = 1.2. Both must be set
    // before the popup opens, as it is fitted to the screen at that time.
    Window::OpenInMemory({960, 540});
    Root()->Get<UIRoot>()->SetDesignSize({800, 450});
    // Ten lines, six of them empty, make the message tall for a design height of 450. The tap
    // below succeeds only if the button is still within reach.
    ShowSmallPopupMessage(
        "通信に失敗しました(500)"
        "\n\n通信状況を確認して下さい。\n改善されない場合は、端末の再起動をお試し下さい。\n\n\n\n\n\n終わり",
        {}, 20, Buttons());
    ASSERT_TRUE(Sees("通信状況"));
    TapText("はい");
    EXPECT_THAT(taps_, ElementsAre("left"));
}

TEST_F(MessagePopupTest, ShowsItsWholeTextAboveTheCloseButtonInLandscape) {
    Window::OpenInMemory({960, 540});
    Root()->Get<UIRoot>()->SetDesignSize({800, 450});
    const std::string text =
        "ハートが足りません\nハートを追加しますか？\n\n必要なハート：♥  6コ\n現在のハート：♥  0コ";
    const Object* popup = ShowSmallPopupMessage(text, {}, 20, Buttons(), true, false, "", true);
    // Four lines of text and an empty one. Fitting the popup to the low screen must not wrap any
    // of them.
    EXPECT_EQ(popup->Child("Label")->Get<Label>()->LineCount(), 5);
    EXPECT_GT(PlaceOf(*popup->Child("CloseButton")).y, 22);
}

TEST_F(PopupTest, APopupAndItsCloseButtonFitOnALandscapeScreen) {
    Window::OpenInMemory({960, 540});
    Root()->Get<UIRoot>()->SetDesignSize({800, 450});
    for (const char* layout : {"Popup/TallPopup", "Popup/SquarePopup"}) {
        // Read straight after opening, so the popup must have its final size before the first
        // frame.
        const float close = PlaceOf(*ShowPopup(layout)->Child("CloseButton")).y;
        EXPECT_GT(close, 20) << layout;
        // The upper limit guards against the easy way out: a popup shrunk too far would also keep
        // its button on the screen.
        EXPECT_LT(close, 60) << layout << " is smaller than necessary";
    }
}

TEST_F(PopupTest, TheUpdateMessageReopensAfterEachTap) {
    ShowPopup(CairnConfig::POPUP_UPDATE_MESSAGE);
    for (int i = 0; i < 3; ++i) {
        ASSERT_TRUE(Sees("新しいバージョン"));
        TapText("OK");
    }
    // The first popup and one more for each of the three taps: OK opens the message again without
    // lowering the count, so the reader can't get past it.
    EXPECT_EQ(*PopupPanel::popupCount, 4);
}

TEST_F(PopupTest, TheLoadingPanelIsAbovePopups) {
    LoadingPanel& loading = *CommonWebRequest::GetLoadingPanel();
    loading.Visible(LoadingPanel::DEFAULT_PANEL_DEPTH, "読み込み中");
    EXPECT_EQ(loading.Host().Layer(), "UI");
    EXPECT_EQ(loading.Get<Panel>()->Depth(), 501);
    Tick();
    // The panel blocks touches from the first frame, although its icon is still transparent.
    EXPECT_FALSE(IsFree());
    const Widget& icon = *loading.Host().Child("Icon")->Get<Widget>();
    EXPECT_EQ(icon.ShownAlpha(), 0) << "the panel must stay hidden during short calls";
    Wait(1);
    EXPECT_EQ(icon.ShownAlpha(), 1);

    ShowSmallPopupMessage("text");
    // With a popup open, the same panel must move to the popups' layer and a greater depth, or it
    // would lie behind them.
    loading.Visible();
    EXPECT_EQ(loading.Host().Layer(), "Popup");
    EXPECT_EQ(loading.Get<Panel>()->Depth(), 700);
    loading.Invisibul();
    EXPECT_FALSE(loading.Host().IsShown());
}

}  // namespace
