/*
 * Plays through a vote as a reader does: the vote's home screen, the office where a character is
 * chosen, the ranking, and the popups that send votes or exchange hearts for tickets. The fixture
 * loads the home data and selects vote 1, with the explanations already seen except for a new
 * voter. Tests then change the server's settings, replace its replies or break connections, and
 * compare the screen with the balances on the server. The reader starts with 20 tickets and 38
 * hearts, a heart buys 10 tickets, and a vote uses 10 tickets unless another number is chosen.
 */
#include <gmock/gmock.h>

#include "interfaces/shop.h"
#include "interfaces/webpages.h"
#include "platform/scene/layout.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/controls/pull_down.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"
#include "platform/web/web_view.h"
#include "sample/server/http/wire.h"
#include "sample/server/readers/belongings.h"
#include "shared/home/home_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "tests/support/story_run.h"
#include "vote/data/vote_home_dao.h"
#include "vote/exchange/vote_ticket_popup.h"
#include "vote/home/vote_home_scene_controller.h"

using testing::SizeIs;

namespace {

class VoteTest : public StoryRun {
protected:
    explicit VoteTest(bool isNew = false) {
        // Unless `isNew`, marks the explanations as seen.
        for (const int type : {1, 2})
            if (!isNew)
                Result(CommonWebRequest::Api(CairnConfig::API_TUTORIAL_VOTE_REGIST,
                                             {{"vote_id", 1}, {"tutorial_type", type}}));
        const Json::Tree home = FetchHome();
        // Does what a visit to the home screen would do. Links to the ranking look in these data
        // for a running vote.
        EditHomeData().homeDataDao(home->at("home"));
        SessionData::Set(SessionDataKey::VOTE_ID, 1);
    }

