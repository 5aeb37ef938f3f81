// A reader of the second sample chapter, in which some answers cost hearts.
#pragma once

#include "shell/calls/fetch_reader.h"
#include "tests/support/story_reader.h"

class ChoosingReader : public StoryReader {
protected:
    static constexpr int kSecondChapter = 201012;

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
        Result(CommonWebRequest::FetchReader());
        Open(kSecondChapter);
        ASSERT_TRUE(Sees("♡選択肢を全て交換"));
        Wait(1);
        TapText("♡選択肢を全て交換");
    }
};
