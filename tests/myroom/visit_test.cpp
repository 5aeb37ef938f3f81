/*
 * Plays visits to the room through taps and compares the screen with the calls that reached the
 * sample server. Most tests first set the bond, the tutorials or a server failure, because the
 * room reads them on entry. They then call Enter, or Go if a popup or a story is expected to come
 * before the ordinary room. Where a test leaves for the home and returns, it checks what outlasts
 * a visit.
 */
#include "tests/myroom/room_visit.h"

#include "core/storage/prefs_data_key.h"
#include "platform/files/preferences.h"
#include "shell/calls/downloads.h"
#include "shell/language/language_manager.h"
#include "shell/language/translations.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/tutorial/spotlight.h"
#include "tests/support/sound.h"

namespace {

using RoomVisitTest = RoomVisit;

constexpr int kEndOfBreak = 1011;  // the notification's tag

// Each touch adds 10 points: one tap gives 10/50, three more give 40/50, and the fifth fills the
// level. The gauge then starts again at 0/120, and the five touches are used up, so the break
// begins.
TEST_F(RoomVisitTest, TouchingTheCharacterRaisesTheLevelAndStartsABreak) {
    std::map<int, int> notices;
    // Has to be in place before Enter. The map holds the delay in seconds under the notification's
    // tag.
    SetService<Notifications>(std::make_unique<RecordedNotifications>(notices));
    ChangeReader([](Sample::User& user) { Sample::SetPushIgnored(user, 6, 0, false); });
    Enter();
    EXPECT_TRUE(Sees("0/50"));
    EXPECT_TRUE(Sees("カレをTouch 5"));
    Tap(*Room().Child("CharaTexture"));
    Wait(0.6f);
    ASSERT_TRUE(Sees("10/50"));
    ASSERT_TRUE(WaitUntil([] { return !Room().Child("RandomComment")->IsShown(); }));
    for (int i = 0; i < 3; ++i) Touch();
    EXPECT_TRUE(Sees("40/50"));
    // The fifth touch brings 40 to 50 and opens the popup.
    Tap(*Room().Child("CharaTexture"));
    ASSERT_TRUE(Sees("親密度がアップしました"));
    EXPECT_TRUE(Sees("親密度ストーリー"));
    TapText("閉じる");
    EXPECT_TRUE(Sees("新しい物語を読む"));
    EXPECT_TRUE(Sees("0/120"));
    EXPECT_TRUE(Sees("休憩中"));
    // The break lasts 30 minutes, or 1800 seconds; the tolerance of 10 covers the time that the
    // test itself takes.
    EXPECT_NEAR(notices[kEndOfBreak], 30 * 60, 10);
    Tap(*Room().Child("Info/LimitTime"));
    TapText("使う");
    ASSERT_TRUE(Sees("休憩時間を短縮しました"));
    TapText("はい");
    EXPECT_TRUE(Sees("カレをTouch 5"));
    // Ending the break early must also withdraw its notification, or the phone would announce an
    // end that has already passed.
    EXPECT_EQ(notices.count(kEndOfBreak), 0u);
}

// Takes the addresses from the room's own data after the pictures have loaded, and looks for the
// file that belongs to each address.
TEST_F(RoomVisitTest, PicturesAreCachedOnTheDevice) {
    Enter();
    for (const std::string& url : {MyRoom().BgFileName(), MyRoom().charaImageList.front().Img()}) {
        EXPECT_TRUE(std::filesystem::exists(CommonWebRequest::GetSaveFilePath(url))) << url;
        EXPECT_NE(url.find("/packed/"), url.npos) << url;
    }
}

TEST_F(RoomVisitTest, DuringTheCharactersBreakTouchesOnlyShowAComment) {
    std::map<int, int> notices;
    SetService<Notifications>(std::make_unique<RecordedNotifications>(notices));
    ChangeReader([](Sample::User& user) { Sample::SetPushIgnored(user, 6, 0, false); });
    // 90,000 seconds are 25 hours. Moments later the clock shows 24 hours and fifty-odd minutes,
    // so the hours must not start again at zero after a day.
    SetBond({.breakEnd = Dates::Now().time_since_epoch().count() + 90'000});
    Enter();
    EXPECT_TRUE(Sees("24:5")) << "a break may last longer than a day";
    EXPECT_NEAR(notices[kEndOfBreak], 90'000, 10)
        << "a break that began on another phone has a notification, too";
    Tap(*Room().Child("CharaTexture"));
    Wait(2);
    EXPECT_TRUE(Room().Child("RandomComment")->IsShown());
    // The comment comes from data that the app already has; a touch during a break costs no call.
    EXPECT_TRUE(server_->Calls(CairnConfig::API_MYROOM_APPEAL).empty());
}

class RoomVoices : public RoomVisit, public SoundRun {};

TEST_F(RoomVoices, FollowTheVolumeSetting) {
    Preferences::Set("voice_volume", 1.0f);
    // During a break a tap shows a comment without a call to the server, so no reply can change
    // the comments prepared below.
    SetBond({.breakEnd = Dates::Now().time_since_epoch().count() + 1'000});
    Enter();
    // The start and the end are the same time, and the test expects this line at whatever hour it
    // runs.
    const Json::Object line{
        {"comment_id", 1},
        {"face_type", 1},
        {"comment", "今日の一冊、選んでおきました。\n重かったら、半分だけ読んでください。"},
        {"voice_file", "dlc/common/1.0.0/1/voice_wet.ogg?v=2"},
        {"start_time", "00:00:00"},
        {"end_time", "00:00:00"}};
    // The list has a single line, so the tap below has no other comment to pick at random.
    MyRoomDao::CheckCommonUserData(Json::Object{{"myroom_data", {{"comment_list", Json::Array{line}}}}});
    Tap(*Room().Child("CharaTexture"));
    EXPECT_TRUE(WaitUntil([this] { return Peak(TakeSamples()) > 0.4f; }))
        << "the voice is louder than the room's music";
    Wait(0.5f);
    const Object& balloon = *Room().Child("RandomComment");
    // The icon has to lie inside the balloon even when the comment has two lines.
    const auto area = balloon.Get<Widget>()->Bounds();
    EXPECT_TRUE(area.Contains(Vec2(balloon.Child("VoiceIcon")->Position())));

    Preferences::Set("voice_volume", 0.0f);
    // Gives the first comment and its voice time to end, so that the next tap starts a new one.
    Wait(5);
    Tap(*Room().Child("CharaTexture"));
    Wait(1);
    // The result is dropped on purpose: it holds the sound up to now. The next call then measures
    // just the second that follows.
    TakeSamples();
    Wait(1);
    EXPECT_LT(Peak(TakeSamples()), 0.1f) << "the voice is silent, and the room's music is quieter";
}

// Four touches give 40/50, so the refused one would have been the touch that reaches the new
// level. Neither the points nor the popup may appear before the server has agreed.
TEST_F(RoomVisitTest, ATouchThatTheServerRefusesChangesNothing) {
    Enter();
    for (int i = 0; i < 4; ++i) Touch();
    server_->Refuse(CairnConfig::API_MYROOM_APPEAL, 500, "いまは会えません。");
    Tap(*Room().Child("CharaTexture"));
    ASSERT_TRUE(Sees("いまは会えません。"));
    CommonPopupManager::ClosePopup();
    // Leaves time for a popup that would come late; without the wait, the last check could pass
    // too early.
    Wait(3);
    EXPECT_TRUE(Sees("40/50"));
    EXPECT_FALSE(Popup("MyRoomLevelUpPopup"));
}

TEST_F(RoomVisitTest, ADoubleTapTogglesTheFavouriteStarOnce) {
    Enter();
    const Object& star = *Room().Child("Info/Name/FavoriteButton");
    const Color before = star.Get<Widget>()->GetColor();
    // The refused call comes first: the star has to keep its colour, and the button has to work
    // again afterwards.
    server_->Refuse(CairnConfig::API_MYROOM_CHARA_FAVORITE, 500, "いまはできません。");
    Tap(star);
    ASSERT_TRUE(Sees("いまはできません。"));
    CommonPopupManager::ClosePopup();
    Wait(1);
    EXPECT_EQ(star.Get<Widget>()->GetColor(), before);
    // Two taps without a wait between them. The second arrives before the first has been answered
    // and must not switch the star back.
    star.Get<Button>()->Tap();
    star.Get<Button>()->Tap();
    ASSERT_TRUE(WaitUntil([&] { return star.Get<Widget>()->GetColor() != before; }));
    // One refused call and one for the double tap.
    EXPECT_EQ(CountCalls(CairnConfig::API_MYROOM_CHARA_FAVORITE), 2u);
    EXPECT_EQ(MyRoom().favoriteFlag, 1);
    const Json::Tree title = Result(CommonWebRequest::Api(CairnConfig::API_TITLE_TOP, {{"title_id", 1}}));
    ASSERT_TRUE(title);
    // The key "11" is the character's id, kRen, as text.
    EXPECT_EQ(title->at("chara_favorite_info").at("11"), 1) << "the title's page shows the same favourite";
}

// With 60 points the bond is past the 50 of the first level. Level 2 counts as announced, so the
// room opens with the message and not with the popup for a new level.
TEST_F(RoomVisitTest, APlayedMessageIsReportedToTheServerOnce) {
    SetBond({.score = 60, .announcedLevel = 2});
    Go(SceneName::MyRoomScene);
    ASSERT_TRUE(Sees("蓮からの伝言"));
    Wait(1);
    // Counted once the message is open, so that the room's own loading isn't taken for the loading
    // of another message.
    const std::size_t visits = CountCalls(CairnConfig::API_MYROOM_TOP);
    TapText("再生");
    ASSERT_TRUE(Arrives(SceneName::PlayScene));
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::GSTORY_ID), 124);
    const auto reports = server_->Calls(CairnConfig::API_POST_COMPEL_MESSAGE);
    ASSERT_EQ(reports.size(), 1u);
    EXPECT_EQ(reports.front().fields.at("play_message_type"), 0);
    EXPECT_EQ(CountCalls(CairnConfig::API_MYROOM_TOP), visits) << "no other message is loaded";
}

TEST_F(RoomVisitTest, SkippingAMessageCanBeRetriedAfterALostReply) {
    SetBond({.score = 60, .announcedLevel = 2});
    Go(SceneName::MyRoomScene);
    ASSERT_TRUE(Sees("蓮からの伝言"));
    // The call reaches the server and is counted, but the app doesn't get the full reply and
    // offers a retry.
    server_->LoseReply(CairnConfig::API_POST_COMPEL_MESSAGE, Sample::ConnectionBreak::Within);
    TapText("スキップ");
    TapText("リトライ");
    // The first attempt and the retry make two calls.
    EXPECT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_POST_COMPEL_MESSAGE) == 2; }));
}

