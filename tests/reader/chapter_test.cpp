// A chapter of the sample story as a reader gets through it: from its button to its end, and back.

#include <gmock/gmock.h>

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/views/selector/selector_dialog.h"
#include "storyflow/storyflow.h"
#include "tests/support/story_run.h"

namespace {

using namespace ScriptEngine;
using CairnConfig::API_STORY_END;
using CairnConfig::API_STORY_START;
using testing::UnorderedElementsAreArray;

class ChapterTest : public StoryRun {
protected:
    void Open(int scenario = kScenario) {
        StoryHelper::SetContinueSession(kStory, scenario);
        Go(SceneName::StoryScene);
        ASSERT_TRUE(Arrives(SceneName::PlayScene));
    }

    // Taps on, and gives the same answer to each question, or its last one. Returns the numbers of the
    // answers.
    std::vector<std::string> Read(int answer, const std::function<bool()>& isDone) {
        std::vector<std::string> given;
        for (int beat = 0; !isDone(); ++beat) {
            if (beat > 3000) throw std::runtime_error("the story has no end");
            auto* choices = NSelectorDialog::Singleton();
            if (choices && choices->IsShown()) {
                Wait(1.2f);
                Look(fmt::format("{}-{:03}-choices", answer, beat));
                const int index = std::min(answer, static_cast<int>(choices->GetChoices().size()) - 1);
                given.push_back(std::to_string(index + 1));
                Tap(*choices->GetChoice(index));
                Wait(1.7f);
            } else {
                Look(fmt::format("{}-{:03}", answer, beat));
                Tap(Vec2(100, 240));
                Wait(0.2f);
            }
        }
        return given;
    }
    std::size_t Count(const char* path) const { return server_->Calls(path).size(); }
};

TEST_F(ChapterTest, IsReadOnEachPath) {
    for (int answer = 0; answer < 3; ++answer) {
        SCOPED_TRACE(fmt::format("answer {}", answer));
        const std::size_t before = Count(API_STORY_END);
        Open();
        const auto given = Read(answer, [&] { return Count(API_STORY_END) > before; });

        const Json::Object start = server_->Calls(API_STORY_START).back().fields;
        EXPECT_EQ(start.at("scenario_id"), kScenario);
        const Json::Object end = server_->Calls(API_STORY_END).back().fields;
        EXPECT_EQ(end.at("scenario_id"), kScenario);
        EXPECT_EQ(end.at("gstory_id"), "101");
        EXPECT_EQ(end.at("title_id"), kTitle);
        EXPECT_EQ(end.at("story_skip_flag"), 0);
        EXPECT_EQ(end.at("reward_chapter_appli_flag"), 1);
        std::vector<std::string> sent;
        for (const auto& [sheet, chosen] : end.at("choice_answer").as_object())
            sent.push_back(Json::TextOf(chosen));
        EXPECT_THAT(sent, UnorderedElementsAreArray(given));
        // The next chapter follows in the same scene.
        ASSERT_TRUE(
            WaitUntil([&] { return Count(API_STORY_START) == 2 * static_cast<std::size_t>(answer + 1); }));
        EXPECT_EQ(server_->Calls(API_STORY_START).back().fields.at("scenario_id"), kScenario + 1);
        EXPECT_EQ(Scenes::Active(), "PlayScene");
    }
}

}  // namespace
