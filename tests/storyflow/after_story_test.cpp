/*
 * Plays through what happens between the end of a story and the next screen. A test first prepares
 * the user's tickets, the session's STORY_END or the server's reply, then enters ClearPopupScene,
 * which reads them and shows its popups one after another. It then follows the popups to the scene
 * where the reader ends up: home, the next story, or the title or top screen. The preparation has
 * to come before Go, except where a test changes something on purpose while a popup is open.
 */
#include <gmock/gmock.h>

#include "coupons/owned/owned_coupons.h"
#include "interfaces/story_end.h"
#include "platform/at_start.h"
#include "platform/files/assets.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/texts/message.h"
#include "shell/web/web_view_popup.h"
#include "tests/support/story_run.h"

namespace {

using namespace SessionDataKey;
using CairnConfig::API_GET_STORY_RECOMMEND;
using CairnConfig::API_STORY_END_NEXT_DETAIL;

class AfterStoryTest : public StoryRun {
protected:
    // Sets a next scenario because the beginner's ticket is offered only if a chapter follows.
    // SCENE_NAME is removed so that no destination from earlier is left in the session.
    AfterStoryTest() {
        Assets::AddFolder(SourceFolder() / "tests/storyflow/assets");
        SessionData::Delete(SCENE_NAME);
        SessionData::Set(GSTORY_ID, kStory);
        SessionData::Edit(STORY_END).nextScenarioId = kScenario + 1;
    }
};

TEST_F(AfterStoryTest, TheHomeScreenOpensImmediatelyIfThereAreNoOffers) {
    Go(SceneName::ClearPopupScene);
    ASSERT_TRUE(Arrives(SceneName::ClearPopupScene));
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    EXPECT_EQ(CountCalls(API_GET_STORY_RECOMMEND), 0u);
}

TEST_F(AfterStoryTest, ABeginnersTicketIsOfferedOnlyOnce) {
    EditUser().beginnerTicketData.emplace();
    Go(SceneName::ClearPopupScene);
    ASSERT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 1; }));
    // Showing the offer uses up the data, which is why it can't appear a second time.
    EXPECT_FALSE(User().beginnerTicketData) << "the next story's reply brings a new one";
    CommonPopupManager::ClosePopup();
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
}

TEST_F(AfterStoryTest, NoTicketIsOfferedIfNoChapterFollows) {
    EditUser().beginnerTicketData.emplace();
    SessionData::Edit(STORY_END).nextScenarioId = 0;
    Go(SceneName::ClearPopupScene);
    ASSERT_TRUE(Arrives(SceneName::ClearPopupScene));
    // Waits for either outcome, so that a popup opened by mistake ends the wait and fails the
    // check below instead of running into a timeout.
    ASSERT_TRUE(WaitUntil(
        [] { return *PopupPanel::popupCount > 0 || Scenes::Active() == EnumName(SceneName::HomeScene); }));
    EXPECT_EQ(*PopupPanel::popupCount, 0);
}

// Starts each test with the offer of the ticket already on the screen, so that the test itself
// only has to tap and answer.
class FreeHourTicketTest : public AfterStoryTest {
protected:
    static constexpr int kHour = 504;

    FreeHourTicketTest() {
        // Removes the coupon from the server's data, and the load in the next step makes it appear
        // again with its days starting afresh. Without this, its age would depend on what happened
        // before. The key is kHour written as text.
        ChangeReader([](Sample::User& user) { Sample::StatePart(user, "coupons").erase("504"); });
        // EXPECT is used because ASSERT returns from the function, which GoogleTest doesn't allow
        // in a constructor.
        EXPECT_TRUE(IsAmongCoupons()) << "the ticket's days are counted from now on";
        EditUser().beginnerTicketData.emplace().mGetItemId = kHour;
        Tacet::TcPermanentData::SetData("BEGINNER_TICKET_FIRST_IMAGE_FLAG", "1");
        Go(SceneName::ClearPopupScene);
        EXPECT_TRUE(Sees("早速使って"));
        Wait(1);
    }
    // False if the coupons can't be loaded, too, and also if the ticket is listed twice.
    static bool IsAmongCoupons() {
        const auto coupons = Result(OwnedCoupons::Load());
        return coupons && std::ranges::count(*coupons, kHour, &CouponListDto::mGetItemId) == 1;
    }
    // A failed ASSERT leaves only this function, so the test itself goes on with its next line.
    static void Answer(const char* question, const char* answer) {
        ASSERT_TRUE(Sees(question));
        TapText(answer);
    }
};

TEST_F(FreeHourTicketTest, IsRejectedAfterItHasExpired) {
    // Moves the server's days on while the offer is open, so that the ticket expires between being
    // shown and being used.
    server_->Set("days", 3);
    TapText("早速使って\n続きを読む");
    Answer("もう使えません", Message::Yes);
    EXPECT_TRUE(Arrives(SceneName::HomeScene));
}