TEST_F(RoomVisitTest, TheReaderCanTurnOffTheMusicInTheIntroduction) {
    ResetTutorials({MyRoomFirstTime});
    Go(SceneName::MyRoomScene);
    ASSERT_TRUE(Sees("音楽を流さない"));
    Tap(*Object::Find("ButtonBgmCheck"));
    TapText("はじめる");
    ASSERT_TRUE(Sees("に参加しよう"));
    ASSERT_TRUE(WaitUntil([] { return MyRoom().bgm.empty(); }));
    // The choice about the music and the end of the introduction cost one call together.
    EXPECT_EQ(CountCalls(CairnConfig::API_TUTORIAL_REGIST), 1u);
}

TEST_F(RoomVisitTest, TheTouchTutorialWaitsForTheCharactersPicture) {
    ResetTutorials({MyRoomFirstTime, MyRoomTouchTutorial});
    // Three seconds are long enough for the tap below to happen while the picture is still on its
    // way. The test therefore uses Go, as Enter would wait for the picture.
    server_->Delay("/contents/room/ren.png", std::chrono::seconds(3));
    Go(SceneName::MyRoomScene);
    ASSERT_TRUE(Arrives(SceneName::MyRoomScene));
    Wait(1);
    Tap(*Room().Child("CharaChangeBotton"));
    EXPECT_FALSE(Sees("カレに会いに行く", 1)) << "other buttons don't work until the tutorial has started";
    ASSERT_TRUE(Sees("5回タッチ"));
    EXPECT_TRUE(Room().Child("CharaTexture")->Get<Texture>()->GetPicture());
}

