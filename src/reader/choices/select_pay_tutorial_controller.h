// Tutorial about answers that cost hearts. It is shown once, and gives the reader the hearts for the first
// answer.
#pragma once

#include "platform/scene/object.h"
#include "platform/scene/task.h"

class PersonalConfig;

class SelectPayTutorialController {
public:
    using ConfigRef = std::shared_ptr<const PersonalConfig>;

    static bool _IsTutorial(const PersonalConfig& config);  // whether to explain the prices at this question
    // Whether to explain the score for the special ending.
    static bool _IsScoreTutorial(const PersonalConfig& config);

    // Explains answers that cost hearts, the score for the special ending, or both. No answer can be chosen
    // until this is over. Call it when the question appears.
    Task<> PlayStart(ConfigRef config);
    Task<> Selected();  // removes the tutorial's balloon; call it before the chosen answer is sent

private:
    Task<> StartAddHeartTutorial(ConfigRef config);

    Ref<Object> balloon_;
};
