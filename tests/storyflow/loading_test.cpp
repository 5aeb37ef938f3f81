/*
 * Follows a story from the moment it is entered until its play scene opens, and checks the errors
 * on the way. The fixture's tests enter a story, let the test server answer or fail, and then
 * compare the scenes, the session and the script file on disk. The script file is the state they
 * share: a damaged one must be replaced or deleted before the story can play. The remaining tests
 * call the parser of the server's reply and the functions that list a story's materials directly,
 * without opening a scene.
 */
#include "storyflow/loading/story_download_controller.h"

#include <gmock/gmock.h>

#include "core/storage/file_utility.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/story_scripts.h"
#include "platform/files/assets.h"
#include "platform/files/files.h"
#include "platform/ui/ui_root.h"
#include "shell/texts/message.h"
#include "storyflow/loading/materials.h"
#include "tests/support/story_run.h"
#include "tests/support/test_server.h"

namespace {

using namespace SessionDataKey;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class LoadingTest : public StoryRun {
protected:
    LoadingTest() {
        Assets::AddFolder(SourceFolder() / "tests/storyflow/assets");  // the scenes that the tests open
        SessionData::Delete(SCENE_NAME);
    }

    static std::filesystem::path ScriptFile() { return StoryScripts::File(kTitle, kStory, ScriptId()); }
    static void Open() { Enter({.gstoryId = kStory}); }
    // A failed ASSERT leaves just this helper, not the test that called it, so the caller's later
    // checks still run.
    void ExpectErrorAndReturn() {
        ASSERT_TRUE(Sees("Unable to load file."));
        TapText(Message::Yes);
        EXPECT_TRUE(Arrives(SceneName::HomeScene));
    }
};

TEST_F(LoadingTest, AChapterIsFetchedAndOpens) {
    Open();
    ASSERT_TRUE(Arrives(SceneName::StoryScene));
    Wait(1);
    ASSERT_TRUE(Arrives(SceneName::PlayScene));

    const auto calls = server_->Calls(CairnConfig::API_GET_SCRIPT);
    ASSERT_EQ(calls.size(), 1u);
    EXPECT_EQ(calls[0].fields.at("gstory_id"), kStory);
    // The app sends no scenario id and the server chooses the chapter. The session gets the
    // chapter's id from the reply, as checked below.
    EXPECT_EQ(calls[0].fields.at("scenario_id"), 0);
    // Script ids are read as 64-bit numbers, because an id such as 3000000000 doesn't fit into an
    // int.
    EXPECT_EQ(std::to_string(SessionData::Get<std::int64_t>(SCRIPT_ID)), ScriptId());
    EXPECT_EQ(SessionData::Get<int>(SCENARIO_ID), kScenario);
    EXPECT_TRUE(FileUtility::IsFile(ScriptFile()));
}

TEST_F(LoadingTest, AMissingScriptShowsAnErrorAndLeadsBackToTheHomeScreen) {
    server_->SetFault(CairnConfig::API_GET_SCRIPT, 200, R"({"result": true, "data": {"title_id": 1}})");
    Enter({.gstoryId = kStory, .storyType = MGstoryDao::TYPE_COMIC});
    ExpectErrorAndReturn();
    EXPECT_THAT(TakeWarnings(), ElementsAre(HasSubstr("gstory_id")));
    EXPECT_FALSE(SessionData::Get<bool>(COMIC_STORY_FLAG)) << "the next story may be of another type";
}

TEST_F(LoadingTest, ADamagedStoryIsFetchedAgain) {
    ASSERT_TRUE(Result(StoryScripts::Fetch(kTitle, kStory, ScriptId(), ScriptFile())));
    const std::string whole = *Files::Read(ScriptFile());
    std::string damaged = whole;
    // Flips the lowest bit of one byte well behind the picture's name. The file keeps its length
    // and its script stays readable, so the damage shows only if the content itself is checked.
    damaged[whole.find("ren.png") + 5000] ^= 1;  // a byte in a character's picture
    ASSERT_FALSE(Files::Write(ScriptFile(), damaged));
    Open();
    ASSERT_TRUE(Arrives(SceneName::PlayScene));
    // Comparing inside EXPECT_TRUE keeps a failure from printing two binary packages.
    EXPECT_TRUE(Files::Read(ScriptFile()) == whole);
}

TEST_F(LoadingTest, AScriptThatStaysDamagedShowsAnErrorAndIsDeleted) {
    const std::string contents = MasterDao::SRC_DOMAIN();
    for (const char* broken : {"QS", "QS4X\x09\0\0\0index.xml\x05\0\0\0<GAME"}) {
        ASSERT_FALSE(Files::Write(ScriptFile(), broken));
        // Points to a folder without scripts, so the broken file can't be repaired by fetching it
        // again and the error must appear.
        SetContentAddress(contents + "none/");
        Open();
        ExpectErrorAndReturn();
        EXPECT_FALSE(FileUtility::IsFile(ScriptFile()));
    }
    // With the right address the same story opens, which shows that the failed attempts left
    // nothing behind that blocks it.
    SetContentAddress(contents);
    Open();
    EXPECT_TRUE(Arrives(SceneName::PlayScene));
}

TEST_F(LoadingTest, AChatResumesAtItsPositionIfTheReaderAgrees) {
    // "left" is the scenario id at which the last chat was left. The question appears only if it
    // matches the chapter being opened: "5" doesn't, so there is no answer to give and the chat
    // starts from the beginning.
    struct {
        std::string left;
        const char* answer;
        bool goesOn;
    } const cases[] = {{std::to_string(kScenario), Message::Yes, true},
                       {std::to_string(kScenario), Message::No, false},
                       {"5", nullptr, false}};
    for (const auto& each : cases) {
        SCOPED_TRACE(each.left);
        Tacet::TcPermanentData::SetData(PrefsDataKey::CHAT_STORY_SCENARIO_ID, each.left);
        // Starts with the opposite of the expected value, so the final check can't pass unless
        // loading has written the flag.
        SessionData::Set(CHAT_STORY_RESTART_FLAG, !each.goesOn);
        Enter({.gstoryId = kStory, .storyType = MGstoryDao::TYPE_CHAT});
        ASSERT_TRUE(Arrives(SceneName::StorySceneNovel));
        if (each.answer) {
            ASSERT_TRUE(Sees(Message::ChatStoryRestart));
            TapText(each.answer);
        }
        EXPECT_TRUE(Arrives(SceneName::PlaySceneChatMode));
        EXPECT_EQ(SessionData::Get<bool>(CHAT_STORY_RESTART_FLAG), each.goesOn);
    }
}

TEST_F(LoadingTest, AChatChapterFromABannerOpensAsAChat) {
    Enter({.chapterId = 1111});
    ASSERT_TRUE(Arrives(SceneName::StoryScene));
    // The screen is resized some time after the scene has opened, so its size is polled.
    EXPECT_TRUE(WaitUntil([] { return Object::FindFirst<UIRoot>()->ScreenSize() == Vec2(480, 854); }))
        << "the usual size in portrait format";
    EXPECT_TRUE(Arrives(SceneName::PlaySceneChatMode));
}

TEST_F(LoadingTest, AComicFromABannerShowsHowFarItHasLoaded) {
    Enter({.chapterId = 1131});
    // The bar may not exist yet while the scene is loading, hence the test for null before
    // IsActive.
    EXPECT_TRUE(WaitUntil([] {
        const Object* bar = Object::Find("ProgressBar");
        return bar && bar->IsActive();
    }));
    EXPECT_TRUE(Arrives(SceneName::PlaySceneComicMode));
}

TEST_F(LoadingTest, AfterAChatChapterAVisualNovelChapterOpensAsAVisualNovel) {
    const std::string story = std::to_string(kStory);
    // The bookmark points to the following chapter and says that it is a chat. The chapter opened
    // here is a different one, so the bookmark's type must not be applied to it.
    EditUser().gstoryContinueScenarioList[story] = kScenario + 1;
    EditUser().gstoryContinueChapterStoryTypeList[story] = 1;
    Enter({.gstoryId = kStory, .chapterId = kChapter});
    EXPECT_TRUE(Arrives(SceneName::PlayScene));
}

// Parse2Session returns the play mode and stores the reply's fields in the session. The mode may
// come as text or as a number: "2" and 1 both give novel, while "manga" isn't a number and falls
// back to normal.
TEST(ScriptReplyTest, MissingFieldsHaveDefaultValues) {
    EXPECT_EQ(StoryDownloadController::Parse2Session({}), E_PlayMode::normal);
    EXPECT_EQ(SessionData::Get<int>(CHAPTER_NO), -1);
    EXPECT_EQ(StoryDownloadController::Parse2Session({{"play_mode", "2"}, {"chapter_no", 3}}),
              E_PlayMode::novel);
    EXPECT_EQ(SessionData::Get<int>(CHAPTER_NO), 3);
    EXPECT_EQ(StoryDownloadController::Parse2Session({{"play_mode", "manga"}}), E_PlayMode::normal);
    // For a comic the returned mode and the stored one differ: the caller gets novel, but the
    // session keeps normal.
    SessionData::Set(COMIC_STORY_FLAG, true);
    EXPECT_EQ(StoryDownloadController::Parse2Session({{"play_mode", 1}}), E_PlayMode::novel);
    EXPECT_EQ(SessionData::Get<E_PlayMode>(PLAY_MODE), E_PlayMode::normal);
    // These tests have no fixture, so the session is reset by hand before another test reads it.
    RunStateBase::ResetAll();
}

// Builds a package with a single file named "i": a signature, the name's length, the name, the
// content's length and the content. Lengths take four bytes, lowest first, so 300 becomes 0x2c
// 0x01 0 0. Only two bytes are filled in, which limits the script to 65535 bytes.
std::string Package(std::string_view script) {
    const std::string length{static_cast<char>(script.size() & 0xff), static_cast<char>(script.size() >> 8),
                             0, 0};
    // The length 9 must be given, because the literal contains zero bytes and would otherwise end
    // at the first one.
    return std::string("QS4X\x01\0\0\0i", 9) + length + std::string(script);
}

TEST(StoryMaterialsTest, FilesUsedByAScriptAreListedOnlyOnce) {
    const std::string package = Package(
        "<GAME><SCENARIO><TEXTS><TEXT><TEXT_SE>a.ogg</TEXT_SE><TEXT_VOICE>b.ogg</TEXT_VOICE></TEXT>"
        "<TEXT><TEXT_SE/><TEXT_VOICE>c.ogg</TEXT_VOICE></TEXT><TEXT><TEXT_SE>a.ogg</TEXT_SE></TEXT>"
        "<TEXT><TEXT_CHARIMGL>ren.png</TEXT_CHARIMGL><TEXT_MOVIE>d.mp4</TEXT_MOVIE></TEXT></TEXTS></"
        "SCENARIO></GAME>");
    // a.ogg is used twice but listed once, the empty TEXT_SE adds nothing, and voices are left
    // out. The second argument adds the pictures of characters.
    EXPECT_THAT(*StoryMaterials::FilesNamedInPackage(package, false), ElementsAre("a.ogg", "d.mp4"));
    EXPECT_THAT(*StoryMaterials::FilesNamedInPackage(package, true),
                ElementsAre("a.ogg", "d.mp4", "ren.png"));
    // A signature without any file gives no list at all, which differs from an empty list.
    EXPECT_FALSE(StoryMaterials::FilesNamedInPackage("QS4X", false));
}

TEST(StoryMaterialsTest, TheNeededFilesDependOnTheKindOfStory) {
    using StoryMaterials::FilesNeededByStory;
    EXPECT_THAT(FilesNeededByStory({}), IsEmpty());
    EXPECT_THAT(FilesNeededByStory({.gstoryId = 7, .isChat = true, .isPortrait = true}),
                ElementsAre("background_img.png", "chatfiction_background_7.png"));
    EXPECT_EQ(FilesNeededByStory({.scoreDisplayType = 1}).size(), 4u);
    EXPECT_EQ(FilesNeededByStory({.scoreDisplayType = 2}).size(), 8u);
}

TEST_F(LoadingTest, RejectsPathsOutsideTheTitlesFolder) {
    TestServer contents;
    std::vector<std::string> asked;
    contents->Get(".*", [&](const httplib::Request& request, httplib::Response& reply) {
        asked.push_back(request.path);
        reply.set_content("sound", "audio/ogg");
    });
    Tacet::TcAppConfig::SRC_DOMAIN = contents.Url("");
    // The first path climbs into another title's folder and the second is absolute, so neither may
    // be requested. Only the plain name is fetched and stored under title 5.
    Finish(StoryMaterials::Fetch(5, {"../6/rain.ogg", "/etc/passwd", "rain.ogg"}));
    EXPECT_THAT(asked, ElementsAre("/dlc/common/1.0.0/5/rain.ogg"));
    EXPECT_TRUE(
        FileUtility::IsFile(FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::dlc, "5/rain.ogg")));
    // An empty result is how File and Url refuse an id that would lead out of the story's folder.
    EXPECT_TRUE(StoryScripts::File(1, 2, "../3/4").empty());
    EXPECT_TRUE(StoryScripts::Url(kTitle, 2, "../3/4").empty());
}

}  // namespace