TEST_F(RoomVisitTest, ACharacterPictureIsLoadedAgainIfTheConnectionBreaks) {
    // Set before the visit, because the room asks for the picture on entry. Enter waits for that
    // picture, so it succeeds only if the app loads it again.
    server_->LoseReply("/contents/room/ren.png", Sample::ConnectionBreak::Within);
    Enter();
    EXPECT_TRUE(
        WaitUntil([] { return Room().Child("CharaTexture")->Get<Texture>()->GetPicture() != nullptr; }));
}

// Opens the room with all four tutorials still to come, and optionally with another source for
// pictures. It doesn't use Enter, which would fail when a picture can't be loaded.
class FirstRoomVisit : public RoomVisit {
protected:
    // The default is evaluated at each call, so it means the address in use at that moment,
    // including one set by an earlier Visit.
    void Visit(const std::string& pictures = MasterDao::SRC_DOMAIN()) {
        ResetTutorials(kTutorials);
        MasterDao::CheckConfigData(Json::Object{{"config_data", {{"other", {{"src_domain", pictures}}}}}});
        Go(SceneName::MyRoomScene);
        ASSERT_TRUE(Arrives(SceneName::MyRoomScene));
    }
};

TEST_F(FirstRoomVisit, AtTheHighestLevelThereIsNoTouchTutorial) {
    // With the highest level reached there is nothing left to gain by touching, so the
    // introduction must do without that tutorial.
    SetBond({.score = 1000, .announcedLevel = 5});
    Visit();
    EXPECT_TRUE(Sees("はじめる"));
    EXPECT_TRUE(Sees("親密度MAX", 0));
}

