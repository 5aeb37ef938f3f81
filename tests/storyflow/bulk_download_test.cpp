// Tests the download of all scripts of a story, and the shortcut to the last story.

#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "interfaces/story_scripts.h"
#include "interfaces/storyflow.h"
#include "platform/files/assets.h"
#include "platform/files/files.h"
#include "platform/scene/component_types.h"
#include "shell/language/language_manager.h"
#include "shell/popups/popup_panel.h"
#include "shell/texts/message.h"
#include "tests/support/story_run.h"

namespace {

using CairnConfig::API_GET_STORY_SCRIPT_LIST_API;

// Holds the shared steps for a bulk download. The tests of the shortcut reuse it under another
// name, since they need the same scenes.
class BulkDownloadTest : public StoryRun {
protected:
    BulkDownloadTest() { Assets::AddFolder(SourceFolder() / "tests/storyflow/assets"); }

    void Download() {
        // The callback runs when the download's popup has closed, which is later than the moment
        // when the story is marked as downloaded.
        StoryScripts::FetchAll(kTitle, kStory, [this] { isClosed_ = true; });
    }
    static bool IsKnown() { return PrefsCustomData::IsCheckData(PrefsDataKey::BULK_DOWNLOAD_DATA, kStory); }

    bool isClosed_ = false;
};

TEST_F(BulkDownloadTest, ADownloadedStoryPlaysWithoutFetchingItsScriptAgain) {
    // An outdated script, which the download must delete.
    const std::filesystem::path old = StoryScripts::File(kTitle, kStory, "1");
    // Write returns an error, so a false result means success. The id "1" isn't the current
    // script's id, which makes this file outdated.
    ASSERT_FALSE(Files::Write(old, "old"));
    Download();
    ASSERT_TRUE(WaitUntil([] { return IsKnown(); }));
    EXPECT_FALSE(std::filesystem::exists(old));
    ASSERT_TRUE(Sees("完了しました"));
    TapText(Message::Yes);
    EXPECT_TRUE(WaitUntil([this] { return isClosed_; }));

    const std::filesystem::path file = StoryScripts::File(kTitle, kStory, ScriptId());
    const auto bytes = Files::Read(file);
    ASSERT_TRUE(bytes);
    // A script that is fetched again would be written again, so an unchanged modification time
    // shows that the stored file was used.
    const auto time = std::filesystem::last_write_time(file);
    Enter({.gstoryId = kStory, .scenarioId = kScenario});
    ASSERT_TRUE(Arrives(SceneName::PlayScene));
    EXPECT_EQ(std::filesystem::last_write_time(file), time);
}

TEST_F(BulkDownloadTest, AStoryWithMissingScriptsIsNotMarkedAsDownloaded) {
    Download();
    ASSERT_TRUE(WaitUntil([] { return IsKnown(); }));
    // The mark belongs to a language. The story counts as unknown after the switch, although
    // nothing was deleted.
    LanguageManager::SetCurrentLanguage(LanguageManager::LanguageCode::fr);
    EXPECT_FALSE(IsKnown()) << "another language has other scripts";

    // Marks the story again, now for French, and stores a script that can't be read. Playing it
    // must therefore reveal that the mark is wrong.
    PrefsCustomData::Set(PrefsDataKey::BULK_DOWNLOAD_DATA, kStory);
    ASSERT_FALSE(Files::Write(StoryScripts::File(kTitle, kStory, ScriptId()), "damaged"));
    // Moves the script source to a local port where no server is expected, so the damaged file
    // can't be replaced by a fresh copy.
    MasterDao::CheckConfigData(
        *Json::Parse(R"({"config_data": {"other": {"src_domain": "http://127.0.0.1:1/"}}})"));
    Enter({.gstoryId = kStory, .scenarioId = kScenario});
    EXPECT_TRUE(WaitUntil([] { return !IsKnown(); }));
}

TEST_F(BulkDownloadTest, CanBeCancelledAtAnyTime) {
    // Keeps the reply away for five seconds, so the tap on the cancel button falls into the
    // running request.
    server_->Delay(API_GET_STORY_SCRIPT_LIST_API, std::chrono::seconds(5));
    Download();
    Tap("CancelButton");
    EXPECT_TRUE(WaitUntil([this] { return isClosed_; }));
    EXPECT_FALSE(IsKnown());
}

TEST_F(BulkDownloadTest, ClosesWithAMessageIfThereAreNoScripts) {
    server_->SetFault(API_GET_STORY_SCRIPT_LIST_API, 200, R"({"result": true, "data": {"script_list": {}}})");
    Download();
    // The message lies over the popup of the download, which makes two. The callback must wait
    // until the reader has confirmed the message.
    ASSERT_TRUE(WaitUntil([] { return *PopupPanel::popupCount == 2; }));
    EXPECT_FALSE(isClosed_);
    TapText(Message::Yes);
    EXPECT_TRUE(WaitUntil([this] { return isClosed_; }));
}

using LastStoryShortcutTest = BulkDownloadTest;

TEST_F(LastStoryShortcutTest, TheShortcutOnTheDevicesHomeScreenOpensTheLastStory) {
    Object* shortcut = Object::Create("LoadStory");
    // The component is found by its name and its method is called through the type information, so
    // this test needs no header for it.
    const TypeInfo& type = *Types::Find("LoadStory");
    Component* story = type.add(*shortcut);
    const auto call = [&] { (*type.FindMethod("Load"))(*story, ""); };
    call();
    // Nothing should happen here, so there is no event to wait for. A fixed time gives a wrong
    // start the chance to show up.
    Wait(1);
    EXPECT_EQ(SessionData::Get(SessionDataKey::STORY_VISIT).scenarioId, 0) << "no story was started yet";
    ShortCutStoryHelper::SetStory({{"m_scenario_id", kScenario},
                                   {"gstory_id", kStory},
                                   {"title_id", kTitle},
                                   {"story_type_id", 2},
                                   {"chapter_story_type_id", 0}});
    call();
    EXPECT_TRUE(Arrives(SceneName::StoryScene));
    EXPECT_EQ(SessionData::Get(SessionDataKey::STORY_VISIT).scenarioId, kScenario);
}

}  // namespace
