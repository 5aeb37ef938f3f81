/*
 * Tests the settings that a story starts with, and the log. The Config tests feed JSON to Parse,
 * sometimes twice, and check which fields change, what Merge takes over and what ToJson writes
 * back. The log test shows that infos are limited in number and emptied when they are taken, while
 * errors stay.
 */
#include "story/engine/site/config.h"

#include "story/engine/site/log.h"
#include "tests/support/run.h"

namespace ScriptEngine {
namespace {

class StoryConfigTest : public Run {};
using StoryLogTest = Run;

TEST_F(StoryConfigTest, ReadsTheSettingsThatAStoryStartsWith) {
    Config config;
    // Set before parsing, so that the 0 expected below proves a reset. The request has an empty
    // sheet_label and no sheet_number.
    config.SheetNumber = 5;
    config.Parse(
        R"({"temp_dir":"/stories/","temp_audio_dir":"/sounds/","domain":"https://a","source":"https://b",
        "vid":77,"story_type":101,"scenario_id":"301011","sheet_label":"","choice_answer":{"1":"2"},
        "player_history":{"7":["A"]},"display_fit":"width","first_name":"花","last_name":"佐藤","bgm_flag":0,
        "language":"Japanese"})");
    EXPECT_EQ(config.TempDir + config.TempAudioDir + config.ApiUrl + config.SrcUrl,
              "/stories//sounds/https://ahttps://b");
    EXPECT_EQ(config.UserLastName + config.UserFirstName, "佐藤花");
    EXPECT_EQ(config.SheetNumber, 0);
    // The request says "width" in small letters, and the next test uses "HEIGHT": case doesn't
    // matter.
    EXPECT_EQ(config.DisplayFit, DisplayFitCode::WIDTH);
    EXPECT_EQ(config.EnableBgm, Config::Tribool::FALSE);
    EXPECT_EQ(config.TextLanguage, Config::Language::JAPANESE);
    // The values that are needed to resume are written again.
    EXPECT_EQ(
        config.ToJson(),
        R"({"vid":"77","story_type":"101","scenario_id":"301011","sheet_number":0,"choice_answer":{"1":"2"},)"
        R"("player_history":{"7":["A"]}})");
}

TEST_F(StoryConfigTest, KeepsFieldsThatARequestDoesNotSet) {
    // Each request is parsed on top of the same first one. Text that isn't a JSON object, nulls,
    // an empty id and unknown words change nothing. The last case does change fields: the number 2
    // becomes the id "2", a bgm_flag of 2 means NONE, and an empty list clears the choices, which
    // null doesn't.
    const struct {
        const char* request;
        const char* scenario;
        DisplayFitCode fit;
        Config::Tribool music;
        std::size_t choices;
    } cases[] = {
        {"no JSON", "1", DisplayFitCode::HEIGHT, Config::Tribool::TRUE, 1},
        {"[1]", "1", DisplayFitCode::HEIGHT, Config::Tribool::TRUE, 1},
        {R"({"scenario_id":"","display_fit":"deep","bgm_flag":"on"})", "1", DisplayFitCode::HEIGHT,
         Config::Tribool::TRUE, 1},
        {R"({"scenario_id":null,"display_fit":null,"bgm_flag":null,"choice_answer":null})", "1",
         DisplayFitCode::HEIGHT, Config::Tribool::TRUE, 1},
        {R"({"scenario_id":2,"bgm_flag":2,"choice_answer":[]})", "2", DisplayFitCode::HEIGHT,
         Config::Tribool::NONE, 0},
    };
    for (const auto& [request, scenario, fit, music, choices] : cases) {
        Config config;
        // Gives each field a known value first, so that a kept value can be told from a changed
        // one.
        config.Parse(R"({"scenario_id":"1","display_fit":"HEIGHT","bgm_flag":1,"choice_answer":{"1":"1"}})");
        config.Parse(request);
        EXPECT_EQ(config.ScenarioId, scenario) << request;
        EXPECT_EQ(config.DisplayFit, fit) << request;
        EXPECT_EQ(config.EnableBgm, music) << request;
        EXPECT_EQ(config.Choiced.size(), choices) << request;
    }
}

TEST_F(StoryConfigTest, MergingDoesNotCopyTheNextScriptAndStep) {
    Config config, other;
    config.ScenarioId = "1";
    config.UserFirstName = "花";
    // All three get the same value, but only ScenarioId may arrive in config. The other two must
    // stay empty there.
    other.ScenarioId = other.GotoScenarioId = other.SheetLabel = "2";
    other.EnableBgm = Config::Tribool::FALSE;
    config.Merge(other);
    EXPECT_EQ(config.ScenarioId, "2");
    // The other config sets no first name, so the existing one isn't overwritten.
    EXPECT_EQ(config.UserFirstName, "花");
    EXPECT_EQ(config.GotoScenarioId + config.SheetLabel, "");
    EXPECT_EQ(config.EnableBgm, Config::Tribool::FALSE);
}

TEST_F(StoryLogTest, KeepsTheNewestLinesAndAllErrors) {
    Log::Error("first");
    for (int line = 1; line <= 40; ++line) Log::Info("{}", line);
    // An empty text adds no entry, otherwise the infos wouldn't end with "40" below.
    Log::WriteInfo("");
    const std::string infos = Log::TakeInfos();
    // Of the 40 numbers, 9 to 40 are left, so the log keeps 32 entries. The older "first" was
    // pushed out of the infos, but is still among the errors.
    EXPECT_EQ(infos.substr(0, 6), "9\n\n10\n");
    EXPECT_EQ(infos.substr(infos.size() - 3), "40\n");
    EXPECT_EQ(Log::TakeInfos(), "");
    Log::Error("second");
    EXPECT_EQ(Log::Errors(), "first\n\nsecond\n");
    // An error is also written to the infos, where it can be taken like any other line.
    EXPECT_EQ(Log::TakeInfos(), "second\n");
}

}  // namespace
}  // namespace ScriptEngine
