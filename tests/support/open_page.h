// For tests with a page of our own server, open in a web view.
#pragma once

#include "platform/at_start.h"
#include "shell/popups/popup_panel.h"
#include "shell/web/web_pages.h"
#include "shell/web/web_view_popup.h"
#include "tests/support/server_screen.h"

class OpenPage : public ServerScreen {
protected:
    static constexpr float kPatience = 60;  // seconds; the first page has to start other processes

    OpenPage() {
        AtStart::Run();
        BecomeUser();
        Open();
    }

    void Open() {
        Open("/webview/privacy_info.php");
        EXPECT_TRUE(WaitUntil([&] { return page_->IsOurs() && !view_->IsLoading(); }, kPatience));
    }
    void Open(const char* address) {
        WebPages::Open(address);
        for (const Object* root : ObjectLife::Roots()) {
            if (!view_) view_ = root->First<WebView>();
        }
        page_ = Popup("WebViewPopup")->Get<WebViewPopup>();
    }

    void Script(const std::string& script) {
        view_->RunScript(script, [](const std::string&) {});
    }
    static int CountPopups() { return *PopupPanel::popupCount; }

    Ref<WebView> view_;
    Ref<WebViewPopup> page_;
};
