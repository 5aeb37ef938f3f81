/*
 * Checks where links lead, from the moment the controller receives one until the right screen is
 * open. Receive returns before the link has been followed, so the tests wait for a scene, a text
 * or a server call. To make a link arrive at an awkward moment, they let a server call fail or
 * stay silent and clear the fault later. Links hand their target to the next screen through the
 * session data, which several tests fill or read directly.
 */
#include "account/links/deep_link_controller.h"

#include "platform/at_start.h"
#include "platform/web/web_view.h"
#include "shell/web/web_view_popup.h"
#include "tests/support/story_run.h"

namespace {

class LinkTest : public StoryRun {
protected:
    // Links change the scene, so the receiver has to outlive scenes. Otherwise links_ would refer
    // to a component that is gone after the first change.
    LinkTest() {
        AtStart::Run();
        receiver_.SurviveScenes();
    }

    static int Tab() { return SessionData::Get<int>(SessionDataKey::HOME_SELECT_TAB); }

    // Must stay above links_: members are initialised in the order of their declaration, and
    // links_ is added to this object.
    Object& receiver_ = *Object::Create("DeepLink");
    DeepLinkController& links_ = *receiver_.Add<DeepLinkController>();
};

TEST_F(LinkTest, AStoryLinkOpensTheStoryOnItsTitlePage) {
    links_.Receive("pirou://title/1/gstory/102");
    // Noted on every poll, because the flag may properly be 1 once the title's scene is active. A
    // look after the arrival couldn't tell when it was set.
    bool isTooEarly = false;
    ASSERT_TRUE(WaitUntil([&isTooEarly] {
        const bool isThere = Scenes::Active() == "TitleScene";
        isTooEarly |= !isThere && SessionData::Get<int>(SessionDataKey::STORY_DETAIL_POPUP_FLAG) == 1;
        return isThere;
    }));
    EXPECT_FALSE(isTooEarly) << "the session data is set only when the title's screen is open";
    EXPECT_TRUE(Sees("全1話"));
    EXPECT_FALSE(User().GetDtoTutorialDisplay(FirstLaunchApp, 0))
        << "a reader who comes from a link needs no introduction";
}

TEST_F(LinkTest, ATitleLinkDoesNotReopenThePreviousStory) {
    // Leaves the traces of a story opened earlier. The link names only title 2, so if these values
    // stayed, the title page would open story 101 on top.
    SessionData::Set(SessionDataKey::STORY_DETAIL_POPUP_FLAG, 1);
    SessionData::Set(SessionDataKey::GSTORY_ID, 101);
    SessionData::Set(SessionDataKey::DAILY_FREE_ID, 1);  // the story was opened from the daily character
    links_.Receive("pirou://title/2");
    ASSERT_TRUE(Arrives(SceneName::TitleScene));
    EXPECT_TRUE(Sees("第一幕から読む"));
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::TITLE_SCENE_TITLE_ID), 2);
    EXPECT_EQ(SessionData::Get<int>(SessionDataKey::DAILY_FREE_ID), 0)
        << "the ID of the daily free story is deleted";
}

TEST_F(LinkTest, ALinkWithAnInvalidIdOpensNothing) {
    links_.Receive("pirou://title/1/gstory/0");
    // This call shows that the link is being worked on. Without it, the check below would also
    // pass if nothing had happened yet.
    ASSERT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API) == 1; }));
    Wait(1);
    EXPECT_NE(Scenes::Active(), "TitleScene");
}