TEST_F(FreeHourTicketTest, IsKeptIfTheConnectionBreaks) {
    // Has to be set before the tap, which sends the call. After the reader gives up, the coupon
    // must still be there, as the exchange didn't take place.
    server_->LoseCall(CairnConfig::API_POST_EXCHANGE_ITEM);
    TapText("早速使って\n続きを読む");
    Answer(Message::ApiErrorButtonRetry, Message::ApiErrorButtonGiveup);
    ASSERT_TRUE(Arrives(SceneName::TopScene));
    EXPECT_TRUE(IsAmongCoupons());
}

TEST_F(AfterStoryTest, TheBackgroundFillsTheScreen) {
    // One window is wider and one narrower than 16:9, so the background has to cover both shapes.
    for (const PixelSize size : {PixelSize{2100, 900}, PixelSize{1200, 900}}) {
        Window::OpenInMemory(size);
        // Needed in each pass, as the offer before has used up the ticket.
        EditUser().beginnerTicketData.emplace();
        Go(SceneName::ClearPopupScene);
        ASSERT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 1; }));
        Wait(1);
        const Image picture = Picture();
        // Looks at the bottom row of pixels only, and takes the red part from bits 16 to 23.
        const auto darkest = [&](int from, int to) {  // lowest red value, as there are lights, too
            int red = 255;
            for (int x = from; x < to; ++x)
                red = std::min<int>(red, picture.Row(size.height - 1)[x] >> 16 & 0xff);
            return red;
        };
        // Compares the outer sixteenths with the middle half. At a width of 2100 a side is 131
        // pixels, so the middle runs from 524 to 1572 and the right edge from 1965. A strip left
        // uncovered would differ by more than the 3 allowed.
        const int side = size.width / 16, ground = darkest(side * 4, side * 12);
        EXPECT_NEAR(darkest(0, side), ground, 3) << size.width;
        EXPECT_NEAR(darkest(side * 15, size.width), ground, 3) << size.width;
        // Closes the popup and waits for the home screen, so that the next pass starts with a
        // popup count of 0.
        CommonPopupManager::ClosePopup();
        ASSERT_TRUE(Arrives(SceneName::HomeScene));
    }
}

