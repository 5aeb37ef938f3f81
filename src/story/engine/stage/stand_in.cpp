// Stands in for piece_assignment.cpp until the stage is there. Delete this file with it.

#include "story/engine/loop/story_handler.h"

namespace ScriptEngine {

void StoryHandler::AssignStoryUnits() {
    Engine2Site.OnShowText(player_.CurrentText);
    if (player_.CurrentSelector)
        Engine2Site.OnShowSelector(player_.CurrentSelector, [this](int index) { OnSelectChoice(index); });
}

void StoryHandler::AssignTextStream() {
    Engine2Site.OnSetTextOption(_Progress->CurrentSpeedValue(), _Progress->CurrentWaitValue(),
                                _Setting->BackBoardColor);
}

void StoryHandler::PlayMovieDefault(const std::shared_ptr<ArticleMovie>&, const std::function<void()>&) {}

}  // namespace ScriptEngine
