/*
 * Checks how a change of language reaches the captions, the downloaded scripts and the calls to
 * the server. Choose changes it through the popup, as a reader does, while other tests set it
 * directly in LanguageManager. The results are read from the caption of one title, from the
 * script's file and from the calls that the sample server has counted.
 */
#include "account/language/language_popup.h"
#include "core/storage/file_utility.h"
#include "interfaces/story_scripts.h"
#include "interfaces/storydetail.h"
#include "sample/server/http/wire.h"
#include "shell/language/language_manager.h"
#include "shell/language/translations.h"
#include "tests/support/story_run.h"

using LanguageManager::LanguageCode;

namespace {

class LanguageTest : public StoryRun {
protected:
    // Opens the popup as a task of the UI root, works it by taps and returns once the task has
    // ended. A failed ASSERT leaves only this function, not the test that called it.
    static void Choose(const char* language) {
        bool isDone = false;
        // The flag is a parameter and not a capture, because the lambda object is gone after this
        // statement while the coroutine still runs. Parameters live on in the coroutine's frame,
        // captures don't.
        Root()->Get<UIRoot>()->Start([](bool& done) -> Task<> {
            co_await LanguagePopup::Choose();
            done = true;
        }(isDone));
        ASSERT_TRUE(Sees("言語設定"));
        Tap("SortPullDown");
        TapText(language);
        TapText("OK");
        ASSERT_TRUE(WaitUntil([&] { return isDone; }));
        Wait(1);
    }
    static std::string Caption() {
        return MTranslateDao::TitleCaption(*MasterDao::MTitleDao()->GetDto(kTitle));
    }
};

TEST_F(LanguageTest, CaptionsAreInTheChosenLanguage) {
    const std::string original = Caption();
    Choose("ENGLISH");
    // The caption may change some time after the popup has closed, so the test waits for it.
    EXPECT_TRUE(WaitUntil([] { return Caption().starts_with("Two grown-ups"); }));
    StoryDetail::Show(kStory);
    EXPECT_TRUE(Sees("A small bookshop by the river"));
    Wait(1);
    BeginNewRun();
    EXPECT_EQ(LanguageManager::CurrentLanguage(), LanguageCode::en) << "the language is stored on the device";
    LanguageManager::SetCurrentLanguage(LanguageCode::jp);
    Result(MasterDao::Using(CommonWebRequest::Api(CairnConfig::API_GET_MASTER_CHECK)));
    EXPECT_EQ(Caption(), original);
}

TEST_F(LanguageTest, AnInvalidCaptionIsSkipped) {
    // Sets the reply to the next caption requests and starts loading without waiting for the end,
    // so the callers wait for a visible effect.
    const auto answer = [this](const Json::Array& captions) {
        server_->SetFault(CairnConfig::API_GET_TRANSLATION, 200,
                          Sample::Wire::Success({{"title_caption", captions}}));
        Caller().Start(MTranslateDao::Using(MTranslateDao::TYPE_TITLE_CAPTION));
    };
    LanguageManager::SetCurrentLanguage(LanguageCode::en);
    const Json::Object good{{"m_translate_id", 1},
                            {"language_code", 0},
                            {"word", "A caption"},
                            {"translation_type", 1},
                            {"link_primary_id", kTitle}};
    // The invalid caption comes first, so the good one is found only if loading goes on after it.
    answer({Json::Object(), good});
    EXPECT_TRUE(WaitUntil([] { return Caption() == "A caption"; }));
    // With no valid caption left in the reply, the reader gets an error popup.
    answer({Json::Object()});
    EXPECT_TRUE(Sees("読み込めませんでした"));
    TapText("はい");
    Wait(1);
    EXPECT_EQ(TakeWarnings().size(), 3);
}

TEST_F(LanguageTest, ChangingTheLanguageDownloadsScriptsAgain) {
    const std::string script = ScriptId();
    const auto file = StoryScripts::File(kTitle, kStory, script);
    const auto fetch = [&] { return Result(StoryScripts::Fetch(kTitle, kStory, script, file)); };
    ASSERT_TRUE(fetch());
    EXPECT_EQ(CountCalls(CairnConfig::API_GET_TRANSLATE_STORY), 0U);
    LanguageManager::SetCurrentLanguage(LanguageCode::none);
    EXPECT_TRUE(FileUtility::IsFile(file)) << "the language is the same, so the file stays";
    LanguageManager::SetCurrentLanguage(LanguageCode::fr);
    // The file goes as soon as the language changes, before anything is fetched again.
    EXPECT_FALSE(FileUtility::IsFile(file));
    ASSERT_TRUE(fetch());
    EXPECT_TRUE(FileUtility::IsFile(file));
    // The first fetch made no translation call, so this single call belongs to the fetch after the
    // change to French.
    const auto calls = server_->Calls(CairnConfig::API_GET_TRANSLATE_STORY);
    ASSERT_EQ(calls.size(), 1U);
    EXPECT_EQ(calls[0].fields.at("lang"), "fr");
}

// The counts add up over the test: French makes the first call, English the second, and Japanese
// leaves the count at 2.
TEST_F(LanguageTest, ChoosingATranslationLoadsItsCaptions) {
    Choose("FRENCH");
    EXPECT_EQ(CountCalls(CairnConfig::API_GET_TRANSLATION), 1U);
    Choose("ENGLISH");
    EXPECT_EQ(CountCalls(CairnConfig::API_GET_TRANSLATION), 2U);
    Choose("JAPANESE");
    EXPECT_EQ(CountCalls(CairnConfig::API_GET_TRANSLATION), 2U) << "Japanese needs no translation";
}

}  // namespace
