/*
 * Checks what readers see while a ticket runs and after it has ended. The fixture orders a
 * three-hour ticket at 19:00 and sets the server's clock to 20:00, so the ticket ends at 22:00.
 * Tests then move the server's clock past that end, and in some cases the app's clock too, and
 * look at the countdown in the header, the popups and the list of covered stories.
 */
#include "interfaces/tickets.h"

#include <gmock/gmock.h>

#include "platform/at_start.h"
#include "platform/scene/clock.h"
#include "platform/ui/on_screen.h"
#include "sample/server/readers/shop_orders.h"
#include "shell/header/header_footer_panel.h"
#include "shell/popups/popup_panel.h"
#include "state/user/reader_events.h"
#include "tests/support/story_run.h"

using namespace testing;

namespace {

constexpr char kTicket[] = "pirou.ticket.3";  // runs for three hours

class TicketsTest : public StoryRun {
protected:
    TicketsTest() {
        AtStart::Run();
        server_->SetNow(*Dates::Parse("2026-12-20 20:00:00"));
        Buy(kTicket);
    }

    // The popup must already be open with its list filled, because the results of the lookups are
    // used without a check.
    static const Object& FirstOf(std::string_view popup) {
        return *Object::Find(popup)->Child("Sheet/ScrollPanel/Grid")->Child(0UL);
    }

