// Tests how stories start, and which session data they leave for the next story.

#include <gmock/gmock.h>

#include "core/net/web_page_paths.h"
#include "platform/at_start.h"
#include "platform/files/assets.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/web/web_view_popup.h"
#include "tests/support/story_run.h"
#include "tests/support/test_server.h"

namespace {

using namespace SessionDataKey;

// Opens the home scene before each test, so a story's start can be told apart from the scene
// changes that set it up.
class BeginStoryTest : public StoryRun {
protected:
    BeginStoryTest() {
        Assets::AddFolder(SourceFolder() / "tests/storyflow/assets");  // the scenes that the tests open
        AtStart::Run();
        // Removes a scene name left in the session, so that a name found there later was stored by
        // the test's own steps.
        SessionData::Delete(SCENE_NAME);
        Go(SceneName::HomeScene);
        EXPECT_TRUE(Arrives(SceneName::HomeScene));
    }

    Json::Object Asked() {
        // The request goes out some time after the story is entered, so the call list may still be
        // empty here. A timeout is reported but doesn't stop the test.
        EXPECT_TRUE(WaitUntil([&] { return !server_->Calls(CairnConfig::API_GET_SCRIPT).empty(); }));
        return LastCall(CairnConfig::API_GET_SCRIPT);
    }
};

TEST_F(BeginStoryTest, ANovelThatFailsToLoadDoesNotAffectTheNextStory) {
    // The request itself succeeds. Loading fails because the data has a title but no gstory_id.
    server_->SetFault(CairnConfig::API_GET_SCRIPT, 200, R"({"result": true, "data": {"title_id": 1}})");
    Enter({.gstoryId = kNovel});
    ASSERT_TRUE(Arrives(SceneName::StorySceneNovel));
    ASSERT_TRUE(Sees("Unable to load file."));
    EXPECT_EQ(TakeWarnings().size(), 1u);
    TapText(Message::Yes);
    ASSERT_TRUE(Arrives(SceneName::HomeScene));

    server_->ClearFault(CairnConfig::API_GET_SCRIPT);
    // gstoryId keeps its default of 0. If the failed novel had left its id or format behind, the
    // request would contain kNovel or StorySceneNovel would open again.
    Enter({.scenarioId = kScenario});  // a banner has only this id
    EXPECT_TRUE(Arrives(SceneName::StoryScene)) << "in landscape format";
    EXPECT_TRUE(Arrives(SceneName::PlayScene));
    EXPECT_EQ(Asked().at("gstory_id"), 0);
    EXPECT_EQ(Asked().at("scenario_id"), kScenario);
}

TEST_F(BeginStoryTest, AStoryStartedFromAWebPageReturnsToThatPage) {
    WebPages::Open(CairnConfig::WEBVIEW_NEWS_TOPICS_URL);
    auto* page = Object::FindFirst<WebViewPopup>();
    ASSERT_TRUE(WaitUntil([&] { return page->IsOurs(); }, 60))
        << "only the server's own pages may start stories";
    const std::string article = CairnConfig::WEBVIEW_HOWTOPLAY_URL;
    Object::FindFirst<WebView>()->Load(WebViewPopup::GetWebViewUrl(article));  // as a link does
    ASSERT_TRUE(WaitUntil([&] { return page->Url().find(article) != std::string::npos; }, 60));
    // 5 differs from kTitle, so the check below passes only if the callback replaced it.
    SessionData::Set(TITLE_SCENE_TITLE_ID, 5);
    // The text is an action name followed by fields joined with "&". play_mode=2 means a novel,
    // which is why StorySceneNovel is expected at the end. The page names TitleListScene, but the
    // session must receive TitleScene as the scene to return to.
    page->callbackAction("StoryPlay&gstory_id=101&scenario_id=201011&play_mode=2&scene_name=TitleListScene");
    EXPECT_EQ(SessionData::Get(STORY_VISIT).scenarioId, kScenario);
    EXPECT_EQ(SessionData::Get(SCENE_NAME), SceneName::TitleScene);
    EXPECT_EQ(SessionData::Get(TITLE_SCENE_TITLE_ID), kTitle)
        << "the page of the story's title opens afterwards";
    EXPECT_THAT(SessionData::Get(WEBVIEW_URL), testing::HasSubstr(article))
        << "the page opens again afterwards";
    EXPECT_TRUE(Arrives(SceneName::StorySceneNovel));
}

TEST_F(BeginStoryTest, AScriptIsRequestedByScenarioIdOrElseByChapterOrStoryId) {
    // The four numbers are the ids expected in the request, where 0 stands for an id that isn't
    // sent. In the third case all but the title are known, yet the scenario id alone is sent. With
    // sendsAllIds no id suppresses another.
    struct {
        StoryVisit visit;
        int scenario, chapter, story, title;
    } cases[] = {
        {{.gstoryId = kStory, .titleId = kTitle}, 0, 0, kStory, 0},
        {{.gstoryId = kStory, .chapterId = kChapter}, 0, kChapter, 0, 0},
        {{.gstoryId = kStory, .scenarioId = kScenario, .chapterId = kChapter}, kScenario, 0, 0, 0},
        {{.gstoryId = kStory,
          .scenarioId = kScenario,
          .chapterId = kChapter,
          .titleId = kTitle,
          .sendsAllIds = true},
         kScenario,
         kChapter,
         kStory,
         kTitle},
    };
    for (const auto& [visit, scenario, chapter, story, title] : cases) {
        // Earlier rounds have called the same API. Without this count the wait would end at once
        // and LastCall would return the previous round's request.
        const std::size_t before = CountCalls(CairnConfig::API_GET_SCRIPT);
        Enter(visit);
        ASSERT_TRUE(WaitUntil([&] { return CountCalls(CairnConfig::API_GET_SCRIPT) > before; }));
        const Json::Object asked = LastCall(CairnConfig::API_GET_SCRIPT);
        EXPECT_EQ(asked.at("scenario_id"), scenario);
        EXPECT_EQ(asked.at("chapter_id"), chapter);
        EXPECT_EQ(asked.at("gstory_id"), story);
        EXPECT_EQ(asked.at("title_id"), title);
        Go(SceneName::HomeScene);
        ASSERT_TRUE(Arrives(SceneName::HomeScene));
    }
}

// It doesn't matter how the story was started: from the list, from a series, by watching a video, or by an
// early unlock.
TEST_F(BeginStoryTest, AStoryListOnTheHomeScreenReopensAfterAnyStory) {
    SessionData::Set(HOME_FEATURE_STORY_SEEMORE_POPUP_OPEN_FLAG, 1);
    // The flag is checked without waiting, so it must be set while the story is being entered, not
    // when its scene has opened.
    Enter({.gstoryId = kStory});
    EXPECT_EQ(SessionData::Get(HOME_FEATURE_STORY_SEEMORE_POPUP_STORY_START_FLAG), 1);
}

// The previous screen may not know that the chapter is locked.
TEST_F(BeginStoryTest, ALockedChapterOpensItsStorysPopup) {
    constexpr int kSecondChapter = 203012;
    Enter({.gstoryId = kOverTime, .scenarioId = kSecondChapter});
    // The story scene opens first and then gives way to the home scene, because the lock is
    // noticed only after the start.
    ASSERT_TRUE(Arrives(SceneName::StoryScene));
    ASSERT_TRUE(Arrives(SceneName::HomeScene));
    EXPECT_EQ(SessionData::Get(STORY_DETAIL_POPUP_FLAG), 1) << "the story's popup opens";
    EXPECT_EQ(SessionData::Get(GSTORY_ID), kOverTime);
}

}  // namespace
