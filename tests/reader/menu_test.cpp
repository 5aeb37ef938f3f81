/*
 * Tests the reader's menu by opening it, tapping its buttons or dragging it, and then checking the
 * menu, the reading speed or the window that opens. Open calls ShowSoon directly, because the
 * handle does nothing while no story is loaded. The waits matter, since showing and hiding take
 * time.
 */
#include "reader/menu/menu_dialog.h"

#include <gmock/gmock.h>

#include "reader/dialog/finish_dialog.h"
#include "reader/options/option_dialog.h"
#include "story/engine/views/history_dialog.h"
#include "tests/reader/play_screen.h"

namespace {

using namespace ScriptEngine;

class MenuTest : public PlayScreen {
protected:
    MenuTest() { Wait(0.6f); }
    void Open() {
        menu_->ShowSoon();
        Wait(0.1f);
    }

    // Initialised after the PlayScreen base is constructed, so the menu is looked up once the
    // screen has been set up.
    NMenuDialog* menu_ = NMenuDialog::Singleton();
};

TEST_F(MenuTest, OpensAndClosesByItsHandle) {
    EXPECT_TRUE(menu_->CheckHidden());
    Tap("Handle");  // ignored, because no story is loaded
    Wait(0.6f);
    EXPECT_TRUE(menu_->CheckHidden());
    Open();
    EXPECT_TRUE(menu_->CheckShown());
    Tap("Handle");
    Wait(0.3f);
    EXPECT_FALSE(menu_->CheckHidden());
    Wait(0.3f);
    EXPECT_TRUE(menu_->CheckHidden());
}

TEST_F(MenuTest, AFlickClosesTheMenu) {
    Open();
    menu_->OnDrag({30, 0});
    EXPECT_TRUE(menu_->IsActive());
    // 30 is still too short for a flick and 31 is enough; the menu is then gone at once, without a
    // wait.
    menu_->OnDrag({31, 0});
    EXPECT_FALSE(menu_->IsActive());
}

TEST_F(MenuTest, ChangesTheReadingSpeed) {
    const std::pair<const char*, TextSpeed> cases[] = {{"AutoButton", TextSpeed::AUTO_LOW},
                                                       {"SkipButton", TextSpeed::SKIP},
                                                       {"BackButton", TextSpeed::MANUAL_LOW}};
    for (const auto& [button, speed] : cases) {
        // Resets the speed, so that no result is left over from the round before: otherwise
        // BackButton would still find SKIP.
        handler_->OnReceiveTextProgress(std::make_shared<TextProgress>());
        Open();
        Tap(button);
        EXPECT_EQ(Speed(), speed) << button;  // BackButton changes nothing here, as there is no previous text
        Wait(0.1f);
        EXPECT_TRUE(menu_->CheckHidden());
    }
}

TEST_F(MenuTest, OpensTheHistoryOptionsAndExitDialogs) {
    const struct {
        const char* button;
        const Object* window;
        const char* close;
    } cases[] = {{"HistoryButton", NHistoryDialog::Singleton()->WidgetObject.Get(), "Card/CloseButton"},
                 {"OptionButton", NOptionDialog::Singleton()->DialogObject.Get(), "Card/CloseButton"},
                 {"FinishButton", &NFinishDialog::Singleton()->Host(), "Card/CancelButton"}};
    // The window pointers are taken once, before anything is opened, so the windows must exist
    // while they are hidden.
    for (const auto& [button, window, close] : cases) {
        Open();
        EXPECT_FALSE(window->IsActive()) << button;
        Tap(button);
        EXPECT_TRUE(window->IsActive()) << button;
        Tap(*window->Child(close));
        EXPECT_FALSE(window->IsActive()) << button;
    }
}

TEST_F(MenuTest, MostButtonsAreDisabledDuringAQuestion) {
    Open();
    menu_->SetSelectionMode(true);
    Tap("SkipButton");
    EXPECT_EQ(Speed(), TextSpeed::MANUAL_LOW);
    menu_->SetSelectionMode(false);
    // The same tap works now without opening the menu again, which shows that the first one was
    // ignored because of the mode.
    Tap("SkipButton");
    EXPECT_EQ(Speed(), TextSpeed::SKIP);
}

}  // namespace
