// Tests the panels after a chapter, and their order.

#include <gmock/gmock.h>

#include "interfaces/story_end.h"
#include "interfaces/storydetail.h"
#include "platform/files/assets.h"
#include "sample/server/http/wire.h"
#include "shared/story/story_row.h"
#include "shell/popups/popup_panel.h"
#include "shell/texts/message.h"
#include "state/master/function_dao.h"
#include "state/user/user_dao.h"
#include "storyflow/panels/gstory_popup_container.h"
#include "storyflow/panels/recommend_detail_popup.h"
#include "storyflow/texts.h"
#include "tests/support/browser.h"
#include "tests/support/catalogue.h"
#include "tests/support/story_run.h"
#include "tests/support/watched_videos.h"

namespace {

using namespace SessionDataKey;
using enum StoryOffer;
using testing::IsEmpty;

// Prepares a finished chapter in the session and opens the scene that shows the panels. The tests
// choose the offers and then tap through the panels as a reader would.
class StoryEndPanelsTest : public StoryRun {
protected:
    StoryEndPanelsTest() {
        Assets::AddFolder(SourceFolder() / "tests/storyflow/assets");
        // A window without a display still gives the panels a size, which the checks of truncated
        // and overlapping text rely on.
        Window::OpenInMemory({800, 450});
        SessionData::Delete(SCENE_NAME);
        SessionData::Set(GSTORY_ID, kStory);
        SetNext(kLetters, 201021);
    }
    static void SetNext(int story, int scenario) {
        SessionData::Edit(STORY_END).nextGstoryId = story;
        SessionData::Edit(STORY_END).nextScenarioId = scenario;
    }
    static void SetRead(int story, int chapter, int next) {
        SessionData::Set(GSTORY_ID, story);
        SessionData::Edit(STORY_END).chapterId = chapter;
        SessionData::Edit(STORY_END).nextChapterId = next;
    }
    // The offers must be in the session before the scene opens, since the scene takes its panels
    // from there. A test may call this again to show another set.
    static void Finish(std::vector<StoryOffer> offers) {
        SessionData::Edit(STORY_END).offers = std::move(offers);
        Go(SceneName::ClearPopupScene);
        ASSERT_TRUE(Arrives(SceneName::ClearPopupScene));
    }
    // The picture's name serves as a label for failures. The pause lets the closed panel disappear
    // before the test looks for the next one.
    static void SeeAndClose(const std::string& words, const std::string& picture) {
        ASSERT_TRUE(Sees(words)) << picture;
        Tap("CloseButton");
        Wait(1);
    }
    // A function and its part have separate switches, and both are turned on here.
    static void SwitchOn(int function, int part) {
        MFunctionLDto large;
        large.functionLId = function;
        MFunctionSDto small;
        small.functionLId = function;
        small.functionSId = part;
        large.enableFlag = small.enableFlag = true;
        FunctionDao::Singleton().SetFunctionLData({large});
        FunctionDao::Singleton().SetFunctionSData({small});
    }
};

// Uses kLetters: after kStory, the rating panel would offer the next story, and no free stories would follow.
TEST_F(StoryEndPanelsTest, TheRatingPanelIsFollowedByFreeStories) {
    // Replaces the story's name with a very long one, so that the label on the panel has to prove
    // that it can show it whole.
    MGstoryDto story = *MasterDao::MGstoryDao()->GetDto(kLetters);
    story.name = "閉店を告げる鐘が鳴る前に、川沿いの書店で待ち合わせをした二人の話　後編";
    MGstoryDao::Singleton().setList({std::make_shared<MGstoryDto>(story)});
    SessionData::Set(GSTORY_ID, kLetters);
    Finish({StoryRating, NextStory});
    ASSERT_TRUE(Sees(Message::ReviewMessage));
    EXPECT_FALSE(Object::Find("FinishedLabel")->Get<Label>()->IsTruncated());
    // "Stars/3" is a path below the popup. The number of the star is the rating that the server
    // must receive.
    Tap(*Object::Find("NextStoryPopup")->Child("Stars/3"));
    Tap("BookmarkButton");
    ASSERT_TRUE(Sees(Message::RemoveFromCart));
    Tap("CloseButton");
    Wait(1);
    // The rating is checked after the panel has closed, when its request must have been sent.
    EXPECT_EQ(LastCall(CairnConfig::API_STORY_RATING_REGIST).at("rating_number"), 3);
    SeeAndClose(Message::RecommendFreeStoryMessage, "panel-free-stories");
    EXPECT_TRUE(Arrives(SceneName::HomeScene));
}

TEST_F(StoryEndPanelsTest, TheNextStoryOpensFromItsPanel) {
    struct Case {
        bool isPayer;
        const char* picture;
    };
    // Readers who have paid get a different popup, with recommendations, for the same next story.
    // Both popups must lead to the same chapter.
    for (const auto& [isPayer, picture] : {Case{false, "panel-next"}, Case{true, "panel-next-recommended"}}) {
        SCOPED_TRACE(picture);
        EditUser().isPaying = isPayer;
        // A panel takes the next story out of the session, so it has to be set again for each
        // round.
        SetNext(kLetters, 201021);
        Finish({NextStory});
        ASSERT_TRUE(Sees("三田村 千景 本編"));
        Tap(*Object::Find(isPayer ? "GstoryReccomendPopup" : "NextStoryFreePopup")->Child("ReadButton"));
        ASSERT_TRUE(Arrives(SceneName::StoryScene));
        EXPECT_EQ(SessionData::Get(STORY_VISIT).scenarioId, 201021);
    }
}

TEST_F(StoryEndPanelsTest, TheNextStoryIsOfferedEvenIfThereAreNoRecommendations) {
    // The request succeeds with an empty list, so the panel has to cope with no recommendations
    // rather than with an error.
    server_->SetFault(CairnConfig::API_GET_RECOMMEND, 200,
                      Sample::Wire::Success({{"gstory_list", Json::Array()}}));
    EditUser().isPaying = true;
    SetNext(kLetters, 201021);
    Finish({NextStory});
    ASSERT_TRUE(Sees("三田村 千景 本編"));
    // This check comes after the offered story is visible. Before that, the missing heading might
    // just mean that the panel isn't drawn yet.
    EXPECT_FALSE(Sees("おすすめ", 0));
    TapText(Message::ReadButtonMessage);
    ASSERT_TRUE(Arrives(SceneName::StoryScene));
    EXPECT_EQ(SessionData::Get(STORY_VISIT).scenarioId, 201021);
}

// The panel closes together with the popup for the video. The reader returns only after closing the message.
TEST_F(StoryEndPanelsTest, AFailedVideoShowsAnErrorBeforeTheHomeScreenOpens) {
    SetRead(kByChapter, 4011, 4012);
    Finish({Purchase});
    ASSERT_TRUE(Sees("(30pt)"));
    WatchedVideos::Offer(std::make_unique<BrokenVideos>());
    Wait(2);
    // Calls the handler of the video button directly, so the test doesn't depend on where the
    // button is.
    Object::FindFirst<GstoryPopupContainer>()->OnFollowRewardPlayTexture();
    ASSERT_TRUE(Sees("動画を視聴して"));
    Tap("PlayRewardButton");
    ASSERT_TRUE(Sees(Message::RewardVideoNoMassage));
    Wait(2);
    // One popup remains, the message itself. A count of 2 would mean that the panel or the popup
    // for the video was still open under it.
    EXPECT_EQ(*PopupPanel::popupCount, 1);
    TapText("はい");
    EXPECT_TRUE(Arrives(SceneName::HomeScene));
}

TEST_F(StoryEndPanelsTest, TheNextChapterOpensAfterItIsBought) {
    SetRead(kByChapter, 4011, 4012);
    Finish({Purchase});
    ASSERT_TRUE(Sees("(30pt)"));
    Tap("ChapterPurchaseButton");
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    TapText("閉じる");
    // Chapter 4012 opens through its scenario id 204012, which comes from the reply about the next
    // chapter.
    ASSERT_TRUE(Arrives(SceneName::StoryScene));
    EXPECT_EQ(SessionData::Get(STORY_VISIT).scenarioId, 204012);
}

// A story may mix visual novels, chats and comics. The app knows the kind of the chapter at the reader's
// position. For a chapter that was locked until now, it asks the server.
class MixedStoryTest : public StoryEndPanelsTest {
protected:
    // Takes the server's real reply for a story, turns all its chapters into comics and makes this
    // the fixed reply. The real reply must be fetched before the fixed one is set.
    void DrawChapters(int story) {
        const Json::Object fields{{"gstory_id", story}, {"reward_chapter_appli_flag", 1}};
        const Json::Tree reply = Result(CommonWebRequest::Api(CairnConfig::API_STORY_DETAIL, fields));
        Json::Value detail = *reply;
        for (auto& chapter : detail.at("chapter_info").as_object())
            chapter.value().at("chapter_story_type") = 2;
        server_->SetFault(CairnConfig::API_STORY_DETAIL, 200, Sample::Wire::Success(detail.as_object()));
        // Without bookmarks the app has no stored chapter type and must ask the server for it.
        EditUser().gstoryContinueScenarioList.clear();
    }
    static void ExpectComic(int scenario) {
        // Waits for the scenario id first. Otherwise the scene of another chapter could satisfy
        // the check below.
        ASSERT_TRUE(WaitUntil([=] { return SessionData::Get(STORY_VISIT).scenarioId == scenario; }));
        EXPECT_TRUE(Arrives(SceneName::PlaySceneComicMode));
    }
};

TEST_F(MixedStoryTest, ABoughtComicChapterOpensAsAComic) {
    DrawChapters(kByChapter);
    SetRead(kByChapter, 4011, 4012);
    Finish({Purchase});
    ASSERT_TRUE(Sees("(30pt)"));
    Tap("ChapterPurchaseButton");
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    TapText("閉じる");
    ExpectComic(204012);
}

TEST_F(MixedStoryTest, AComicChapterUnlockedEarlyOpensAsAComic) {
    EXPECT_TRUE(ReadChapter(203011));
    DrawChapters(kOverTime);
    // Must follow DrawChapters, which clears the bookmarks.
    EditUser().gstoryContinueScenarioList[std::to_string(kOverTime)] = 203012;  // the reader's position
    EditUser().gstoryContinueChapterStoryTypeList[std::to_string(kOverTime)] = 2;
    SetRead(kOverTime, 3011, 3012);
    SetNext(kOverTime, 203012);
    // DrawChapters has already requested the story's details, so the count starts from here and
    // must not grow.
    const std::size_t asked = CountCalls(CairnConfig::API_STORY_DETAIL);
    StoryDetail::ShowWaitForNextChapter();
    TapText("続きを読む");
    ASSERT_TRUE(Sees("20ポイント"));
    TapText("はい");
    TapText("あとで");  // the reader still wants to be asked before each payment
    ExpectComic(203012);
    EXPECT_EQ(CountCalls(CairnConfig::API_STORY_DETAIL), asked)
        << "the bookmark already has the chapter's type";
}

TEST_F(MixedStoryTest, AComicChapterUnlockedFromAListOpensAsAComic) {
    EXPECT_TRUE(ReadChapter(203011));
    DrawChapters(kOverTime);
    // There is no bookmark this time, so the type comes from the story's details. The tap names
    // chapter 3012, and the chapter that opens has the scenario id 203012.
    Begin(StoryDetail::RunAction(StoryTap::ReleaseEarly{3012}, {.gstoryId = kOverTime}));
    ASSERT_TRUE(Sees("20ポイント"));
    TapText("はい");
    ExpectComic(203012);
}

TEST_F(StoryEndPanelsTest, FurtherTapsOnAPriceAreBlockedUntilTheServerReplies) {
    SetRead(kByChapter, 4011, 4012);
    Finish({Purchase});
    ASSERT_TRUE(Sees("(30pt)"));
    // One second without a reply leaves time to see the loading panel, which is checked at once
    // after the tap. The confirmation then shows that the blocked state ends.
    server_->Delay(CairnConfig::API_GET_EXCHANGE_ITEM, std::chrono::seconds(1));
    Tap("ChapterPurchaseButton");
    EXPECT_TRUE(CommonWebRequest::GetLoadingPanel()->Host().IsShown());
    EXPECT_TRUE(Sees("はい"));
}

// One story is hidden from lists until it is bought; the other may be missing in the catalogue.
TEST_F(StoryEndPanelsTest, AStoryHiddenFromTheCatalogueShowsItsNameWhenOffered) {
    Catalogue::Hide(kSoldWhole);
    // Neither story can be looked up in the usual way, so the name and the caption must come from
    // the server's reply.
    for (const int story : {kSoldWhole, 999}) {
        server_->SetFault(CairnConfig::API_STORY_END_NEXT_DETAIL, 200,
                          Sample::Wire::Success({{"next",
                                                  {{"gstory_id", story},
                                                   {"gstory_name", "雪の契約"},
                                                   {"caption", "第1話"},
                                                   {"scenario_id", 202012},
                                                   {"story_exchange_flag", 1},
                                                   {"point", 350}}}}));
        Finish({Purchase});
        ASSERT_TRUE(Sees("(350pt)"));
        EXPECT_TRUE(Sees("雪の契約", 0)) << story;
        EXPECT_TRUE(Sees("第1話", 0)) << story;
        const Object& card = *Object::Find("GStoryPopup")->Child("Card");
        // The card takes its colours when loading ends. Checked earlier, its background might
        // still be white.
        EXPECT_TRUE(WaitUntil([&] { return !card.Child("Loading")->IsShown(); })) << story;
        EXPECT_NE(card.Child("TitleBackground")->Get<Widget>()->GetColor(), kWhite)
            << "the card has the title's colours";
        Wait(1);
    }
}

TEST_F(StoryEndPanelsTest, ALongCaptionDoesNotOverlapTheVideoButton) {
    std::string caption;
    // Five sentences make the caption long enough to reach the space above the video button.
    for (int i = 0; i < 5; ++i) caption += "閉店を告げる鐘が鳴る前に、川沿いの書店で待ち合わせた。";
    server_->SetFault(CairnConfig::API_STORY_END_NEXT_DETAIL, 200,
                      Sample::Wire::Success({{"next",
                                              {{"gstory_id", kSoldWhole},
                                               {"gstory_name", "冬の伯爵と薔薇の契約、第二幕 雪どけの約束"},
                                               {"caption", caption},
                                               {"scenario_id", 202012},
                                               {"story_exchange_flag", 1},
                                               {"reward_flag", 1},
                                               {"point", 350}}}}));
    Finish({Purchase});
    ASSERT_TRUE(Sees("(350pt)"));
    const Object& panel = *Object::Find("GStoryPopup");
    const auto& words = *panel.Child("Card/MessageLabel")->Get<Label>();
    const auto& video = *panel.Child("RewardButton")->Get<Widget>();
    EXPECT_FALSE(words.IsTruncated());
    // The text hangs down from the label's position, while the button's position is its centre.
    // With a label at 100 and text 60 high, the text ends at 40. A button at 20 with a height of
    // 40 also reaches up to 40, which is just allowed.
    EXPECT_GE(words.Host().Position().y - words.TextSize().y, video.Host().Position().y + video.Size().y / 2);
}

TEST_F(StoryEndPanelsTest, ThePriceIsReloadedAfterTheConfirmationCloses) {
    SetRead(kSoldWhole, 2011, 2012);
    Finish({Purchase});
    ASSERT_TRUE(Sees("→ 350pt"));
    Tap("StoryPurchaseButton");
    ASSERT_TRUE(Sees("閉じる"));
    // Counted while the confirmation is open, so the first load isn't included and exactly one
    // more request must follow.
    const std::size_t asked = CountCalls(CairnConfig::API_STORY_END_NEXT_DETAIL);
    TapText("閉じる");
    EXPECT_TRUE(WaitUntil([&] { return CountCalls(CairnConfig::API_STORY_END_NEXT_DETAIL) == asked + 1; }));
    // Goes through the same steps again, because the button and the panel must still work after
    // the reload.
    Tap("StoryPurchaseButton");
    TapText("閉じる");
    Tap("CloseButton");
    EXPECT_TRUE(Arrives(SceneName::HomeScene));
}

TEST_F(StoryEndPanelsTest, TheEndOfASaleReloadsThePriceOnce) {
    using CairnConfig::API_STORY_END_NEXT_DETAIL;
    // Sets the reply for a sale that ends at 12:00:00. The remaining time follows from the
    // server's own clock in the reply, so 11:59:50 leaves ten seconds regardless of the device's
    // clock.
    const auto answer = [this](int point, const char* now) {
        static constexpr char kOffer[] =
            R"({{"result": true, "data": {{"next": {{"gstory_id": 201, "scenario_id": 202012, )"
            R"("story_exchange_flag": 1, "point": {}, "time_sale_flag": 1, "sale_before_point": 500, )"
            R"("sale_time_limit": "2024-05-01 12:00:00", "sale_time_limit_now": "2024-05-01 {}"}}}}}})";
        server_->SetFault(API_STORY_END_NEXT_DETAIL, 200, fmt::format(kOffer, point, now));
    };
    answer(350, "11:59:50");
    Finish({Purchase});
    ASSERT_TRUE(Sees("→ 350pt"));
    // The reference is used again after the reload, so the panel must update this button and not
    // create a new one.
    const Object& button = *Object::Find("StoryPurchaseButton");
    const Color sale = button.Get<Widget>()->GetColor();
    const auto isOpen = [&button] { return button.Get<TouchArea>()->IsEnabled(); };
    // Has to be set before the ten seconds are over, since the panel requests the new price at
    // that moment. This reply still has the sale flag but no time left, so it must not start
    // another reload.
    answer(500, "12:00:00");
    EXPECT_TRUE(WaitUntil([&] { return !isOpen(); })) << "disabled while the price changes";
    ASSERT_TRUE(Sees("(500pt)"));
    // A repeated reload would happen during these seconds. The total of 2 below is the first load
    // and the one at the end of the sale.
    Wait(3);
    EXPECT_TRUE(isOpen());
    EXPECT_NE(button.Get<Widget>()->GetColor(), sale);
    EXPECT_EQ(CountCalls(API_STORY_END_NEXT_DETAIL), 2u);
}

TEST_F(StoryEndPanelsTest, TheSubscriptionButtonExplainsThatThePlanExcludesTheStory) {
    server_->SetFault(CairnConfig::API_STORY_END_NEXT_DETAIL, 200,
                      R"({"result": true, "data": {"next": {"gstory_id": 201, "scenario_id": 202012, )"
                      R"("story_exchange_flag": 1, "point": 500, "no_subscription_exchange_flag": 1, )"
                      R"("chapter_exchange_flag": 1, "chapter_no": "閉店を告げる鐘が鳴る前の十五分間"}}})");
    Finish({Purchase});
    ASSERT_TRUE(Sees("(500pt)"));
    Wait(2);
    const Object& chapter = *Object::Find("ChapterPurchaseButton");
    // The long chapter number must be made to fit, so the text has to stay narrower than its
    // button.
    EXPECT_LT(chapter.Child("Label")->Get<Label>()->TextSize().x, chapter.Get<Widget>()->Size().x);
    Tap("MonthPurchaseButton");
    ASSERT_TRUE(Sees("月額プラン交換の対象外です"));
    TapText(Message::OK);
}

TEST_F(StoryEndPanelsTest, MembersWithTooFewPointsReadTheChapterWithTheirPlan) {
    server_->SetFault(CairnConfig::API_STORY_END_NEXT_DETAIL, 200,
                      R"({"result": true, "data": {"next": {"gstory_id": 201, "scenario_id": 202012, )"
                      R"("story_exchange_flag": 1, "point": 350, "member_free_flag": 1}}})");
    SetRead(kSoldWhole, 2011, 2012);
    Finish({Purchase});
    ASSERT_TRUE(Sees("(350pt)"));
    // Changes the balance after the panel has opened, so the tap itself must notice that 350
    // points can't be paid. The membership and the reply's member_free_flag then allow the chapter
    // to be read for free.
    EditUser().freePoint = EditUser().chargePoint = 0;
    EditUser().subscriptionContinuedMonths = EditUser().normalSubscribeContinueCount = 1;
    Tap("StoryPurchaseButton");
    ASSERT_TRUE(Sees("無料で読みます"));
    TapText("はい");
    ASSERT_TRUE(Arrives(SceneName::StoryScene));
    EXPECT_EQ(SessionData::Get(STORY_VISIT).scenarioId, 202012);
}

TEST_F(StoryEndPanelsTest, ClosingEachPanelOpensTheNextAndFinallyTheHomeScreen) {
    SetRead(kByChapter, 4011, 4012);
    // The offers are listed in the reverse of the order in which they appear. The panels follow a
    // fixed order: next story, purchase, recommendations, free stories.
    Finish({FreeStories, Recommendations, Purchase, NextStory});
    SeeAndClose("三田村 千景 本編", "order-next");
    SessionData::Set(GSTORY_ID, kLetters);
    SeeAndClose("(30pt)", "order-rest");
    SeeAndClose("最近読んだストーリーからおすすめ", "order-recommended");
    SeeAndClose(Message::RecommendFreeStoryMessage, "order-free");
    EXPECT_TRUE(Arrives(SceneName::HomeScene));
}

TEST_F(StoryEndPanelsTest, IfATicketHasExpiredANoticeReplacesTheRemainingOffers) {
    Finish({Recommendations, FreeStories});
    ASSERT_TRUE(Sees("おすすめ"));
    // The ticket expires while the recommendations are open, so it must be noticed when they
    // close.
    auto& ticket = EditUser().usedBeginnerTicketData.emplace();
    ticket.ticketUseStatus = kTicketTimeOver;
    ticket.limitTime = "2024-05-01 12:00:00";
    Tap("CloseButton");
    ReadThatTheTicketIsOver();
    EXPECT_TRUE(Arrives(SceneName::HomeScene));
    // TakeOffer succeeds only if the offer is still in the session, so the notice must not use it
    // up.
    EXPECT_TRUE(StoryFlow::TakeOffer(StoryOffer::FreeStories)) << "they are offered another time";
}

// The server's reading position may be newer than the app's.
TEST_F(StoryEndPanelsTest, ARecommendedStoryResumesAtThePositionStoredOnTheServer) {
    // The app's own position is 201021. The request must nevertheless contain scenario id 0, which
    // leaves the choice of the chapter to the server.
    EditUser().gstoryContinueScenarioList["102"] = 201021;
    // Simulates an earlier consent to pay without being asked. It belonged to another story and
    // must be reset when this one starts.
    SessionData::Set(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG, 1);
    Finish({Recommendations});
    ASSERT_TRUE(Sees("おすすめ"));
    Tap("102");
    ASSERT_TRUE(Sees("無料で1話読む"));
    Tap("ReadButton");
    ASSERT_TRUE(Arrives(SceneName::StoryScene));
    // The scene opens before the request is certain to have been sent, so the call is awaited
    // before its fields are read.
    ASSERT_TRUE(WaitUntil([&] { return !server_->Calls(CairnConfig::API_GET_SCRIPT).empty(); }));
    EXPECT_EQ(LastCall(CairnConfig::API_GET_SCRIPT).at("gstory_id"), kLetters);
    EXPECT_EQ(LastCall(CairnConfig::API_GET_SCRIPT).at("scenario_id"), 0);
    EXPECT_EQ(SessionData::Get(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG), 0)
        << "chapters aren't paid without a question";
}

TEST_F(StoryEndPanelsTest, AnOfferedStoryStaysAvailableAfterItsRemovalFromTheCatalogue) {
    Finish({Recommendations});
    ASSERT_TRUE(Sees("おすすめ"));
    // The list is already on the screen when the story disappears, so the tap must work with what
    // the panel has loaded.
    Catalogue::Hide(kLetters);
    Tap("102");
    EXPECT_TRUE(Sees("無料で1話読む"));
    // The reply also brings an empty list of titles. The rating panel must still open with this
    // gap in the catalogue.
    server_->SetFault(CairnConfig::API_STORY_END_NEXT_DETAIL, 200,
                      Sample::Wire::Success({{"common_master_data", {{"m_title", Json::Array()}}}}));
    Finish({StoryRating, NextStory});
    EXPECT_TRUE(Sees(Message::ReviewMessage));
}

TEST_F(StoryEndPanelsTest, AStoryWithAPaidFirstChapterIsNotOfferedForFree) {
    Finish({Recommendations});
    ASSERT_TRUE(Sees("おすすめ"));
    // Opens the popup directly for a story whose first chapter costs points. Its button must lead
    // to the story's details on the home screen and not into the chapter.
    RecommendDetailPopup::Open(ListedStory(kHat), "");
    ASSERT_TRUE(Sees("詳細をみる"));
    Tap("ReadButton");
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    EXPECT_EQ(SessionData::Get(STORY_DETAIL_POPUP_FLAG), 1) << "the story's popup opens";
    EXPECT_EQ(SessionData::Get(GSTORY_ID), kHat);
}

TEST_F(StoryEndPanelsTest, AfterAPartOfASerialTheNextPartIsOffered) {
    SetRead(kHat, 1031, 2011);
    SetNext(kSoldWhole, 202011);
    // NextPart comes first and suppresses the next story, which would otherwise follow when the
    // panel is closed.
    Finish({NextPart, NextStory});
    SeeAndClose("第1話を購入（350pt）", "panel-next-part");
    EXPECT_TRUE(Arrives(SceneName::HomeScene)) << "no other offers follow";

    // The second round uses a part that is free, so the button offers reading instead of a price.
    SetRead(kHat, 1031, 1021);
    SetNext(kLetters, 201021);
    Finish({NextPart});
    ASSERT_TRUE(Sees("続けて三田村 千景 本編を読む")) << "the next part is free";
    Tap(*Object::Find("NextStoryPurchasePopup")->Child("ReadButton"));
    ASSERT_TRUE(Arrives(SceneName::StoryScene));
    EXPECT_EQ(SessionData::Get(STORY_VISIT).scenarioId, 201021);
}

TEST_F(StoryEndPanelsTest, TheNextPartIsOfferedEvenIfTheReplyHasNoChapterNumber) {
    SetRead(kHat, 1031, 1021);
    for (const auto& [points, caption] : {std::pair(0, "続きを読む"), {350, "続きを購入（350pt）"}}) {
        // The first round's panel has used up the next story, so it is set again.
        SetNext(kSoldWhole, 202011);
        // The reply contains just the price. 0 gives a button for reading and 350 one for buying,
        // both without the chapter's number.
        server_->SetFault(
            CairnConfig::API_STORY_END_NEXT_DETAIL, 200,
            Sample::Wire::Success({{"detail", {{"next_gstory_exchange_point_number", points}}}}));
        Finish({NextPart});
        SeeAndClose(caption, caption);
        EXPECT_TRUE(Arrives(SceneName::HomeScene));
    }
}

TEST_F(StoryEndPanelsTest, TheNextPartCostsNothingAfterAPlanThatIncludesItWasJoinedInTheShop) {
    // With 0 points the price of 180 can't be paid, which leads the reader from the purchase into
    // the shop.
    SetReaderBalance(Sample::Currency::Point, 0);
    SetRead(104, 1041, 1031);
    SetNext(kHat, 201031);
    server_->SetFault(
        CairnConfig::API_STORY_END_NEXT_DETAIL, 200,
        Sample::Wire::Success(
            {{"detail", {{"next_gstory_exchange_point_number", 180}, {"member_free_flag", 1}}}}));
    Finish({NextPart});
    TapText("続きを購入（180pt）");
    TapText("いいえ");
    TapText("ポイント購入");
    // The points would now be enough to pay. The button must nevertheless lose its price, because
    // the plan that was joined includes the part.
    SetReaderBalance(Sample::Currency::Point, 660);
    JoinPlanInShop("pirou.plan.low");
    EXPECT_TRUE(Sees("続きを読む"));
}

TEST_F(StoryEndPanelsTest, TheNextPartOpensAfterItIsBought) {
    SetRead(104, 1041, 1031);
    SetNext(kHat, 201031);
    Finish({NextPart});
    ASSERT_TRUE(Sees("（180pt）"));
    Tap(*Object::Find("NextStoryPurchasePopup")->Child("ReadButton"));
    ASSERT_TRUE(Sees("クーポンを使いますか"));
    TapText("いいえ");
    ASSERT_TRUE(Sees("180pt"));
    // The points are spent, so the next part must start even if the server refuses the next request.
    server_->Refuse(CairnConfig::API_STORY_END_NEXT_DETAIL, 500, "いまは見られません。");
    TapText("はい");
    ASSERT_TRUE(Sees("交換が完了しました"));
    TapText("閉じる");
    ASSERT_TRUE(Arrives(SceneName::StoryScene));
    EXPECT_EQ(SessionData::Get(STORY_VISIT).scenarioId, 201031);
}

// The panel for the next part has already taken the next story out of the session, so the ticket must find
// the part in another way.
TEST_F(StoryEndPanelsTest, AFreeHourTicketFromTheCouponListOpensTheNextPart) {
    ChangeReader([](Sample::User& user) { Sample::StatePart(user, "coupons").erase("504"); });
    Tacet::TcPermanentData::SetData("BEGINNER_TICKET_FIRST_IMAGE_FLAG", "1");
    SessionData::Set(GSTORY_ID, 104);
    // Scenario 201041 is the chapter just read. If the ticket fell back on the session's current
    // chapter, this id would appear in the check below.
    SessionData::Set(SCENARIO_ID, 201041);
    // Marks the finished chapter as a character's free one. Starting the next part must clear
    // this.
    SessionData::Set(DAILY_FREE_ID, 1);
    // Writes the whole record at once, including the ids that the panel removes when it takes its
    // offer.
    StoryFlow::SetStoryEnd({.offers = {NextPart},
                            .chapterId = 1041,
                            .nextChapterId = 1031,
                            .nextGstoryId = kHat,
                            .nextScenarioId = 201031});
    Go(SceneName::ClearPopupScene);
    ASSERT_TRUE(Sees("（180pt）"));
    Tap(*Object::Find("NextStoryPurchasePopup")->Child("ReadButton"));
    ASSERT_TRUE(Sees("クーポンを使いますか"));
    // Accepting here opens the list of coupons, from which the ticket is chosen and used. The
    // story then starts from the ticket's message and not from the panel.
    TapText("はい");
    TapText("FREE 1 Hour Unlimited Reading Ticket");
    TapText("使う");
    TapText("早速使って\n続きを読む");
    ASSERT_TRUE(Arrives(SceneName::StoryScene));
    EXPECT_EQ(SessionData::Get(STORY_VISIT).scenarioId, 201031) << "not the chapter that was just read";
    EXPECT_EQ(SessionData::Get(DAILY_FREE_ID), 0) << "the next part isn't a character's free chapter";
    EXPECT_TRUE(Arrives(SceneName::PlayScene));
}

TEST_F(StoryEndPanelsTest, OnlyTheErrorIsShownIfAnOfferFailsToLoad) {
    SetRead(kByChapter, 4011, 4012);
    server_->Refuse(CairnConfig::API_STORY_END_NEXT_DETAIL, 500, "いまは見られません。");
    Finish({Purchase});
    ASSERT_TRUE(Sees("いまは見られません。"));
}

TEST_F(StoryEndPanelsTest, TheFinishedChaptersNameIsShownOnlyIfTheReplyContainsIt) {
    SetRead(kByChapter, 4011, 4012);
    // The reply has enough for a purchase panel but no name of the finished chapter. The sentence
    // about it must be left out, not shown with a gap.
    server_->SetFault(CairnConfig::API_STORY_END_NEXT_DETAIL, 200,
                      Sample::Wire::Success({{"next_detail", {{"scenario_id", 204012}}}}));
    Finish({Purchase});
    ASSERT_TRUE(Sees("続きを購入"));
    EXPECT_FALSE(Sees("を読み終えました", 0));
}

TEST_F(StoryEndPanelsTest, AStoryOnTheWebOpensInTheBrowser) {
    // Must be installed before the tap, so that the page is recorded and can be compared below.
    Browser::Install();
    SessionData::Set(GSTORY_ID, 402);
    Finish({NextStory});
    ASSERT_TRUE(Sees(Message::WebConfirmButton));
    Tap(*Object::Find("WebStoryPopup")->Child("ReadButton"));
    ASSERT_TRUE(Sees(Message::ExternalBrowserMessage));
    TapText(Message::Yes);
    Wait(1);
    EXPECT_EQ(Browser::pages->back(), server_->Address() + "/webview/lighthouse_diary.php");
    // The panel is still open after the browser was called, so the reader has to close it to get
    // home.
    Tap("CloseButton");
    EXPECT_TRUE(Arrives(SceneName::HomeScene)) << "no other offers follow";
}

TEST_F(StoryEndPanelsTest, ASpecialPanelOffersNewReadersTheNextChapter) {
    // The special panel depends on this switch, so it must be on before the scene opens.
    SwitchOn(FunctionDao::FUNCTION_L_BEGINNER_IMPROVEMENT,
             FunctionDao::FUNCTION_L_BEGINNER_IMPROVEMENT_S_EPI1_CLEAR_POPUP);
    SetRead(kStory, 1011, 1012);
    SessionData::Edit(STORY_END).storyName = "高瀬 蓮 本編";
    // Unlike a recommended story, the next chapter belongs to the same story, so this consent must
    // survive the start.
    SessionData::Set(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG, 1);
    Finish({NextChapter});
    ASSERT_TRUE(Sees("第1話を読み終えました"));
    Tap(*Object::Find("NextChapterPlayPopup")->Child("ReadButton"));
    ASSERT_TRUE(Arrives(SceneName::StoryScene));
    EXPECT_EQ(SessionData::Get(STORY_VISIT).scenarioId, 201012);
    EXPECT_EQ(SessionData::Get(SELECT_PAY_EXCHANGE_POPUP_SKIP_FLAG), 1)
        << "the reader's consent is for the whole story";
}

TEST_F(StoryEndPanelsTest, AllChoicesOfAStoryCanBeBoughtTogether) {
    SessionData::Set(GSTORY_ID, kLetters);
    // The id must match the finished story, since the offer to exchange all choices is for that
    // story.
    EditUser().allChoiceMgstoryId = kLetters;
    EditUser().allChoiceHeartNumber = 5;
    SessionData::Set(EXCHANGE_ALL_CHOICE_FLAG, true);
    Finish({NextStory});
    ASSERT_TRUE(Sees("♡選択肢を全て交換"));
    // Closing this panel leads on to the free stories, although NextStory was the only offer set.
    Tap("CloseButton");
    SeeAndClose(Message::RecommendFreeStoryMessage, "panel-free-after-choices");
    EXPECT_TRUE(Arrives(SceneName::HomeScene));
}

}  // namespace
