// The next chapter is downloaded while the reader reads the current one.

#include "core/storage/file_utility.h"
#include "interfaces/story_scripts.h"
#include "sample/server/http/wire.h"
#include "storyflow/texts.h"
#include "tests/support/story_reader.h"

namespace {

using CairnConfig::API_STORY_END;
using CairnConfig::API_STORY_START;

class PrefetchTest : public StoryReader {
protected:
    PrefetchTest() { SessionData::Set(SessionDataKey::SCENE_NAME, SceneName::HomeScene); }

    // Starts a chapter. The download of the next chapter takes as long as `delay`.
    void Begin(std::chrono::seconds delay) {
        server_->Delay(next_, delay);
        // Counted before the chapter opens, since a test may call Begin() twice. The wait then
        // ends with a new request, not an old one, and with a delay the download is still under
        // way.
        const std::size_t fetched = CountCalls(next_);
        Open();
        ASSERT_TRUE(WaitUntil([&] { return IsPlaying() && CountCalls(next_) > fetched; }));
    }
    static void End() {
        auto* handler = ScriptEngine::StoryHandler::Singleton();
        // Stops the player before the end is reported, as at the end of a chapter, without reading
        // the text.
        handler->Player().Destory();
        handler->Engine2Site.OnEndScript(handler->GetConfig());
    }

    // Members are initialized in the order of their declaration, and each of the last three needs
    // an earlier one, so the order must stay.
    const std::string script_ = ScriptId(kStory, kChapter + 1);
    const std::filesystem::path file_ = StoryScripts::File(kTitle, kStory, script_);
    const std::string url_ = StoryScripts::Url(kTitle, kStory, script_);
    // The path as the server counts it: "x/contents/a" becomes "/contents/a".
    const std::string next_ = url_.substr(url_.find("/contents"));
};

TEST_F(PrefetchTest, AChapterThatIsStillLoadingIsRequestedOnlyOnce) {
    Begin(std::chrono::seconds(2));
    End();
    ASSERT_TRUE(WaitUntil([&] { return CountCalls(API_STORY_START) == 2; }));
    // Outlasts the download, so that a second request made after it would be counted too.
    Wait(2);
    EXPECT_EQ(CountCalls(next_), 1);
}

TEST_F(PrefetchTest, ContinuesWhileTheReaderIsAskedForARating) {
    server_->SetFault(API_STORY_END, 200,
                      Sample::Wire::Success({{"scenario_play_end_flag", 1}, {"rating_popup_flag", 1}}));
    // Three seconds keep the download running while the rating popup is open. The next chapter
    // then has to use that same download.
    Begin(std::chrono::seconds(3));
    End();
    ASSERT_TRUE(Sees(Message::ReviewMessage));
    Enter({.gstoryId = kStory, .scenarioId = kSecondChapter});
    ASSERT_TRUE(Arrives(SceneName::PlayScene));
    EXPECT_EQ(CountCalls(next_), 1);
}

TEST_F(PrefetchTest, StopsWhenTheReaderLeavesTheStory) {
    const std::function<void()> ways[] = {[] { Go(SceneName::HomeScene); },
                                          [] { Enter({.gstoryId = kLetters}); }};
    for (const auto& leave : ways) {
        Begin(std::chrono::seconds(2));
        leave();
        // Waits longer than the delay of two seconds: a download that went on would have left its
        // file by then.
        EXPECT_FALSE(WaitUntil([this] { return FileUtility::IsFile(file_); }, 3));
    }
}

TEST_F(PrefetchTest, RetriesAfterALostConnection) {
    server_->LoseReply(next_, Sample::ConnectionBreak::Within);
    Begin(std::chrono::seconds(0));
    // The broken download must leave no file behind, and the next try comes only after a pause.
    EXPECT_FALSE(WaitUntil([this] { return FileUtility::IsFile(file_); }, 0.5f));
    EXPECT_TRUE(WaitUntil([this] { return FileUtility::IsFile(file_); }));
}

TEST_F(PrefetchTest, SkipsFilesThatCannotBeLoadedOrSaved) {
    Begin(std::chrono::seconds(0));
    ASSERT_TRUE(WaitUntil([this] { return FileUtility::IsFile(file_); }));
    // Without the old file, a file at this place proves a new download.
    FileUtility::DeleteFile(file_);
    const std::string unknown = "100", unsaved = ScriptId(kStory, kChapter);
    const auto place = StoryScripts::File(kTitle, kStory, unsaved);
    FileUtility::DeleteFile(place);
    // A folder with something in it takes the place of the file, so saving must fail.
    std::filesystem::create_directories(place / "in its way");
    // The two bad scripts come first: the last one arrives only if their failures don't end the
    // queue.
    StoryScripts::FetchInAdvance(kTitle, kStory, {unknown, unsaved, script_});
    EXPECT_TRUE(WaitUntil([this] { return FileUtility::IsFile(file_); }));
}

TEST_F(PrefetchTest, ShowsALoadingErrorOnlyWhenTheChapterIsNeeded) {
    // The late start leaves time to change the content address before the next chapter is fetched.
    server_->Delay(API_STORY_START, std::chrono::seconds(1));
    Open();
    SetContentAddress(server_->Address() + "/none/");
    ASSERT_TRUE(WaitUntil(IsPlaying));
    EXPECT_FALSE(Sees(Message::ApiErrorTimeout, 3));
    // Now the next chapter is needed, so the failure that was silent so far must be shown.
    End();
    EXPECT_TRUE(Sees(Message::ApiErrorTimeout));
}

}  // namespace
