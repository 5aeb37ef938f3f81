// Shows a new reader once what answers cost, and presents the hearts for the first one.
#pragma once

#include "platform/scene/object.h"
#include "platform/scene/task.h"

class PersonalConfig;

class SelectPayTutorialController {
public:
    using ConfigRef = std::shared_ptr<const PersonalConfig>;

    static bool _IsTutorial(const PersonalConfig& config);       // of the question on the screen
    static bool _IsScoreTutorial(const PersonalConfig& config);  // the way to the special ending

    // Begins with the question: the choices wait until it is over.
    Task<> PlayStart(ConfigRef config);
    Task<> Selected();  // before the answer is sent

private:
    Task<> StartAddHeartTutorial(ConfigRef config);

    Ref<Object> balloon_;  // over the answer that can be chosen
};
