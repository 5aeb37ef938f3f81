/*
 * Sends text commands to a page that is open as the sole popup and checks what the app does in
 * response: popups opened, scenes reached, session values stored, input handed back or a browser
 * called. A command is a name followed by key=value pairs joined with "&". The popup count is the
 * main evidence: 1 is the page alone, 2 is the page with something above it, and 0 means the page
 * has closed. Results that arrive later are polled for, while the others are checked right after
 * sending.
 */
#include <gmock/gmock.h>

#include "core/net/api_paths.h"
#include "core/storage/session_data.h"
#include "sample/server/http/wire.h"
#include "shared/home/home_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "shop/popup/shop_popup.h"
#include "tests/support/browser.h"
#include "tests/support/open_page.h"

namespace {

using testing::ElementsAre;

class PageCommandTest : public OpenPage {
protected:
    PageCommandTest() { FetchCatalogueAndReader(); }

    void Send(const std::string& command) { page_->callbackAction(command); }
    // Whether the command opens this popup on top of the page. Closes it again.
    bool Opens(const std::string& command, const char* popup) {
        Send(command);
        // The result is saved before the cleanup below, which removes whatever lies above the page
        // so that the next command starts from a count of 1 again.
        const bool isOpen = CountPopups() == 2 && Popup(popup);
        while (CountPopups() > 1) CommonPopupManager::ClosePopup();
        Wait(2);
        return isOpen;
    }
};

TEST_F(PageCommandTest, OpensPopupsOverThePage) {
    // The two coupon rows differ only in coupon_type_id: 5 gives the detailed popup and 7 the
    // small one.
    constexpr std::pair<const char*, const char*> kOpened[] = {
        {"DetailPopup&gstory_id=101&buy_route=7", "StoryDetailPopup"},
        {"CouponPopup&get_item_id=3&coupon_type_id=5", "CouponDetailPopup"},
        {"CouponPopup&get_item_id=3&coupon_type_id=7", "SmallCouponPopup"},
        {"SeemoreBundlePopup&layout_id=1", "SeeMorePopup"},
        {"CampaignListPopup&title_id=1", "CampaignPopup"},
        {"ShopSubscribePopup", "ShopSubscriptionPopup"},
    };
    for (const auto& [command, popup] : kOpened) EXPECT_TRUE(Opens(command, popup)) << command;
    // Only the first row carries buy_route, so its 7 has to outlast the popups opened after it.
    EXPECT_EQ(SessionData::Get(SessionDataKey::TAPLOG_BUY_ROUTE), 7);
    EXPECT_TRUE(SessionData::Get(SessionDataKey::EVENT_LOG_STORY_DETAL_ROUTE).starts_with("WEBVIEW="));
    using enum Shop::TAB;
    constexpr std::pair<const char*, Shop::TAB> kTabs[] = {
        {"limit_ticket", UNLIMITED_TICKET}, {"heart", HEART}, {"history", POINT}};
    for (const auto& [tab, opened] : kTabs) {
        EXPECT_TRUE(Opens(fmt::format("ShopPopup&tab={}", tab), "ShopPopup"));
        EXPECT_EQ(SessionData::Get(SessionDataKey::SHOP_POPUP_TAB), opened) << tab;
    }
}

TEST_F(PageCommandTest, MalformedCommandsAreIgnored) {
    // In order: no id, the same key twice, a number with a trailing letter, a wrong capital in the
    // name, and an empty command.
    for (const char* command : {"DetailPopup", "DetailPopup&gstory_id=1&gstory_id=2",
                                "DetailPopup&gstory_id=1x", "detailPopup&gstory_id=1", ""}) {
        Send(command);
        EXPECT_EQ(CountPopups(), 1) << command;
    }
}

TEST_F(PageCommandTest, LoadsTheStoriesOfAHomeScreenBlockBeforeShowingThem) {
    server_->SetFault(CairnConfig::API_GET_SEEMORE_INFO, 200,
                      Sample::Wire::Success({{"m_home_layout_banner", {{{"hlid", 4}, {"gsid", 101}}}}}));
    Send("SeemorePopup&layout_id=4&layout_type=2");
    // Nothing may open until the answer has arrived, so this check must directly follow the
    // command.
    EXPECT_EQ(CountPopups(), 1);
    EXPECT_TRUE(WaitUntil([] { return Popup("SeeMorePopup") != nullptr; }));
    const Json::Object asked = LastCall(CairnConfig::API_GET_SEEMORE_INFO);
    EXPECT_EQ(asked.at("layout_id"), 4);
    EXPECT_EQ(asked.at("layout_type"), 2);
}

TEST_F(PageCommandTest, OpensABookshelfTabByItsName) {
    Send("SceneMove&scene_name=BookshelfScene&tab_id=New");
    ASSERT_TRUE(Arrives(SceneName::BookshelfScene));
    EXPECT_TRUE(WaitUntil([] { return Object::Find("ListPanel")->Child("New")->IsShown(); }));
}

// The vote is in the data of the home screen, which isn't loaded yet if a link has opened the app.
TEST_F(PageCommandTest, OpensAVoteEvenIfTheDataOfTheHomeScreenHasNotLoaded) {
    Send("SceneMove&scene_name=VoteOfficeScene");
    EXPECT_EQ(CountPopups(), 0);
    ASSERT_TRUE(Arrives(SceneName::VoteOfficeScene));
    EXPECT_TRUE(HomeData().mHomeLayoutDao);
    // Only the vote is dropped; the home layout stays. The page is then opened again because the
    // first move closed it.
    EditHomeData().mVoteEventDto.reset();
    Open();
    Send("SceneMove&scene_name=VoteRankingScene");
    EXPECT_TRUE(Arrives(SceneName::VoteRankingScene));
}

TEST_F(PageCommandTest, APageClosesOnlyItsOwnPopup) {
    CommonPopupManager::ShowSmallPopupMessage("above");
    Send("ClosePopup");
    // The first command closes the page beneath the message. The second finds its page gone and
    // must leave the message alone.
    Send("ClosePopup");
    EXPECT_EQ(CountPopups(), 1);
    EXPECT_TRUE(Sees("above"));
}

TEST_F(PageCommandTest, APostalAddressEnteredOnAPageIsReturnedToTheApp) {
    // Taken before the script runs, since FinishInput closes the page and the result is read
    // afterwards.
    const auto address = page_->postalAddress;
    Script("ask('FinishInput&last_name=雨の夜&num=2')");
    EXPECT_TRUE(WaitUntil([] { return CountPopups() == 0; }, kPatience));
    ASSERT_TRUE(address.Get());
    EXPECT_EQ(address.Get()->at("last_name"), "雨の夜");
    // A field the page didn't send is still present, as null.
    EXPECT_TRUE(address.Get()->at("address3").is_null());
    EXPECT_EQ(address.Get()->at("num"), 2);
}

TEST_F(PageCommandTest, OnlyWebAddressesOpenInTheBrowser) {
    Browser::Install();
    Send("ExternalLink&url=file:///etc/passwd");
    ASSERT_TRUE(Sees("このページは表示できません。"));
    TapText("はい");
    Wait(1);
    for (const char* answer : {Message::No, Message::Yes}) {
        // Everything after "url=" belongs to the address, including further "&" signs, the
        // repeated "a" and logText.
        Send("ExternalLink&url=https://example.com/?a=1&b=2&a=3&logText=shop");
        ASSERT_TRUE(Sees(Message::ExternalBrowserMessage));
        TapText(answer);
        Wait(1);
        EXPECT_EQ(CountPopups(), 1);
    }
    // One entry proves that neither the file address nor the answer No reached the browser.
    EXPECT_THAT(*Browser::pages, ElementsAre("https://example.com/?a=1&b=2&a=3&logText=shop"));
}

}  // namespace