// The app also restarts by itself after a long absence.
TEST_F(LinkTest, ALinkReceivedBeforeTheAppRestartsOpensAfterTheTermsAreAccepted) {
    // The silent registration keeps the link unfinished until the restart. It is cleared once the
    // top scene is there, so that the new start can get through.
    server_->SetFault(CairnConfig::API_TUTORIAL_REGIST, Sample::Fault::Silence);
    links_.Receive("pirou://title/1/gstory/102");
    Go(SceneName::TopScene);
    ASSERT_TRUE(Arrives(SceneName::TopScene));
    server_->ClearFault(CairnConfig::API_TUTORIAL_REGIST);
    ASSERT_TRUE(Sees("同意する"));
    // Gives the link time to open too early. It must wait while the terms are still on the screen.
    Wait(2);
    EXPECT_EQ(Scenes::Active(), "TopScene");
    for (const char* box : {"ButtonPolicyCheck", "ButtonPrivacyPolicyCheck"}) Tap(box);
    TapText("同意する");
    ASSERT_TRUE(Arrives(SceneName::TitleScene));
    EXPECT_TRUE(Sees("全1話"));
}

TEST_F(LinkTest, ALinkReceivedDuringARestartIsKeptWhileTheTermsAreShown) {
    Go(SceneName::TopScene);
    // The link comes in while the scene is still changing, so the restart must not wipe the stored
    // address.
    links_.Receive("pirou://title/1/gstory/102");
    ASSERT_TRUE(Sees("同意する"));
    EXPECT_NE(SessionData::Get(SessionDataKey::DEEP_LINK_URI), "");
}

TEST_F(LinkTest, ReloadingTheTitleScreenKeepsTheLink) {
    Go(SceneName::TopScene);
    ASSERT_TRUE(Sees("同意する"));
    for (const char* box : {"ButtonPolicyCheck", "ButtonPrivacyPolicyCheck"}) Tap(box);
    // Holds the link back after the terms are accepted. The call count below proves that the first
    // start has got this far before the screen is loaded again.
    server_->SetFault(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API, Sample::Fault::Silence);
    links_.Receive("pirou://title/1/gstory/102");
    TapText("同意する");
    ASSERT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API) == 1; }));
    // Now the second start is stuck at its own first step, while the first one's call is still
    // silent.
    server_->SetFault(CairnConfig::API_GET_MASTER_CHECK, Sample::Fault::Silence);
    Go(SceneName::TopScene);
    Wait(2);
    // The title list is available again, but the second start still waits for the master check. If
    // the first start carried on now, it would open the title from a screen that has been
    // replaced.
    server_->ClearFault(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API);
    Wait(2);
    EXPECT_EQ(Scenes::Active(), "TopScene");
    server_->ClearFault(CairnConfig::API_GET_MASTER_CHECK);
    // The second start goes on after the retry and still finds the link.
    TapText("リトライ");
    EXPECT_TRUE(Arrives(SceneName::TitleScene));
}

TEST_F(LinkTest, ALinkReceivedDuringAFailedStartOpensAtTheNextStart) {
    server_->SetFault(CairnConfig::API_GET_MASTER_CHECK, Sample::Fault::InternalError);
    Go(SceneName::TopScene);
    ASSERT_TRUE(Sees("諦める"));
    // The link arrives while the error popup of the failed start is open, so no start is running
    // that could open it.
    links_.Receive("pirou://title/1/gstory/102");
    Wait(1);
    server_->ClearFault(CairnConfig::API_GET_MASTER_CHECK);
    TapText("諦める");
    ASSERT_TRUE(Sees("同意する"));
    for (const char* box : {"ButtonPolicyCheck", "ButtonPrivacyPolicyCheck"}) Tap(box);
    TapText("同意する");
    ASSERT_TRUE(Arrives(SceneName::TitleScene));
    EXPECT_TRUE(Sees("全1話"));
    // A further restart shows that the link was used up, or it would open the title once more.
    Go(SceneName::TopScene);
    ASSERT_TRUE(Arrives(SceneName::TopScene));
    EXPECT_EQ(SessionData::Get(SessionDataKey::DEEP_LINK_URI), "") << "the link has been opened and deleted";
}