    void Open(SceneName scene) {
        Go(scene);
        ASSERT_TRUE(Arrives(scene));
    }
    // Number of the reader's tickets on the server.
    int Tickets() {
        // Asks the server each time, so the result is what was really booked and not what the app
        // displays.
        const Json::Tree data =
            Result(CommonWebRequest::Api(CairnConfig::API_GET_VOTE_TICKET_NUMBER, {{"vote_id", 1}}));
        return Json::To<int>(data->at("ticket_count"));
    }
    // Ends with the popup of the chosen character open, as Send needs it.
    void ChooseInOffice(const char* name) {
        Open(SceneName::VoteOfficeScene);
        TapText(name);
        ASSERT_TRUE(Sees("総合ランキング"));
    }
    // A page that is transparent or still loading counts as not shown, so waiting for true also
    // waits until the page has loaded.
    static bool WebPageShows() {
        const auto* page = Object::FindFirst<WebView>();
        return page && page->Alpha() > 0 && !page->IsLoading();
    }
    // Replaces the server's reply with a successful one that holds just these data. The server
    // doesn't act on such a call, so a vote answered this way costs no tickets. ClearFault brings
    // the server's own replies back.
    void Answer(const char* path, const Json::Object& data) {
        server_->SetFault(path, 200, Sample::Wire::Success(data));
    }
    // Needs an open VotePopup. The first button leads to the confirmation with the number of
    // tickets needed, and the second one sends the vote. The outcome isn't awaited here, because
    // tests expect different ones.
    void Send() {
        TapIn("VotePopup", "SendButton");
        ASSERT_TRUE(Sees("必要な投票チケット"));
        TapIn("VoteConfirmPopup", "SendButton");
    }
};

TEST_F(VoteTest, VotesMoveACharacterUpInTheRanking) {
    Open(SceneName::VoteHomeScene);
    ASSERT_TRUE(Sees("お届けしました"));
    TapText("はい");
    ASSERT_TRUE(Sees("現在の枚数"));
    Wait(2);
    const auto help = Object::Find("ContentsTable")->Child("Help")->Children();
    EXPECT_LT(help.end()[-2]->WorldPosition().x, help.back()->WorldPosition().x)
        << "the buttons are listed from left to right";
    ChooseInOffice("三田村 千景");
    Wait(2);
    Send();
    ASSERT_TRUE(Sees("ありがとう"));
    Wait(1);
    // The vote has used 10 of the 20 tickets. The next check makes sure that the app's own number
    // agrees with the server's.
    EXPECT_EQ(Tickets(), 10);
    EXPECT_EQ(voteHome->totalTicketCount, 10);
    TapText("閉じる");
    // The ranking is updated once an hour, so the votes count in it only after the server's clock
    // has moved on.
    server_->SetNow(Dates::Now() + std::chrono::hours(1));
    Open(SceneName::VoteHomeScene);
    EXPECT_TRUE(Sees("総合1位")) << "ten votes put the character in first place";
    EXPECT_TRUE(Sees("澪さん、見る目があるわね")) << "the comment contains the reader's name";
    Wait(2);
}

TEST_F(VoteTest, HeartsCanBeExchangedForMissingVoteTickets) {
    ChooseInOffice("伯爵");
    TapIn("VotePopup", "DrumRoll");
    // 50 votes need 50 tickets and the reader has 20, which leads to the offer to exchange hearts.
    Tap(*Object::Find("RangeList")->Child("Frame/ScrollView/Grid/50"));
    EXPECT_TRUE(Sees("50票"));
    TapIn("VotePopup", "SendButton");
    ASSERT_TRUE(Sees("投票チケットが足りません"));
    TapText("はい");
    ASSERT_TRUE(Sees("交換するハートの個数"));
    Popup("VoteTicketExchangePopup")->First<InputField>()->SetText("3");
    // Updates the preview for the three hearts entered: 38 less 3 leaves 35 hearts, and 20 plus 3
    // times 10 makes 50 tickets.
    Popup("VoteTicketExchangePopup")->Get<VoteTicketPopup>()->SetExchangeAfter();
    EXPECT_TRUE(Sees("35個"));
    EXPECT_TRUE(Sees("50枚"));
    TapText("交換する");
    ASSERT_TRUE(Sees("本当によろしいですか"));
    // The server carries out the exchange, but its reply is lost. The app must report the success
    // without asking the reader to retry.
    server_->LoseReply(CairnConfig::API_USE_VOTE_TICKET_EXCHANGE);
    TapText("はい");
    ASSERT_TRUE(Sees("に交換しました"));
    TapText("閉じる");
    EXPECT_EQ(User().Heart(), 35) << "the hearts are spent once, although the reply was lost";
    EXPECT_EQ(Tickets(), 50);
    ASSERT_TRUE(Sees("交換するハートの個数"));
    TapIn("VoteTicketExchangePopup", "Panel/CloseButton");
    ASSERT_TRUE(Sees("現在の投票チケット： 50"));
    Send();
    ASSERT_TRUE(Sees("ありがとう"));
    // The 50 votes chosen at the start have used up all 50 tickets.
    EXPECT_EQ(Tickets(), 0);
}

TEST_F(VoteTest, AChangedExchangeRateIsShownBeforeTheExchange) {
    ChooseInOffice("伯爵");
    // The popup opens with a rate of 5, so one heart would bring the reader from 20 to 25 tickets.
    Answer(CairnConfig::API_GET_VOTE_TICKET_CHECK, {{"exchange_ratio", 5}, {"total_ticket", 20}});
    VoteTicketPopup::Open(1);
    TapText("交換する");
    ASSERT_TRUE(Sees("本当によろしいですか"));
    // From here on the server replies with its own rate of 10, which differs from the one the
    // reader was shown.
    server_->ClearFault(CairnConfig::API_GET_VOTE_TICKET_CHECK);
    TapText("はい");
    ASSERT_TRUE(Sees("割合が変わりました"));
    TapText("はい");
    // The preview now counts with the new rate: 20 plus 10 makes 30.
    ASSERT_TRUE(Sees("30枚"));
    // Nothing has been exchanged yet. The reader has to confirm again at the new rate.
    EXPECT_EQ(User().Heart(), 38);
    TapText("交換する");
    TapText("はい");
    ASSERT_TRUE(Sees("に交換しました"));
    EXPECT_EQ(Tickets(), 30);
}

TEST_F(VoteTest, ExchangingHeartsForTicketsCanBeRetriedAfterAHeartHasExpired) {
    ChooseInOffice("伯爵");
    VoteTicketPopup::Open(1);
    TapText("交換する");
    ASSERT_TRUE(Sees("本当によろしいですか"));
    // One of the 38 hearts is gone while the question is open. The 37 left are also what a
    // successful exchange of one heart would leave, so the app mustn't take the lower balance as
    // proof that the exchange took place.
    server_->ChangeUser(ReaderId(),
                        [](Sample::User& user) { SetBalance(user, Sample::Currency::Heart, {.free = 37}); });
    server_->LoseCall(CairnConfig::API_USE_VOTE_TICKET_EXCHANGE);
    TapText("はい");
    TapText("リトライ");
    ASSERT_TRUE(Sees("に交換しました"));
    EXPECT_EQ(Tickets(), 30);
    // One heart has expired and one has been exchanged: 38 less 2.
    EXPECT_EQ(User().Heart(), 36);
}

// Plans and point packs may include tickets.
TEST_F(VoteTest, TheNumberOfVoteTicketsUpdatesWhenTheShopCloses) {
    Open(SceneName::VoteHomeScene);
    ASSERT_TRUE(Sees("お届けしました"));
    TapText("はい");
    Shop::Open(Shop::TAB::POINT);
    Wait(1);
    // Set after the screen has loaded its number, so 35 can appear only if the app asks again.
    Answer(CairnConfig::API_GET_VOTE_TICKET_NUMBER, {{"ticket_count", 35}});
    // Looks without waiting. It rules out that 35 is on the screen for another reason before the
    // shop closes.
    EXPECT_FALSE(Sees("35", 0));
    CommonPopupManager::ClosePopup();
    EXPECT_TRUE(Sees("35"));
    Wait(1);
    EXPECT_EQ(CountCalls(CairnConfig::API_GET_VOTE_TICKET_NUMBER), 1u);
}

TEST_F(VoteTest, RetryingAfterALostReplyDoesNotVoteTwice) {
    ChooseInOffice("伯爵");
    // The call is lost before the server acts on it, so all 20 tickets are still there when the
    // app offers a retry.
    server_->LoseCall(CairnConfig::API_POST_VOTE_TICKET);
    Send();
    ASSERT_TRUE(Sees("リトライ"));
    EXPECT_EQ(Tickets(), 20);
    // This time the server books the vote and only the reply is lost. Sending the same vote again
    // must not use another 10 tickets.
    server_->LoseReply(CairnConfig::API_POST_VOTE_TICKET);
    TapText("リトライ");
    ASSERT_TRUE(Sees("ありがとう"));
    EXPECT_EQ(Tickets(), 10);
}

TEST_F(VoteTest, AChangedVoteMultiplierIsShownBeforeVotingAgain) {
    ChooseInOffice("伯爵");
    // Changed after the popup was loaded, so the app still counts with the old multiplier when it
    // sends the vote.
    server_->Set("vote_fever", 3);
    Send();
    ASSERT_TRUE(Sees("倍率が変わりました"));
    TapText("はい");
    // 10 tickets times 3 make 30 votes.
    ASSERT_TRUE(Sees("30票"));
    TapIn("VoteConfirmPopup", "SendButton");
    ASSERT_TRUE(Sees("ありがとう"));
    // Only the second attempt was booked; the one with the old multiplier cost nothing.
    EXPECT_EQ(Tickets(), 10);
}

TEST_F(VoteTest, OnlyAnAcceptedVoteShowsAThankYou) {
    ChooseInOffice("伯爵");
    Answer(CairnConfig::API_POST_VOTE_TICKET, {{"vote_status", 9}});
    Send();
    // Gives a wrong thank-you time to appear before the confirmation is closed.
    Wait(3);
    TapIn("VoteConfirmPopup", "BackButton");
    ASSERT_TRUE(WaitUntil([] { return !Popup("VoteConfirmPopup"); })) << "the popup can be closed";
    // This reply has no vote_status at all, so it is handled like data that couldn't be loaded.
    Answer(CairnConfig::API_POST_VOTE_TICKET, {{"need_ticket", 10}});
    Send();
    ASSERT_TRUE(Sees("取得できませんでした"));
    EXPECT_FALSE(Popup("VoteThanksPopup"));
    EXPECT_THAT(TakeWarnings(), SizeIs(1));
    TapText("はい");
    // Neither of the two replies came from a booked vote, so the number is unchanged.
    ASSERT_TRUE(Sees("現在の投票チケット： 20"));
}

TEST_F(VoteTest, VotingAfterTheEventShowsThatItIsOver) {
    Open(SceneName::VoteOfficeScene);
    // Each call changes the event's state in the reply and taps the character again, while the
    // office stays open.
    const auto choose = [this](int status) {
        Answer(CairnConfig::API_GET_VOTE_SELECT_NUMBER,
               {{"active_status", {{"active_status", status}, {"m_vote_id", 1}}}});
        TapText("伯爵");
    };
    choose(1);
    ASSERT_TRUE(Sees("取得できませんでした")) << "the reply has no numbers of tickets";
    TapText("はい");
    choose(5);
    // Keeps looking for a while, because a message that comes late would be missed by a single
    // look.
    EXPECT_FALSE(Sees("期間外", 2)) << "there is no message before the vote begins";
    choose(0);
    EXPECT_TRUE(Sees("イベントは終了しました"));
}

TEST_F(VoteTest, TheVotingScreenClosesIfTheEventIsMissingOrFailsToLoad) {
    // A reply without an event means that there is nothing to vote on. The message leads to the
    // app's home screen, not to the vote's.
    Answer(CairnConfig::API_GET_VOTE_OFFICE, {});
    Open(SceneName::VoteOfficeScene);
    ASSERT_TRUE(Sees("イベントは終了しました"));
    TapText("OK");
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    server_->ClearFault(CairnConfig::API_GET_VOTE_OFFICE);
    server_->LoseReply(CairnConfig::API_GET_VOTE_OFFICE, Sample::ConnectionBreak::Within);
    Open(SceneName::VoteOfficeScene);
    ASSERT_TRUE(Sees("リトライ"));
    // Closing the question instead of retrying leaves the office without data, so the app returns
    // to the vote's home screen.
    CommonPopupManager::ClosePopup();
    EXPECT_TRUE(Arrives(SceneName::VoteHomeScene));
}

TEST_F(VoteTest, TheExchangeRateIsKeptIfAReplyOmitsIt) {
    const auto open = [] { VoteTicketPopup::Open(1); };
    Open(SceneName::VoteOfficeScene);
    ASSERT_TRUE(Sees("伯爵"));
    // No rate was loaded before, so there is none to fall back on.
    Answer(CairnConfig::API_GET_VOTE_TICKET_CHECK, {{"name", "切符"}});
    open();
    ASSERT_TRUE(Sees("取得できませんでした")) << "without a rate, nothing is exchanged";
    TapText("はい");
    // One heart at a rate of 7 and the one ticket in stock make 8.
    Answer(CairnConfig::API_GET_VOTE_TICKET_CHECK,
           {{"name", "切符"}, {"exchange_ratio", 7}, {"total_ticket", 1}});
    open();
    ASSERT_TRUE(Sees("8枚"));
    TapIn("VoteTicketExchangePopup", "Panel/CloseButton");
    Wait(1);
    // The rate of 7 from the previous reply still applies, while the stock is new: 7 plus 2 makes
    // 9.
    Answer(CairnConfig::API_GET_VOTE_TICKET_CHECK, {{"total_ticket", 2}});
    open();
    EXPECT_TRUE(Sees("9枚"));
}

TEST_F(VoteTest, NewsWithoutALinkHaveNoArrow) {
    const Json::Tree reply =
        Result(CommonWebRequest::Api(CairnConfig::API_GET_VOTE_HOME, {{"m_vote_id", 1}}));
    // A copy of the server's own reply, so that the screen gets complete data and differs only in
    // the link.
    Json::Object home(reply->as_object(), {});
    Json::Array& news = home["news_topics_list"].as_array();
    ASSERT_THAT(news, SizeIs(testing::Ge(2)));
    news[0].as_object()["link_url"] = "";
    Answer(CairnConfig::API_GET_VOTE_HOME, home);
    Open(SceneName::VoteHomeScene);
    ASSERT_TRUE(Sees(Json::TextOf(news[1].at("topics_title"))));
    // Counted from the end, the last two rows are news[0] and news[1] if the server has two items.
    // The first of them has lost its link.
    const auto rows = Object::Find("ContentsTable")->Child("News")->Children();
    for (const auto& [row, leads] : {std::pair(rows.end()[-2], false), {rows.back(), true}}) {
        EXPECT_EQ(row->Child("Arrow")->IsShown(), leads);
        // A row without a link must not react to taps either, so it has no handler.
        EXPECT_EQ(!row->Get<Button>()->tap.IsEmpty(), leads);
    }
}

TEST_F(VoteTest, PopupsShowTheEventsOwnPictures) {
    voteHome->images = MImageInfoDto{};
    voteHome->images->ticketExchangeHeaderImage = "contents/vote/free.png";
    // The two popups get their pictures from different places: the vote popup from the file name
    // in this reply, the exchange popup from the images in the home data set above.
    Answer(CairnConfig::API_GET_VOTE_SELECT_NUMBER,
           {{"active_status", {{"active_status", 1}, {"m_vote_id", 1}}},
            {"ticket_range_list", {10}},
            {"image_file_name", "contents/vote/rain.png"}});
    const auto hasPicture = [](std::string_view popup, std::string_view child) {
        // The popup is looked up again in each try, because neither it nor its picture needs to be
        // there at first.
        return WaitUntil([&] {
            const Object* object = Popup(popup);
            return object && object->Child(child)->Get<Texture>()->GetPicture() != nullptr;
        });
    };
    ChooseInOffice("伯爵");
    EXPECT_TRUE(hasPicture("VotePopup", "Votes/Picture"));
    VoteTicketPopup::Open(1);
    EXPECT_TRUE(hasPicture("VoteTicketExchangePopup", "Panel/Header"));
    Wait(1);
}

TEST_F(VoteTest, IfLoadingFailsTheLastRankingStaysVisible) {
    Open(SceneName::VoteRankingScene);
    ASSERT_TRUE(Sees("1,240票"));
    // Leaving the ranking makes the app ask for it again on the next visit, while it still holds
    // the one just shown.
    Open(SceneName::VoteHomeScene);
    server_->LoseReply(CairnConfig::API_GET_VOTE_RANKING, Sample::ConnectionBreak::Within);
    Open(SceneName::VoteRankingScene);
    ASSERT_TRUE(Sees("リトライ"));
    CommonPopupManager::ClosePopup();
    EXPECT_TRUE(Sees("1,240票"));
}

TEST_F(VoteTest, AFailedReloadKeepsTheNewsAndThankYouMessages) {
    const std::string reader = ReaderId();
    // Gives the reader an entry for each of three characters, so that the popup lists three
    // thank-you messages.
    server_->ChangeUser(reader, [](Sample::User& user) {
        for (const int chara : {1, 2, 3})
            Sample::StatePart(user, "vote")[fmt::format("order/{}/0", chara)] = chara;
    });
    const auto openThanks = [] {
        ASSERT_TRUE(Sees("♥News"));
        Object::FindFirst<VoteHomeSceneController>()->TapMoreCharas();
        const auto hasRows = [] {  // the template of the rows is also a child
            const Object* popup = Popup("VoteCharaCommentPopup");
            return popup && popup->Child("ScrollPanel/VoteCharaTable")->ChildCount() == 1 + 3;
        };
        EXPECT_TRUE(WaitUntil(hasRows));
        CommonPopupManager::ClosePopup();
    };
    Open(SceneName::VoteHomeScene);
    ASSERT_TRUE(Sees("お届けしました"));
    TapText("はい");
    openThanks();
    Open(SceneName::VoteOfficeScene);
    // The reload fails, so the news that openThanks looks for must come from the first visit.
    server_->LoseReply(CairnConfig::API_GET_VOTE_HOME, Sample::ConnectionBreak::Within);
    Open(SceneName::VoteHomeScene);
    ASSERT_TRUE(Sees("リトライ"));
    CommonPopupManager::ClosePopup();
    // The messages are missing from this reply, so the three rows must come from what was loaded
    // before.
    Answer(CairnConfig::API_GET_VOTE_CHARA_COMMENT, {});
    openThanks();
    EXPECT_FALSE(Sees("お届けしました", 1)) << "the new tickets are announced only once";
}

TEST_F(VoteTest, TheRankingIsKeptIfTheReplyOmitsIt) {
    const char* path = CairnConfig::API_GET_VOTE_RANKING;
    const auto askedWith = [&] { return LastCall(path).at("latest_update_date"); };
    // A state of 2 allows voting but not the ranking, so the app shows a message and goes back.
    Json::Object unchanged{
        {"active_status", 2}, {"m_vote_id", 1}, {"latest_update_date", "2026-12-01 10:00:00"}};
    Answer(path, unchanged);
    Open(SceneName::VoteRankingScene);
    ASSERT_TRUE(Sees("見ることができません"));
    TapText("OK");
    ASSERT_TRUE(Arrives(SceneName::VoteHomeScene));
    server_->ClearFault(path);
    Open(SceneName::VoteRankingScene);
    ASSERT_TRUE(Sees("1,240票"));
    // The first reply contained a date but no ranking. If the app sent that date, the server could
    // answer that nothing has changed, and the reader would have no ranking to see.
    EXPECT_EQ(askedWith(), "") << "the call contains no date if no ranking was shown";

    unchanged["active_status"] = 1;
    // One ranking is null and the other is absent. Both must leave the stored ranking as it was.
    unchanged["group_ranking"] = nullptr;
    Answer(path, unchanged);
    Open(SceneName::VoteOfficeScene);
    Open(SceneName::VoteRankingScene);
    ASSERT_TRUE(Sees("1,240票"));
    EXPECT_NE(askedWith(), "");
    TapText("部門");
    ASSERT_TRUE(Sees("隣にいてほしい部門"));
    // The groups are kept as well, not just the ranking of all characters.
    EXPECT_GT(Object::Find("ContentsTable")->Child("Grid")->ChildCount(), 0u);
}

TEST_F(VoteTest, AWebPageThatStartedAStoryReopensAfterTheStory) {
    // No story is played; the address left in the session is what makes the screen open the page.
    SessionData::Set(SessionDataKey::WEBVIEW_URL, std::string("/webview/vote_event/vote_topics.php"));
    Open(SceneName::VoteHomeScene);
    EXPECT_TRUE(WaitUntil([] { return WebPageShows(); }));
}

TEST_F(VoteTest, TheRankingCanBeShownByGroup) {
    Open(SceneName::VoteRankingScene);
    ASSERT_TRUE(Sees("1,240票"));
    EXPECT_TRUE(Sees("1時間ごとに更新"));
    TapText("部門");
    ASSERT_TRUE(Sees("隣にいてほしい部門"));
    TapText("秘密を知りたい");
    ASSERT_TRUE(Sees("秘密を知りたい部門"));
    Tap(*Object::Find("ContentsTable")->Child("Grid")->Child(std::size_t{0})->Child("Button"));
    ASSERT_TRUE(Sees("5票")) << "half of the votes count in the ranking of all characters";
    Open(SceneName::VoteOfficeScene);
    ASSERT_TRUE(Sees("向かいの人"));
    Wait(3);
}

TEST_F(VoteTest, ACandidateWithoutANameIsNotRanked) {
    const char* path = CairnConfig::API_GET_VOTE_RANKING;
    // An empty date is what the app itself sends when it has no ranking yet.
    Json::Object ranking(Result(CommonWebRequest::Api(path, {{"latest_update_date", ""}}))->as_object(), {});
    Json::Array& all = ranking["total_ranking"].as_array();
    // Counted before the nameless candidate is added, because the grid must show just these.
    const std::size_t named = all.size();
    all.emplace_back(Json::Object{{"m_vote_chara_id", 999}});
    Answer(path, ranking);
    Open(SceneName::VoteRankingScene);
    ASSERT_TRUE(Sees("1,240票"));
    EXPECT_EQ(Object::Find("ContentsTable")->Child("Grid")->ChildCount(), named);
}

TEST_F(VoteTest, CandidatesCanBeFilteredByTitle) {
    Open(SceneName::VoteOfficeScene);
    ASSERT_TRUE(Sees("伯爵"));
    TapText("最新順");
    TapText("タイトル別");
    ASSERT_TRUE(Sees("タイトルを選んで"));
    TapIn("VoteTitleSortPopup", "ScrollPanel/Grid/1");
    TapText("OK");
    ASSERT_TRUE(Sees("高瀬 蓮"));
    const Object* grid = Object::Find("ContentsTable")->Child("Grid");
    EXPECT_EQ(grid->ChildCount(), 2U);
    // Choosing the same filter again opens the list of titles again.
    const auto* sort = Object::FindFirst<PullDown>();
    TapText("タイトル別");
    // The closed menu now shows the same words as this row. The tap on the words opens the menu,
    // and the row itself is reached through the PullDown.
    Tap(*sort->Host().Child("PopupList/Frame/Rows")->Children().back());
    ASSERT_TRUE(Sees("タイトルを選んで"));
    TapText("OK");
    Open(SceneName::VoteHomeScene);
    Open(SceneName::VoteOfficeScene);
    ASSERT_TRUE(Sees("三田村 千景"));
    EXPECT_EQ(Object::Find("ContentsTable")->Child("Grid")->ChildCount(), 2U)
        << "the filter is kept during this event";
}

TEST_F(VoteTest, AnInvalidCandidateIsSkipped) {
    const char* path = CairnConfig::API_GET_VOTE_OFFICE;
    Json::Object office(Result(CommonWebRequest::Api(path, {{"m_vote_group_id", 0}}))->as_object(), {});
    // One bad entry among good ones costs a warning, and the others are still listed.
    office["vote_info_list"].as_array().emplace_back(Json::Object{{"chara_name", "?"}});
    Answer(path, office);
    Open(SceneName::VoteOfficeScene);
    EXPECT_TRUE(Sees("伯爵"));
    EXPECT_THAT(TakeWarnings(), SizeIs(1));
    // With no usable entry left, the whole reply counts as failed and the app leaves the office.
    office["vote_info_list"] = Json::Array{Json::Object()};
    Answer(path, office);
    Go(SceneName::VoteOfficeScene);
    ASSERT_TRUE(Sees("取得できませんでした"));
    TapText("はい");
    EXPECT_TRUE(Arrives(SceneName::VoteHomeScene));
    EXPECT_THAT(TakeWarnings(), SizeIs(2));
}

TEST_F(VoteTest, BannersOpenTheRankingOnlyDuringAVote) {
    // The home data are loaded and contain no vote, so the link does nothing. With no home data at
    // all, as below, the app can't tell and follows the link.
    EditHomeData().mVoteEventDto.reset();
    SceneLinks::Open("VoteRankingScene");
    Wait(1);
    EXPECT_NE(Scenes::Active(), "VoteRankingScene");
    EditHomeData() = {};  // as if the reader hadn't opened the home screen yet
    SceneLinks::Open("VoteRankingScene");
    EXPECT_TRUE(Arrives(SceneName::VoteRankingScene));
}

TEST_F(VoteTest, TheNavigationButtonsAreHiddenWhileTheListScrolls) {
    Open(SceneName::VoteRankingScene);
    ASSERT_TRUE(Sees("伯爵"));
    const Object& links = *Object::Find("Links");
    const Object& top = *links.Child("TopLinkButton");
    EXPECT_TRUE(links.IsShown());
    EXPECT_FALSE(top.IsShown()) << "at the top, there is no link to it";
    Object::FindFirst<ScrollView>()->GlideTo(100);
    // The list is still gliding at this moment.
    Wait(0.1f);
    EXPECT_FALSE(links.IsShown());
    Wait(3);
    EXPECT_TRUE(links.IsShown());
    // The list has stopped away from the top, so the link to the top appears together with the
    // others.
    EXPECT_TRUE(top.IsShown());
}

// Leaves both explanations unmarked, so that the vote's home screen opens with the instructions.
class NewVoter : public VoteTest {
protected:
    NewVoter() : VoteTest(true) {}
};

TEST_F(NewVoter, SeesTheInstructionsOnce) {
    Open(SceneName::VoteHomeScene);
    ASSERT_TRUE(WaitUntil([] { return WebPageShows(); }));
    CommonPopupManager::ClosePopup();
    ASSERT_TRUE(Sees("お届けしました"));
    // The second visit must go without the instructions, as the first one has marked them as seen.
    Open(SceneName::VoteOfficeScene);
    Open(SceneName::VoteHomeScene);
    Wait(3);
    EXPECT_FALSE(WebPageShows());
}

TEST_F(NewVoter, IfMarkingTheInstructionsAsSeenFailsTheReaderCanRetry) {
    server_->LoseReply(CairnConfig::API_TUTORIAL_VOTE_REGIST, Sample::ConnectionBreak::Within);
    Open(SceneName::VoteHomeScene);
    TapText("リトライ");
    // One call is the lost one and the other the retry; for a new voter, the fixture makes no such
    // call itself.
    EXPECT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_TUTORIAL_VOTE_REGIST) == 2; }));
}