TEST_F(AfterStoryTest, TheReaderReturnsHomeEvenIfRecommendationsAreInvalid) {
    // Covers an empty list, a missing list, data of the wrong type and entries without a usable
    // address. Only the last reply holds a page that can be shown.
    for (const char* reply : {R"({"story_recommend_popup_list": []})", "{}", "[]", "null",
                              R"({"story_recommend_popup_list": [{"url": null}, {}]})",
                              R"({"story_recommend_popup_list": [{"url": "https://a.example"}]})"}) {
        SCOPED_TRACE(reply);
        server_->SetFault(API_GET_STORY_RECOMMEND, 200,
                          fmt::format(R"({{"result": true, "data": {}}})", reply));
        // The count goes on through all passes, so each one compares with its own start.
        const std::size_t before = CountCalls(API_GET_STORY_RECOMMEND);
        StoryFlow::SetStoryEnd({.offers = {StoryOffer::RecommendedPages}});
        Go(SceneName::ClearPopupScene);
        ASSERT_TRUE(Arrives(SceneName::ClearPopupScene));
        // Only this reply opens a page, which has to be closed by hand. After the others the home
        // screen must follow without a tap.
        if (std::string_view(reply).find("https") != std::string_view::npos) {
            ASSERT_TRUE(WaitUntil([] { return Object::Find("ClosePageButton") != nullptr; }));
            Wait(4);  // the popup appears when its page is loaded
            Tap("ClosePageButton");
        }
        ASSERT_TRUE(Arrives(SceneName::HomeScene));
        EXPECT_EQ(CountCalls(API_GET_STORY_RECOMMEND), before + 1);
    }
}

TEST_F(AfterStoryTest, ALinkOnARecommendedPageOpensItsTarget) {
    AtStart::Run();
    server_->SetFault(API_GET_STORY_RECOMMEND, 200,
                      R"({"result": true, "data": {"story_recommend_popup_list": )"
                      R"([{"url": "/webview/privacy_info.php"}]}})");
    // The second command names HomeScene, yet the story opens, as StoryPlay decides the target
    // here.
    const std::pair<const char*, SceneName> ways[] = {
        {"SceneMove&scene_name=TitleScene&title_id=1", SceneName::TitleScene},
        {"StoryPlay&gstory_id=101&scene_name=HomeScene", SceneName::StoryScene}};
    for (const auto& [command, scene] : ways) {
        SCOPED_TRACE(command);
        StoryFlow::SetStoryEnd({.offers = {StoryOffer::RecommendedPages}});
        Go(SceneName::ClearPopupScene);
        ASSERT_TRUE(Arrives(SceneName::ClearPopupScene));
        Ref<WebViewPopup> page;
        // The assignment inside the condition keeps the popup for use after the wait, which ends
        // only when IsOurs is true as well.
        ASSERT_TRUE(
            WaitUntil([&] { return (page = Object::FindFirst<WebViewPopup>()) && page->IsOurs(); }, 60));
        Wait(1);
        // Passes the command straight to the popup's callback, in place of a tap on a link in the
        // page.
        page->callbackAction(command);
        EXPECT_TRUE(Arrives(scene));
    }
}

TEST_F(AfterStoryTest, TheNextChapterOpensOnlyIfTheReplyContainsItsId) {
    // An id of 0 means that no chapter follows, so the reader goes home and the stored visit has
    // scenario 0. The request carries the chapter id 4 in both cases.
    for (const int scenario : {0, kScenario}) {
        server_->SetFault(
            API_STORY_END_NEXT_DETAIL, 200,
            fmt::format(R"({{"result": true, "data": {{"next": {{"scenario_id": {}}}}}}})", scenario));
        StoryFlow::SetStoryEnd({.offers = {StoryOffer::NextChapter}, .nextChapterId = 4});
        Go(SceneName::ClearPopupScene);
        ASSERT_TRUE(Arrives(SceneName::ClearPopupScene));
        EXPECT_TRUE(Arrives(scenario ? SceneName::StoryScene : SceneName::HomeScene));
        EXPECT_EQ(SessionData::Get(STORY_VISIT).scenarioId, scenario);
        EXPECT_EQ(LastCall(API_STORY_END_NEXT_DETAIL).at("next_chapter_id"), 4);
    }
}

TEST_F(AfterStoryTest, AnExpiredTicketIsAnnounced) {
    EditUser().unlimitedTicketInfo.emplace().ticketUseStatus = kTicketInUse;
    UsedBeginnerTicketDataDto ticket;
    ticket.ticketUseStatus = kTicketTimeOver;
    // These 2 hours are what the first notice shows as 02:00:00.
    ticket.limitTimeInterval = 2;
    ticket.ticketName = "はじめてチケット";
    ticket.limitTime = "2024-05-01 12:00:00";
    const auto readTheNotices = [&] {
        ASSERT_TRUE(Sees("02:00:00"));
        TapText(Message::OK);
        ASSERT_TRUE(Sees("引き続きPirouを"));
        TapText(Message::OK);
        EXPECT_TRUE(Arrives(SceneName::HomeScene));
    };
    EditUser().usedBeginnerTicketData = ticket;
    Go(SceneName::ClearPopupScene);
    readTheNotices();

    // The ticket expires while the offers are loading.
    EditUser().usedBeginnerTicketData.reset();
    // The failure holds the scene at the retry popup, which gives the test time to let the ticket
    // expire. The new ticket must be in place before the retry, since the loading goes on from
    // there.
    server_->SetFault(API_GET_STORY_RECOMMEND, Sample::Fault::InternalError);
    StoryFlow::SetStoryEnd({.offers = {StoryOffer::RecommendedPages}});
    Go(SceneName::ClearPopupScene);
    ASSERT_TRUE(Sees(Message::ApiErrorButtonRetry));
    ticket.limitTime = "2024-05-02 12:00:00";  // another ticket, as each is announced only once
    EditUser().usedBeginnerTicketData = ticket;
    server_->ClearFault(API_GET_STORY_RECOMMEND);
    TapText(Message::ApiErrorButtonRetry);
    readTheNotices();

    // Once the reader has closed the notices, the next story is followed by offers again.
    const std::size_t asked = CountCalls(API_GET_STORY_RECOMMEND);
    StoryFlow::SetStoryEnd({.offers = {StoryOffer::RecommendedPages}});
    Go(SceneName::ClearPopupScene);
    ASSERT_TRUE(Arrives(SceneName::ClearPopupScene));
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    EXPECT_EQ(CountCalls(API_GET_STORY_RECOMMEND), asked + 1);
}

// Here the ticket that has run out is in unlimitedTicketInfo, with no usedBeginnerTicketData set,
// and its popup lets the reader ask for more.
TEST_F(AfterStoryTest, RequestingAnotherTicketOpensTheShopOnTheHomeScreen) {
    auto& ticket = EditUser().unlimitedTicketInfo.emplace();
    ticket.ticketUseStatus = kTicketTimeOver;
    ticket.limitTime = "2024-05-01 12:00:00";
    Go(SceneName::ClearPopupScene);
    TapText(Message::MoreRead);
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    EXPECT_EQ(SessionData::Get<int>(FINISH_UNLIMITED_TICKET), 1)
        << "the home opens the shop, as the one here doesn't sell tickets";
}

}  // namespace
