#include "shell/popups/common_popup_manager.h"

#include <gmock/gmock.h>

#include "shell/calls/common_web_request.h"
#include "shell/popups/popup_panel.h"
#include "shell/texts/message.h"
#include "tests/support/screen.h"

namespace {

class PopupTest : public Screen {
protected:
    PopupTest() { Root(); }
};

TEST_F(PopupTest, FirstLook) {
    CommonPopupManager::ShowSmallPopupMessage(
        "これまで読んだ続きへ戻れませんがこの話から読みますか？", {}, 20,
        {Message::Yes, CommonPopupManager::ClosePopup, Message::No, CommonPopupManager::ClosePopup});
    Wait(0.5f);
    Look("question");
    Tap("LeftButton");
    Wait(1.5f);
    EXPECT_EQ(*PopupPanel::popupCount, 0);
    EXPECT_EQ(Object::Find("PopupPanel")->ChildCount(), 2u);
}

}  // namespace
