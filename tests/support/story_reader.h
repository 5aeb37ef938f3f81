// A reader who gets through the sample stories by taps.
#pragma once

#include "story/engine/loop/story_handler.h"
#include "story/engine/views/selector/selector_dialog.h"
#include "tests/support/story_run.h"

class StoryReader : public StoryRun {
protected:
    // From a chapter's button to the scene in which it plays.
    static void Open(int scenario = kScenario) {
        Enter({.gstoryId = kStory, .scenarioId = scenario});
        ASSERT_TRUE(Arrives(SceneName::StoryScene));
        ASSERT_TRUE(Arrives(SceneName::PlayScene));
    }
    // The first piece of the story is on the stage.
    static bool IsPlaying() {
        const auto* handler = ScriptEngine::StoryHandler::Singleton();
        return handler && handler->GetConfig() && !handler->IsRunningEffect() &&
               !handler->GetConfig()->ScenarioId.empty();
    }

    // Taps on, and gives the same answer to each question, or its last one. Returns the numbers of the
    // answers.
    static std::vector<std::string> Read(int answer, const std::function<bool()>& isDone) {
        std::vector<std::string> given;
        for (int beat = 0; !isDone(); ++beat) {
            if (beat > 3000) throw std::runtime_error("the story has no end");
            auto* choices = ScriptEngine::NSelectorDialog::Singleton();
            if (choices && choices->IsShown()) {
                Wait(1.2f);
                const int index = std::min(answer, static_cast<int>(choices->GetChoices().size()) - 1);
                given.push_back(std::to_string(index + 1));
                Tap(*choices->GetChoice(index));
                Wait(1.7f);
            } else {
                Tap(Vec2(100, 240));
                Wait(0.2f);
            }
        }
        return given;
    }
};