TEST_F(FirstRoomVisit, TheTouchTutorialIsPostponedIfTheCharactersPictureIsMissing) {
    // Tries two kinds of failure: here an address outside the sample server, and further below a
    // missing folder on the sample server itself.
    Visit("http://127.0.0.1:1/");
    Wait(2);
    EXPECT_FALSE(Room().Child("TouchTutorialPanel")->IsShown());
    // A non-null entry means that the tutorial is still to be shown.
    EXPECT_TRUE(User().GetDtoTutorialDisplay(MyRoomTouchTutorial, 0))
        << "the tutorial stays available for the next visit";
    Go(SceneName::HomeScene);
    ASSERT_TRUE(Arrives(SceneName::HomeScene));

    Visit(server_->Address() + "/nowhere/");
    EXPECT_TRUE(Sees("はじめる"));
}

TEST_F(RoomVisitTest, ReachingANewLevelEndsTheTouchTutorial) {
    ResetTutorials({MyRoomFirstTime, MyRoomTouchTutorial, MyRoomStoryTutorial});
    // One touch is enough for the new level: 40 and 10 make 50. The tutorial still asks for five
    // touches at that point, so the level has to end it early.
    SetBond({.score = 40});
    Enter();
    ASSERT_TRUE(Sees("5回タッチ"));
    Tap(*Room().Child("CharaTexture"));
    ASSERT_TRUE(Sees("親密度がアップしました"));
    // Leaves with the popup open, so the new level hasn't been confirmed yet.
    Go(SceneName::HomeScene);
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    Go(SceneName::MyRoomScene);
    ASSERT_TRUE(Sees("親密度がアップしました"))
        << "a popup that wasn't closed appears again on the next visit";
    Wait(5);  // until the comment has disappeared
    // Has to come before the popup is closed, because closing it ends the tutorial and sends the
    // call that is to be lost.
    server_->LoseCall(CairnConfig::API_TUTORIAL_REGIST);
    TapText("閉じる");
    ASSERT_TRUE(Sees("解放されたストーリー"));
    // The tutorial must not go on counting down after the new level.
    EXPECT_FALSE(Sees("4回タッチ", 1));
    Tap(*Popup("TutorialVeil")->Child("Background"));
    ASSERT_TRUE(Sees("冷めないうちに"));
    EXPECT_FALSE(User().GetDtoTutorialDisplay(MyRoomTouchTutorial, 0))
        << "the tutorial is over although a call was lost";
}