    // Puts the order straight into the reader's data on the server. Each order has the time 19:00,
    // so only the length of a ticket decides when it ends.
    void Buy(const std::string& ticket) {
        ChangeReader([&](Sample::User& user) {
            const auto time = *Dates::Parse("2026-12-20 19:00:00");
            // The number of earlier orders serves as the id, so a second purchase doesn't repeat
            // the id of the first.
            const std::string id = std::to_string(Sample::Orders(user).size());
            Sample::AddOrder(user, {.id = id, .productId = ticket, .price = 250, .time = time});
            Sample::SetTutorialSeen(user, 0, 19, true);  // skips the explanation of tickets
        });
    }
};

TEST_F(TicketsTest, TappingTheTicketsCountdownListsTheReadableTitles) {
    Go(SceneName::SearchTop);
    ASSERT_TRUE(Arrives(SceneName::SearchTop));
    Tap(*Object::FindFirst<HeaderFooterPanel>()->GetHeader()->Child("UnlimitedTicketLabel"));
    ASSERT_TRUE(Sees("読めるタイトル"));
    EXPECT_TRUE(Sees("夜ふかしチケット"));
    Wait(2);
    // The reference stays with this entry while the list is sorted, so its move to the right shows
    // the new order.
    const Object& first = FirstOf("UnlimitedTicketTitlePopup(Clone)");
    const float left = first.Position().x;
    Tap("SortButton");
    EXPECT_TRUE(Sees("最新順"));
    EXPECT_TRUE(WaitUntil([&] { return first.Position().x > left; }))
        << "the oldest title is now the last one";
    Tap(FirstOf("UnlimitedTicketTitlePopup(Clone)"));
    ASSERT_TRUE(Sees("全て"));
    Tap(FirstOf("UnlimitedTicketPopup(Clone)"));
    EXPECT_TRUE(Sees("よみほ中"));
}

TEST_F(TicketsTest, IfTwoTicketsAreActiveTheTicketThatEndsLaterIsUsed) {
    // The fixture has already bought the short ticket. The first pass adds a long one after it,
    // the second another short one after the long one, so both orders of purchase are covered.
    for (const char* ticket : {"pirou.ticket.24", kTicket}) {
        Buy(ticket);
        EXPECT_EQ(User().unlimitedTicketInfo->limitTimeInterval, 24) << ticket;
    }
}

TEST_F(TicketsTest, WhenATicketEndsDuringAStoryTheShopOpensAfterwards) {
    using enum SceneName;
    for (const SceneName screen : {HomeScene, TitleScene, BookshelfScene, SearchTop, AlbumListScene,
                                   MyPageScene, VoteHomeScene, GachaEventListScene, SkinScene}) {
        SCOPED_TRACE(EnumName(screen));
        // Stands for a ticket that ran out during a story; no story is played here.
        SessionData::Set(SessionDataKey::FINISH_UNLIMITED_TICKET, 1);
        Go(screen);
        ASSERT_TRUE(Arrives(screen));
        EXPECT_TRUE(WaitUntil([] { return Popup("ShopPopup") != nullptr; }));
    }
}

TEST_F(TicketsTest, AfterATicketEndsTheShopOpensEvenIfTheScreenChanges) {
    // The flag is set once for both screens. The second screen follows while the first is fading
    // in, and the shop must still open after that.
    SessionData::Set(SessionDataKey::FINISH_UNLIMITED_TICKET, 1);
    for (const SceneName screen : {SceneName::SearchTop, SceneName::BookshelfScene}) {
        Go(screen);
        ASSERT_TRUE(Arrives(screen));
        Wait(0.2f);  // the screen is still fading in
    }
    EXPECT_TRUE(WaitUntil([] { return Popup("ShopPopup") != nullptr; }));
}

TEST_F(TicketsTest, IfStoriesFailToLoadThePreviousListIsCleared) {
    Finish(Tickets::LoadStories(kSoldWhole));
    // Without this check, the last one could pass although no list had ever been loaded.
    EXPECT_TRUE(Tickets::IsStoryCovered(kSoldWhole));
    server_->Refuse(CairnConfig::API_GET_UNLIMITED_TICKET_STORY_LIST, 404, "しばらくお待ちください。");
    // The task is only started, because the test has to look at the list while the error message
    // is still open. Nobody answers the message, so the test stops the task itself.
    const TaskHandle asking = Caller().Start(Tickets::LoadStories(101));
    ASSERT_TRUE(Sees("しばらくお待ちください。"));
    EXPECT_FALSE(Tickets::IsStoryCovered(kSoldWhole));
    asking.Stop();
}

TEST_F(TicketsTest, TheCountdownInTheHeaderIsHiddenWhenTheTicketEnds) {
    Finish(Tickets::LoadStories(kSoldWhole));
    Go(SceneName::HomeScene);
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    const Object& time = *Object::FindFirst<HeaderFooterPanel>()->GetHeader()->Child("UnlimitedTicketLabel");
    ASSERT_TRUE(WaitUntil([&] { return time.IsShown(); }));
    Wait(2);
    server_->SetNow(*Dates::Parse("2026-12-20 23:00:00"));
    // Only the server's clock has jumped, to an hour after the end. This event leads the app to
    // notice it.
    readerEvents->chapterReleased.Fire();
    ASSERT_TRUE(Sees("終了しました"));
    EXPECT_FALSE(time.IsShown());
    EXPECT_FALSE(Tickets::IsStoryCovered(kSoldWhole));
}

TEST_F(TicketsTest, WhenATicketExpiresItsStoryListsClose) {
    server_->SetNow(*Dates::Parse("2026-12-20 21:30:00"));
    // Tells the app that 30 minutes are left, so the 40 minutes skipped below go past the end.
    Result(CommonWebRequest::RefreshUser());
    Go(SceneName::SearchTop);
    ASSERT_TRUE(Arrives(SceneName::SearchTop));
    Tap(*Object::FindFirst<HeaderFooterPanel>()->GetHeader()->Child("UnlimitedTicketLabel"));
    ASSERT_TRUE(Sees("読めるタイトル"));
    Tap(FirstOf("UnlimitedTicketTitlePopup(Clone)"));
    ASSERT_TRUE(Sees("全て"));
    Tap(FirstOf("UnlimitedTicketPopup(Clone)"));
    ASSERT_TRUE(Sees("よみほ中"));
    server_->SetNow(*Dates::Parse("2026-12-20 22:10:00"));
    // 21:30 plus 40 minutes is 22:10, so the app's clock agrees with the server's again.
    Clock::Skip(40 * 60);
    ASSERT_TRUE(Sees("終了しました"));
    TapText("終了する");
    TapText("OK");
    Wait(2);
    EXPECT_EQ(*PopupPanel::popupCount, 1) << "only the story's popup is still open";
}

TEST_F(TicketsTest, ResumingTheAppHidesAnExpiredTicket) {
    Go(SceneName::SearchTop);
    ASSERT_TRUE(Arrives(SceneName::SearchTop));
    server_->SetNow(*Dates::Parse("2026-12-20 21:30:00"));
    Result(CommonWebRequest::RefreshUser());
    // Both clocks jump during the pause, so it is up to resuming to notice that the ticket has
    // ended.
    Frames::Pause(true);
    server_->SetNow(*Dates::Parse("2026-12-20 22:10:00"));
    Clock::Skip(40 * 60);
    Frames::Pause(false);
    const Object& time = *Object::FindFirst<HeaderFooterPanel>()->GetHeader()->Child("UnlimitedTicketLabel");
    EXPECT_TRUE(WaitUntil([&] { return !time.IsShown(); }));
}

TEST_F(TicketsTest, TappingAnExpiredTicketShowsThatItHasEnded) {
    Go(SceneName::SearchTop);
    ASSERT_TRUE(Arrives(SceneName::SearchTop));
    Wait(1);  // until the server has answered the calls that the screen makes when it opens
    server_->SetNow(*Dates::Parse("2026-12-20 23:00:00"));  // the ticket ends, but no reply says so yet
    Tap(*Object::FindFirst<HeaderFooterPanel>()->GetHeader()->Child("UnlimitedTicketLabel"));
    ASSERT_TRUE(Sees("終了しました"));
    // The list may appear before the server's reply arrives, so the test waits for it to be gone.
    EXPECT_TRUE(WaitUntil([] { return !Popup("UnlimitedTicketTitlePopup"); }));
    TapText("終了する");
    EXPECT_TRUE(Sees("素敵な時間を過ごせましたか"));
}

}  // namespace
