/*
 * Checks the popup that shows web pages: its layout, the time it appears, its error text, its
 * messages and the addresses it opens. The tests of the popup begin with a page that is already
 * open; those that need another one close it, wait and open their own. Scripts answer later
 * through a callback, so their results are polled with WaitUntil. The tests of addresses just call
 * GetWebViewUrl and open no page.
 */
#include <gmock/gmock.h>

#include "core/net/cairn_config.h"
#include "core/net/encrypt_utility.h"
#include "core/net/tc_app_config.h"
#include "core/storage/session_data.h"
#include "platform/draw/display.h"
#include "platform/web/web_page.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/set_resolution.h"
#include "shell/texts/message.h"
#include "tests/support/open_page.h"

namespace {

using namespace SessionDataKey;
using SessionData::Get;
using testing::ElementsAre;
using testing::Not;

using WebViewPopupTest = OpenPage;

TEST_F(WebViewPopupTest, InLandscapeTheCloseButtonIsNextToThePage) {
    // The first popup was laid out in portrait, so it is closed before the screen turns, and a new
    // one is opened in landscape.
    CommonPopupManager::ClosePopup();
    Wait(2);
    SetResolution::Set(SetResolution::Resolution::LandScape_Left);
    Root()->Get<UIRoot>()->SetDesignSize({800, 450});
    WebPages::Open("/webview/privacy_info.php");
    const auto* page = Object::FindFirst<WebView>();
    ASSERT_TRUE(WaitUntil([page] { return !page->IsLoading(); }, 60));
    Wait(1);
    const Vec2 button = PlaceOf(*Object::Find("ClosePageButton")), middle = PlaceOf(page->Host());
    // The distance from the button's middle to the right and bottom edges of the screen; the
    // smaller one decides.
    const Vec2 room = Vec2(Display::Size().width, Display::Size().height) - button;
    EXPECT_GT(std::min(room.x, room.y), 22) << "the popup doesn't fit on the screen";
    // Half the page's width reaches its edge, so the button's middle must be more than 22 pixels
    // outside the page.
    EXPECT_GT(button.x - middle.x, page->Size().x / 2 + 22);
}

TEST_F(WebViewPopupTest, AppearsWhenItsPageHasLoadedOrAfterThreeSeconds) {
    Wait(1);
    const Object& popup = *Popup("WebViewPopup");
    EXPECT_FLOAT_EQ(popup.Child("Background")->Get<Widget>()->Alpha(), 1);
    CommonPopupManager::ClosePopup();
    Wait(2);

    // Set before the page is opened, so that after one second it can't have loaded and the popup
    // must still be transparent.
    server_->Delay("/webview/privacy_info.php", std::chrono::seconds(2));
    WebPages::Open("/webview/privacy_info.php");
    const Object& late = *Popup("WebViewPopup");
    Wait(1);
    EXPECT_FLOAT_EQ(late.Child("Background")->Get<Widget>()->Alpha(), 0);
    Wait(3);
    EXPECT_FLOAT_EQ(late.Child("ClosePageButton")->Get<Widget>()->Alpha(), 1)
        << "the close button must appear while the page loads";
}

TEST_F(WebViewPopupTest, ADialogOverALoadingPageCanBeAnswered) {
    CommonPopupManager::ClosePopup();
    Wait(2);
    server_->Delay("/webview/privacy_info.php", std::chrono::seconds(2));
    WebPages::Open("/webview/privacy_info.php");
    CommonPopupManager::ShowSmallPopupMessage("アプリを終了しますか？");
    // Long enough for the page to load and its popup to appear under the dialog, which must still
    // take the tap.
    Wait(5);
    TapText("はい");
    EXPECT_EQ(CountPopups(), 1);
}

TEST_F(WebViewPopupTest, AMissingPageShowsAnErrorMessage) {
    for (const char* address : {"", "no address", "pirou://title/1", "/nowhere.html"}) {
        CommonPopupManager::ClosePopup();
        Wait(2);
        Open(address);
        // Shared with the callback, because an answer may arrive when this round of the loop is
        // already over.
        const auto words = std::make_shared<std::string>();
        const Object& loading = *Popup("WebViewPopup")->Child("Loading");
        const auto saysSo = [&] {
            // Asks again at each poll. The answer may come after the comparison below, and a later
            // poll then sees it.
            view_->RunScript("document.body.innerText", [words](const std::string& text) { *words = text; });
            return *words == WebPage::kNoPageText && !loading.IsShown();
        };
        EXPECT_TRUE(WaitUntil(saysSo, kPatience)) << address << ": " << *words;
    }
}

TEST_F(WebViewPopupTest, EmojiAndRareCharactersAreNotSplitAcrossLines) {
    Script("document.body.textContent = '𠮷野家の👩‍💻さん'");
    const auto words = std::make_shared<std::string>();
    EXPECT_TRUE(WaitUntil([&] {
        view_->RunScript("document.body.textContent", [words](const std::string& text) { *words = text; });
        // U+2060 forbids a line break where it stands. It must follow the whole character: both
        // the rare one and the emoji consist of several UTF-16 units, and the emoji even of
        // several joined characters.
        return words->find("𠮷\u2060野") != words->npos && words->find("👩‍💻\u2060さ") != words->npos;
    })) << *words;
}

// The popup is destroyed one frame before the page.
TEST_F(WebViewPopupTest, APageCanSendMessagesWhileItCloses) {
    // Whether a message arrives during the closing depends on timing, so this is repeated.
    for (int i = 0; i < 20; ++i) {
        if (!page_) Open();
        int heard = 0;
        // The handler refers to a local variable, so the view must be gone before the round ends,
        // as checked below.
        view_->message.Add([&heard](const std::string&) { ++heard; });
        Script("setInterval(() => webkit.messageHandlers.app.postMessage('tick'), 5)");
        ASSERT_TRUE(WaitUntil([&heard] { return heard > 0; }, kPatience));
        page_->Close();
        while (page_) Tick();
        ASSERT_TRUE(view_);
        // From here on, just messages sent after the popup's end count.
        heard = 0;
        // Waits without Tick, because the next frame destroys the page.
        const auto end = std::chrono::steady_clock::now() + std::chrono::duration<float>(kPatience);
        while (heard == 0 && std::chrono::steady_clock::now() < end)
            WebEngine::Get()->ProcessEvents(std::chrono::milliseconds(10));
        ASSERT_GT(heard, 0);
        Tick();
        EXPECT_FALSE(view_);
    }
}

class PageAddressTest : public ServerRun {
protected:
    // The address contains the id and token of the account, so there must be one.
    PageAddressTest() { BecomeUser(); }
};

TEST_F(PageAddressTest, ContainsTheReadersIdForTheAppsServer) {
    const std::string own = server_->Address(), code = EncryptUtility::ConstantEncode("雨");
    const std::string url =
        WebViewPopup::GetWebViewUrl("/webview/news_topics.php?topics_type=3&to=a b&tf=" + code + "#end");
    ASSERT_TRUE(url.starts_with(own + "/webview/news_topics.php?")) << url;
    const auto query = StringUtility::ParseQueryString(url.substr(url.find('?')));
    std::vector<std::string> names, values;
    for (const auto& [name, value] : query) {
        names.push_back(name);
        // Numbers and the id are plain text; the other values are decoded once. As tf then reads
        // 雨, a value that was already encoded has not been encoded again.
        values.push_back(
            StringUtility::IsNumeric(value) || name == "kmop_uid" ? value : *EncryptUtility::Decode(value));
    }
    // The address keeps its own parameters in front, and the app's follow in this order.
    EXPECT_THAT(names, ElementsAre("topics_type", "to", "tf", "kmop_uid", "install_token", "platform_id",
                                   "appli_version", "integrate_flag", "screen"));
    EXPECT_EQ(values[0], "3");
    EXPECT_EQ(values[1], "a b");
    EXPECT_EQ(values[2], "雨");
    EXPECT_EQ(values[7], "True");
    EXPECT_EQ(WebViewPopup::GetWebViewUrl(url).substr(0, url.find("install_token")),
              url.substr(0, url.find("install_token")))
        << "parameters must not be added twice";
}

TEST_F(PageAddressTest, ContainsNoReaderIdForOtherServers) {
    Tacet::TcAppConfig::API_DOMAIN = std::string("https://reader.example");
    // Each address resembles the app's server but differs in scheme, port or host. In the one with
    // @, for example, the host is what follows that sign. They must come back unchanged, even with
    // the space in "c d".
    for (const char* url :
         {"http://reader.example/a", "https://reader.example:444/a", "https://reader.example.org/a",
          "https://reader.example@evil.example/a", "https://www.reader.example/a?b=c d", "//evil.example/a",
          "https://evil.example\\@reader.example:1/"})
        EXPECT_EQ(WebViewPopup::GetWebViewUrl(url), url);
    // Case doesn't matter in a scheme or host, and 443 is the usual port of https, so this is the
    // app's own server.
    EXPECT_TRUE(WebViewPopup::GetWebViewUrl("HTTPS://Reader.example:443/a")
                    .starts_with("https://reader.example/a?kmop_uid="));
}

}  // namespace