// The call about the end of the touch tutorial was lost, but not the call about the next tutorial.
TEST_F(RoomVisitTest, ANewLevelEndsTheTouchTutorialEvenIfALaterOneWasSeen) {
    // The story tutorial isn't reset and therefore counts as seen. The end of the touch tutorial
    // can't depend on that one being shown next.
    ResetTutorials({MyRoomFirstTime, MyRoomTouchTutorial});
    SetBond({.score = 40});
    Enter();
    ASSERT_TRUE(Sees("5回タッチ"));
    Tap(*Room().Child("CharaTexture"));
    ASSERT_TRUE(Sees("親密度がアップしました"));
    TapText("閉じる");
    EXPECT_TRUE(WaitUntil([] { return !Room().Child("TouchTutorialPanel")->IsShown(); }));
    EXPECT_FALSE(User().GetDtoTutorialDisplay(MyRoomTouchTutorial, 0));
}

TEST_F(RoomVisitTest, TheHomeButtonWorksDuringATutorial) {
    ResetTutorials({MyRoomFirstTime, MyRoomTouchTutorial});
    Enter();
    ASSERT_TRUE(Sees("5回タッチ"));
    Tap("HomeButton");
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    // The tap on the button must not count as a touch of the character, although the tutorial is
    // waiting for one.
    EXPECT_TRUE(server_->Calls(CairnConfig::API_MYROOM_APPEAL).empty());
}

// Leaving through the home button doesn't close the hint, so its entry has to remain for the next
// visit.
TEST_F(RoomVisitTest, AHintThatWasNotClosedReturnsOnTheNextVisit) {
    ResetTutorials({MyRoomFavoriteTutorial});
    Enter();
    ASSERT_TRUE(Sees("お気に入り登録は"));
    Tap("HomeButton");
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    EXPECT_TRUE(User().GetDtoTutorialDisplay(MyRoomFavoriteTutorial, 0));
}

TEST_F(RoomVisitTest, TheTouchTutorialWaitsWhileTheCharacterTakesABreak) {
    ResetTutorials({MyRoomFirstTime, MyRoomTouchTutorial, MyRoomStoryTutorial});
    // Four of five touches are used, so one tap starts the break. The points go from 60 to 70,
    // which isn't enough for another level, so no popup gets in the way.
    SetBond({.score = 60, .announcedLevel = 2, .touches = 4});
    Enter();
    ASSERT_TRUE(Sees("1回タッチ"));
    Tap(*Room().Child("CharaTexture"));
    ASSERT_TRUE(Sees("休憩中"));
    Wait(5);  // until the comment has disappeared
    Tap(*Room().Child("Info/LimitTime"));
    ASSERT_TRUE(Sees("使う")) << "the tutorial doesn't block the room during a break";
    TapText("使う");
    ASSERT_TRUE(Sees("休憩時間を短縮しました"));
    TapText("はい");
    // Shortening the break gives back all five touches, and the tutorial starts its count again.
    ASSERT_TRUE(Sees("5回タッチ"));
    Wait(1);
    // The tutorial has been shown twice by now; the first spotlight must be gone and not lie under
    // the second.
    EXPECT_EQ(Object::Find("UIRoot")->All<Spotlight>().size(), 1u);
    Tap(*Room().Child("CharaTexture"));
    EXPECT_TRUE(Sees("4回タッチ")) << "the tutorial continues after the break";
}

