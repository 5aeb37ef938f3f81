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
#include "shell/web/page_screens.h"
#include "tests/shell/web/open_page.h"
#include "tests/support/browser.h"

namespace {

using namespace SessionDataKey;
using SessionData::Get;
using testing::ElementsAre;
using testing::Not;

class PageCommandTest : public OpenPage {
protected:
    void Send(const std::string& command) { page_->callbackAction(command); }
};

TEST_F(PageCommandTest, OpensScreensOverThePage) {
    std::vector<std::string> opened;
    const auto note = [&](auto... values) {
        opened.push_back(fmt::format("{}", fmt::join(std::vector<int>{values...}, " ")));
    };
    pageScreens->StoryDetail = [&](int story, const std::string& route) {
        note(story);
        EXPECT_THAT(route, testing::StartsWith("WEBVIEW="));
    };
    pageScreens->CouponDetail = note;
    pageScreens->Shop = note;
    for (const char* command :
         {"DetailPopup&gstory_id=101&buy_route=7", "CouponPopup&get_item_id=3&coupon_type_id=5",
          "CouponPopup&get_item_id=3&coupon_type_id=7", "ShopPopup&tab=limit_ticket", "ShopPopup&tab=heart",
          "ShopPopup&tab=history",
          // What isn't whole, is said twice or isn't known does nothing.
          "DetailPopup", "DetailPopup&gstory_id=1&gstory_id=2", "DetailPopup&gstory_id=1x",
          "detailPopup&gstory_id=1", ""})
        Send(command);
    EXPECT_THAT(opened, ElementsAre("101", "3 5", "3 7", "3", "2", "1"));
    EXPECT_EQ(Get<int>(TAPLOG_BUY_ROUTE), 7);
    EXPECT_EQ(Popups(), 1) << "the page stays open";
}

TEST_F(PageCommandTest, ALostListIsLoadedFirst) {
    std::vector<std::string> steps;
    bool isLoaded = false;
    pageScreens->SeeMore = [&](E_HomeLayoutType type, int layout, int popup) {
        steps.push_back(fmt::format("show {} {} {}", fmt::underlying(type), layout, popup));
        return isLoaded;
    };
    pageScreens->LoadSeeMore = [&](const Json::Object& fields) -> Task<> {
        steps.push_back(serialize(Json::Value(fields)));
        isLoaded = true;
        co_return;
    };
    Send("SeemorePopup&layout_id=4&layout_type=2");
    EXPECT_THAT(steps,
                ElementsAre("show 2 4 0", R"({"layout_id":4,"layout_type":2,"popup_id":0})", "show 2 4 0"));
}

TEST_F(PageCommandTest, ClosesItsOwnPopupAndOnlyOnce) {
    CommonPopupManager::ShowSmallPopupMessage("above");
    Send("ClosePopup");
    Send("ClosePopup");
    EXPECT_EQ(Popups(), 1);
    EXPECT_TRUE(Sees("above"));
}

TEST_F(PageCommandTest, OnlyAddressesOfTheWebLeaveTheApp) {
    Browser::Install();
    Send("ExternalLink&url=file:///etc/passwd");
    EXPECT_EQ(Popups(), 1);
    for (const char* answer : {Message::No, Message::Yes}) {
        Send("ExternalLink&url=https://example.com/?a=1&b=2&a=3&logText=shop");
        ASSERT_TRUE(Sees(Message::ExternalBrowserMessage));
        TapText(answer);
        Wait(1);
        EXPECT_EQ(Popups(), 1);
    }
    EXPECT_THAT(*Browser::pages, ElementsAre("https://example.com/?a=1&b=2&a=3&logText=shop"));
}

class OpenPageTest : public OpenPage {
protected:
    void RunToEnd(const std::string& script) {
        Script(script);
        EXPECT_TRUE(WaitUntil([] { return Popups() == 0; }, kPatience));
    }
};

TEST_F(OpenPageTest, OnItsSideAScreenHasTheButtonBesideThePage) {
    CommonPopupManager::ClosePopup();
    Wait(2);
    SetResolution::Set(SetResolution::Resolution::LandScape_Left);
    Root()->Get<UIRoot>()->SetDesignSize({800, 450});
    WebPages::Open("/webview/privacy_info.php");
    const auto* page = Object::FindFirst<WebView>();
    ASSERT_TRUE(WaitUntil([page] { return !page->IsLoading(); }, 60));
    Wait(1);
    const Vec2 button = PlaceOf(*Object::Find("ClosePageButton")), middle = PlaceOf(page->Host());
    const Vec2 room = Vec2(Display::Size().width, Display::Size().height) - button;
    EXPECT_GT(std::min(room.x, room.y), 22) << "all of it is on the screen";
    EXPECT_GT(button.x - middle.x, page->Size().x / 2 + 22);
}

TEST_F(OpenPageTest, ASheetComesWithItsPage) {
    Wait(1);
    const Object& popup = *Popup("WebViewPopup");
    EXPECT_FLOAT_EQ(popup.Child("Background")->Get<Widget>()->Alpha(), 1);
    CommonPopupManager::ClosePopup();
    Wait(2);

    server_->Delay("/webview/privacy_info.php", std::chrono::seconds(2));
    WebPages::Open("/webview/privacy_info.php");
    const Object& late = *Popup("WebViewPopup");
    Wait(1);
    EXPECT_FLOAT_EQ(late.Child("Background")->Get<Widget>()->Alpha(), 0);
    Wait(3);
    EXPECT_FLOAT_EQ(late.Child("ClosePageButton")->Get<Widget>()->Alpha(), 1) << "who waits can close it";
}

TEST_F(OpenPageTest, AQuestionOverAPageThatIsStillComingCanBeAnswered) {
    CommonPopupManager::ClosePopup();
    Wait(2);
    server_->Delay("/webview/privacy_info.php", std::chrono::seconds(2));
    WebPages::Open("/webview/privacy_info.php");
    CommonPopupManager::ShowSmallPopupMessage("アプリを終了しますか？");
    Wait(5);
    TapText("はい");
    EXPECT_EQ(Popups(), 1);
}

// Its popup is gone a frame before the page itself.
TEST_F(OpenPageTest, APageMayGoOnTalkingWhenItIsClosed) {
    for (int i = 0; i < 20; ++i) {
        if (!page_) Open();
        int heard = 0;
        view_->message.Add([&heard](const std::string&) { ++heard; });
        Script("setInterval(() => webkit.messageHandlers.app.postMessage('tick'), 5)");
        ASSERT_TRUE(WaitUntil([&heard] { return heard > 0; }, kPatience));
        page_->Close();
        while (page_) Tick();
        ASSERT_TRUE(view_);
        heard = 0;
        const auto end = std::chrono::steady_clock::now() + std::chrono::duration<float>(kPatience);
        while (heard == 0 && std::chrono::steady_clock::now() < end)  // a frame would end the page
            WebEngine::Find()->Turn(std::chrono::milliseconds(10));
        ASSERT_GT(heard, 0);
        Tick();
        EXPECT_FALSE(view_);
    }
}

TEST_F(OpenPageTest, AFormOfOursGivesAnAddress) {
    const auto address = page_->address;
    RunToEnd("ask('FinishInput&last_name=雨の夜&num=2')");
    ASSERT_TRUE(address.Get());
    EXPECT_EQ(address.Get()->at("last_name"), "雨の夜");
    EXPECT_TRUE(address.Get()->at("address3").is_null());
    EXPECT_EQ(address.Get()->at("num"), 2);
}

class PageAddressTest : public ServerRun {
protected:
    PageAddressTest() { BecomeUser(); }
};

TEST_F(PageAddressTest, OurOwnServerLearnsWhoReads) {
    const std::string own = server_->Address(), code = EncryptUtility::ConstantEncode("雨");
    const std::string url =
        WebViewPopup::GetWebViewUrl("/webview/news_topics.php?topics_type=3&to=a b&tf=" + code + "#end");
    ASSERT_TRUE(url.starts_with(own + "/webview/news_topics.php?")) << url;
    const auto query = StringUtility::ParseQueryString(url.substr(url.find('?')));
    std::vector<std::string> names, values;
    for (const auto& [name, value] : query) {
        names.push_back(name);
        values.push_back(
            StringUtility::IsNumeric(value) || name == "kmop_uid" ? value : *EncryptUtility::Decode(value));
    }
    EXPECT_THAT(names, ElementsAre("topics_type", "to", "tf", "kmop_uid", "install_token", "platform_id",
                                   "appli_version", "integrate_flag", "screen"));
    EXPECT_EQ(values[0], "3");
    EXPECT_EQ(values[1], "a b");
    EXPECT_EQ(values[2], "雨");
    EXPECT_EQ(values[7], "True");
    EXPECT_EQ(WebViewPopup::GetWebViewUrl(url).substr(0, url.find("install_token")),
              url.substr(0, url.find("install_token")))
        << "a page that opens again says nothing twice";
}

TEST_F(PageAddressTest, OtherServersDontLearnWhoReads) {
    Tacet::TcAppConfig::API_DOMAIN = std::string("https://reader.example");
    for (const char* url :
         {"http://reader.example/a", "https://reader.example:444/a", "https://reader.example.org/a",
          "https://reader.example@evil.example/a", "https://www.reader.example/a?b=c d", "//evil.example/a",
          "https://evil.example\\@reader.example:1/"})
        EXPECT_EQ(WebViewPopup::GetWebViewUrl(url), url);
    EXPECT_TRUE(WebViewPopup::GetWebViewUrl("HTTPS://Reader.example:443/a")
                    .starts_with("https://reader.example/a?kmop_uid="));
}

}  // namespace
