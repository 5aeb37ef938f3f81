// Reads the sample stories by tapping.
#pragma once

#include "story/engine/loop/story_handler.h"
#include "story/engine/views/selector/selector_dialog.h"
#include "tests/support/story_run.h"

class StoryReader : public StoryRun {
protected:
    static constexpr int kSecondChapter = 201012;  // some of its answers cost hearts

    static void Open(int scenario = kScenario, int story = kStory) {
        Enter({.gstoryId = story, .scenarioId = scenario});
        ASSERT_TRUE(Arrives(SceneName::StoryScene));
        ASSERT_TRUE(Arrives(SceneName::PlayScene));
    }
    static bool IsPlaying() {
        const auto* handler = ScriptEngine::StoryHandler::Singleton();
        return handler && handler->GetConfig() && !handler->IsRunningEffect() &&
               !handler->GetConfig()->ScenarioId.empty();
    }

    // Taps through the story until `isDone` returns true. `answer`: index of the answer to give to each
    // question; the last answer is given if there are fewer. Returns the numbers of the given answers, from
    // 1.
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

    static bool IsAsked() {
        const auto* choices = ScriptEngine::NSelectorDialog::Singleton();
        return choices && choices->TakesAnswers();
    }
    static void ReadToNextQuestion() {  // waits until the question accepts taps
        ReadUntilAsked();
        Wait(1);
    }
    static void ReadUntilAsked() {
        Read(0, [] {
            const auto* choices = ScriptEngine::NSelectorDialog::Singleton();
            return choices && choices->IsShown();
        });
        ASSERT_TRUE(WaitUntil(IsAsked));
    }
    static void ReadToQuestion() {
        Open(kSecondChapter);
        ReadToNextQuestion();
    }
    // Opens a chapter, and then the question whether to buy all its answers at once.
    void AskForAllChoices() {
        server_->Set("all_choices", kStory);
        Result(CommonWebRequest::RefreshUser());
        Open(kSecondChapter);
        TapText("♡選択肢を全て交換");
    }
};