TEST_F(RoomVisitTest, DuringABreakTheTouchTutorialDoesNotBlockOtherButtons) {
    ResetTutorials({MyRoomFirstTime, MyRoomTouchTutorial, MyRoomStoryTutorial});
    // Three touches are used. Touch makes the fourth and the tap after it the fifth, which starts
    // the break.
    SetBond({.score = 60, .announcedLevel = 2, .touches = 3});
    Enter();
    ASSERT_TRUE(Sees("2回タッチ"));
    Touch();
    Tap(PlaceOf(*Room().Child("CharaTexture")));
    ASSERT_TRUE(Sees("1回タッチ"));
    ASSERT_TRUE(Sees("休憩中"));
    Tap(*Popup("TutorialVeil")->Child("Background"));
    Wait(5);  // until the comment has disappeared
    Tap(*Room().Child("Info/LimitTime"));
    EXPECT_TRUE(Sees("使う"));
}

TEST_F(RoomVisitTest, AStoryUnlockedByANewLevelStaysAvailable) {
    SetBond({.score = 40});
    Enter();
    Tap(*Room().Child("CharaTexture"));
    ASSERT_TRUE(Sees("親密度がアップしました"));
    TapText("閉じる");
    ASSERT_TRUE(Sees("新しい物語を読む"));
    // Clears the id of the unlocked story in the app's data, as new data from the server may do.
    // The button must still open story 122, which was unlocked by the popup's level.
    MyRoomDao::CheckCommonUserData(
        Json::Object{{"myroom_data", {{"chara_info", {{"release_gstory_id", 0}}}}}});
    TapText("新しい物語を読む");
    ASSERT_TRUE(Arrives(SceneName::PlayScene));
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::GSTORY_ID), 122);
}

TEST_F(RoomVisitTest, ThePopupForANewLevelReplacesThePopupForNewStories) {
    SetBond({.score = 60, .announcedLevel = 2});
    // These values are set before Go, so that the room finds both reasons for a popup on entry:
    // the new level and the new stories.
    Tacet::TcPermanentData::SetData(PrefsDataKey::MYROOM_FIRST_FLAG, "1");
    EditMyRoom().storyNewFlag = 1;
    EditMyRoom().releaseCategoryList = {"親密度ストーリー"};  // unlocked by another character's last level
    EditMyRoom().releaseGstoryId = 222;
    Go(SceneName::MyRoomScene);
    ASSERT_TRUE(Sees("現在の親密度"));
    TapText("閉じる");
    EXPECT_TRUE(Sees("蓮からの伝言")) << "the message follows, without a popup about new stories";
    // The sign for new stories must be gone as well, since the popup for the level has replaced
    // that news.
    EXPECT_FALSE(Room().Child("HistoryPopIcon")->IsShown());
}

TEST_F(RoomVisitTest, ALevelWithManyRewardsListsAllOfThem) {
    Enter();
    // Fills in the rewards by hand and opens the popup directly, because no touch is needed to
    // test its layout.
    EditMyRoom().noticeFlag = 1;
    EditMyRoom().releaseCategoryList = {"BGM", "衣装", "親密度ストーリー", "特別なメッセージ", "壁紙"};
    CommonPopupManager::ShowPopup("Prefabs/Popup/MyRoom/MyRoomLevelUpPopup");
    ASSERT_TRUE(Sees("壁紙"));
    const Object& panel = *Popup("MyRoomLevelUpPopup")->Child("Panel");
    const Object& last = *panel.Child("Item/ItemGrid")->Children().back();
    // Heights grow upwards, so a positive difference means above. The distance of 44 also keeps
    // the reward clear of the button's own height.
    EXPECT_GT(PlaceOf(last).y - PlaceOf(*panel.Child("CloseButton")).y, 44)
        << "the last reward is above the button";
}