TEST_F(LinkTest, AllRewardsAreClaimedIfSeveralLinksArrive) {
    const int hearts = User().Heart();
    // An unknown code comes first. It still makes a call, hence the expected count of 2, and it
    // must not keep the next reward from being claimed.
    links_.Receive("pirou://reward/nosuchcode");
    links_.Receive("pirou://reward/AMENOYORU");
    // The last link decides the screen: the rewards are claimed and the home screen opens on tab
    // 3.
    links_.Receive("pirou://home/3");
    ASSERT_TRUE(WaitUntil([this] { return CountCalls(CairnConfig::API_CAMPAIGN_URL_REWARD) == 2; }));
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    EXPECT_EQ(Tab(), 3);
    EXPECT_GT(User().Heart(), hearts);
}

TEST_F(LinkTest, ARewardsPageIsShownEvenIfAnotherScreenIsOpening) {
    Go(SceneName::MyPageScene);
    // Sent without waiting for My Page, so the scene is still changing when the link arrives.
    links_.Receive("pirou://reward/AMENOYORU");
    ASSERT_TRUE(WaitUntil([] { return Object::FindFirst<WebView>() != nullptr; }));
    EXPECT_EQ(Scenes::Active(), "MyPageScene");
    links_.Receive("pirou://home/3");
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    EXPECT_TRUE(WaitUntil([] { return Object::FindFirst<WebView>() != nullptr; }))
        << "the reward's page opens again, because the reader hasn't closed it";
}

// One way to leave the reward's page and the scene it leads to. An empty button text means that
// the command acts at once, with no popup to confirm.
struct NextStep {
    const char* command;  // command from the reward's page
    const char* button;   // text of the button in the popup that it opens
    SceneName scene;
};
class RewardPageTest : public LinkTest, public testing::WithParamInterface<NextStep> {};

TEST_P(RewardPageTest, TheHomeScreenOpensOnlyIfTheReaderClosesThePage) {
    Go(SceneName::MyPageScene);
    ASSERT_TRUE(Arrives(SceneName::MyPageScene));
    links_.Receive("pirou://reward/AMENOYORU");
    // Looks the view up anew on each poll, since it doesn't exist until the page opens. It must
    // have loaded and be idle, so that the command comes from a finished page.
    const auto isOpen = [] {
        const auto* view = Object::FindFirst<WebView>();
        return view && view->HasLoaded() && !view->IsLoading();
    };
    ASSERT_TRUE(WaitUntil(isOpen, 60));
    Wait(1);
    // Calls the popup's callback directly, in place of a tap inside the web page.
    Popup("WebViewPopup")->Get<WebViewPopup>()->callbackAction(GetParam().command);
    if (*GetParam().button) {
        TapText(GetParam().button);
    }
    ASSERT_TRUE(Arrives(GetParam().scene));
    // Leaves time for a late change to the home screen or for the page to open again.
    Wait(1);
    EXPECT_EQ(Scenes::Active(), EnumName(GetParam().scene));
    EXPECT_FALSE(Object::FindFirst<WebView>()) << "the page doesn't open again";
}
INSTANTIATE_TEST_SUITE_P(
    Ways, RewardPageTest,
    testing::Values(NextStep{"SceneMove&scene_name=TitleScene&title_id=2", "", SceneName::TitleScene},
                    NextStep{"StoryPlay&gstory_id=101", "", SceneName::StoryScene},
                    NextStep{"DetailPopup&gstory_id=101", "初めから読む", SceneName::StoryScene},
                    NextStep{"ClosePopup", "", SceneName::HomeScene}));

// The server has already given the reward when its reply gets lost, so the app has to ask again.
// The reward is 3 hearts, and a claim that counted twice would give 6.
TEST_F(LinkTest, TheRewardIsGivenOnceEvenIfTheReplyIsLost) {
    const int hearts = User().Heart();
    server_->LoseReply(CairnConfig::API_CAMPAIGN_URL_REWARD);
    links_.Receive("pirou://reward/AMENOYORU");
    EXPECT_TRUE(WaitUntil([] { return Object::FindFirst<WebView>() != nullptr; }));
    EXPECT_EQ(User().Heart(), hearts + 3);
}

}  // namespace