TEST_F(VoteTest, TheEventsStateDecidesWhichButtonsAreEnabled) {
    struct Case {
        int status;
        bool canVote, canRank;
    };
    // 1 allows both voting and the ranking, 2 only voting, 3 only the ranking and 4 neither.
    for (const Case& each : {Case{1, true, true}, {2, true, false}, {3, false, true}, {4, false, false}}) {
        server_->Set("vote_status", each.status);
        Open(SceneName::VoteHomeScene);
        // Waits for the reply of this pass, since the buttons would otherwise be judged by the
        // state of the previous one.
        ASSERT_TRUE(
            WaitUntil([&] { return static_cast<int>(voteHome->vote->activeStatusId) == each.status; }));
        ASSERT_TRUE(Sees("現在の枚数"));
        const Object& buttons = *Object::Find("ContentsTable")->Child("Buttons");
        EXPECT_EQ(buttons.Child("VotePopupButton")->Get<Button>()->IsEnabled(), each.canVote) << each.status;
        EXPECT_EQ(buttons.Child("VoteRankingButton")->Get<Button>()->IsEnabled(), each.canRank)
            << each.status;
        Wait(2);
        // Leaves the screen, so that the next pass opens it anew and loads the changed state.
        Go(SceneName::VoteOfficeScene);
        ASSERT_TRUE(Arrives(SceneName::VoteOfficeScene));
    }
    server_->Set("vote_status", 5);
    Open(SceneName::VoteHomeScene);
    ASSERT_TRUE(WaitUntil([] { return WebPageShows(); })) << "before the vote, only the web page is shown";
    Wait(2);
    const Object& table = *Object::Find("ContentsTable");
    const float height = table.WorldPosition().y;
    Drag({240, 500}, {0, 200});
    EXPECT_FLOAT_EQ(table.WorldPosition().y, height)
        << "the screen can't be scrolled, because the web page wouldn't move";
    CommonPopupManager::ShowSmallPopupMessage("…");
    EXPECT_TRUE(WaitUntil([] { return !WebPageShows(); })) << "the web page is hidden while a popup is open";
    CommonPopupManager::ClosePopup();
    EXPECT_TRUE(WaitUntil([] { return WebPageShows(); }));
    Go(SceneName::VoteOfficeScene);
    ASSERT_TRUE(Arrives(SceneName::VoteOfficeScene));
    server_->Set("vote_status", 0);
    Go(SceneName::VoteHomeScene);
    ASSERT_TRUE(Sees("イベントは終了しました"));
}

}  // namespace
