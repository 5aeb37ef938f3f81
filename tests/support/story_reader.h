// A reader who gets through the sample stories by taps.
#pragma once

#include "story/engine/loop/story_handler.h"
#include "story/engine/views/selector/selector_dialog.h"
#include "tests/support/story_run.h"

class StoryReader : public StoryRun {
protected:
    static constexpr int kSecondChapter = 201012;  // in which some answers cost hearts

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

    static bool IsAsked() {
        const auto* choices = ScriptEngine::NSelectorDialog::Singleton();
        return choices && choices->TakesAnswers();
    }
    static void ReadOn() {  // to the next question, as soon as it could be read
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
        ReadOn();
    }
    // Up to the question whether they are to be bought.
    void AskForAllChoices() {
        server_->Set("all_choices", kStory);
        Result(CommonWebRequest::RefreshUser());
        Open(kSecondChapter);
        TapText("♡選択肢を全て交換");
    }
};