TEST_F(RoomVisitTest, TheBackgroundFollowsTheTimeOfDay) {
    for (const auto& [hour, view] :
         {std::pair("08:00:00", "study-morning.png"), std::pair("17:00:00", "study.png"),
          std::pair("23:30:00", "study.png")}) {
        // The server's clock is changed before each entry, and the way back to the home makes the
        // next Enter load the room again.
        server_->SetNow(*Dates::Parse(fmt::format("2026-12-23 {}", hour)));
        Enter();
        EXPECT_TRUE(MyRoom().BgFileName().ends_with(fmt::format("/{}?ct=2", view))) << hour;
        Go(SceneName::HomeScene);
        ASSERT_TRUE(Arrives(SceneName::HomeScene));
    }
}

TEST_F(RoomVisitTest, AtLeastTenCommentsAreAvailableAtEveryMinuteOfTheDay) {
    Enter();
    const DateTime midnight = *Dates::Parse("2026-12-23 00:00:00");
    for (std::chrono::minutes time{0}; time < std::chrono::hours(24); ++time) {
        // Moves the app's clock without loading the room again, so the comments for all 1440
        // minutes come from the data of one visit. For minute 605 a failure prints 10:5.
        Dates::SetNow(midnight + time);
        EXPECT_GE(MyRoom().CommentList().size(), 10u) << time.count() / 60 << ":" << time.count() % 60;
    }
}

TEST_F(RoomVisitTest, TheFirstVisitOpensAStory) {
    // Takes back the bookmark that the fixture's constructor made, so the welcome story counts as
    // unread.
    ChangeReader([](Sample::User& user) { Sample::StatePart(user, Sample::kBookmarks).clear(); });
    ResetTutorials(kTutorials);
    Go(SceneName::MyRoomScene);
    ASSERT_TRUE(Arrives(SceneName::PlayScene));
    // Nothing may be reported as seen yet, because the story comes before the tutorials.
    EXPECT_TRUE(server_->Calls(CairnConfig::API_TUTORIAL_REGIST).empty());
}

// The unread story needs the reader's name. Closing the question leads to the room instead of the
// story, and nothing is stored, so the second visit asks again.
TEST_F(RoomVisitTest, DecliningToEnterANameStillOpensTheRoom) {
    ChangeReader([](Sample::User& user) {
        Sample::StatePart(user, Sample::kBookmarks).clear();
        for (const char* name : {"first_name", "last_name"}) user.state[name] = "";
    });
    for (int visit = 0; visit < 2; ++visit) {
        Go(SceneName::MyRoomScene);
        ASSERT_TRUE(Sees("あなたの名前")) << visit;
        TapIn("NameInputPopup", "CloseButton");
        ASSERT_TRUE(Sees("高瀬 蓮")) << visit;
        Go(SceneName::HomeScene);
        ASSERT_TRUE(Arrives(SceneName::HomeScene));
    }
}

TEST_F(RoomVisitTest, CommentsAreTranslatedIntoEnglish) {
    LanguageManager::SetCurrentLanguage(LanguageManager::LanguageCode::en);
    Enter();
    Tap(*Room().Child("CharaTexture"));
    ASSERT_TRUE(WaitUntil([] { return Room().Child("RandomComment")->IsShown(); }));
    const std::string words = Room().Child("RandomComment/Label")->Get<Label>()->Text();
    // Hiragana and katakana start with this byte in UTF-8, so a Japanese sentence would be found
    // by it.
    EXPECT_EQ(words.find("\xE3"), words.npos) << words << " has Japanese letters";
}

TEST_F(RoomVisitTest, CommentsAreNotTranslatedIfTheAppIsInJapanese) {
    Enter();
    MTranslateDto word;
    word.word = "Bonsoir";
    // Gives a translation to each comment that can appear now, so the result doesn't depend on
    // which one the tap picks.
    for (const CommentListDto& comment : MyRoom().CommentList()) {
        word.linkPrimaryId = comment.commentId;
        translations->charaCommentList.push_back(word);
    }
    Tap(*Room().Child("CharaTexture"));
    ASSERT_TRUE(WaitUntil([] { return Room().Child("RandomComment")->IsShown(); }));
    EXPECT_NE(Room().Child("RandomComment/Label")->Get<Label>()->Text(), "Bonsoir");
}

}  // namespace
