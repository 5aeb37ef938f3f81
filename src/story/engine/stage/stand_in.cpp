// Stands in for piece_assignment.cpp and audio_effect_player.cpp until the stage is there. Delete this file
// with it.

#include "story/engine/audio/audio_effect_player.h"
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

void AudioEffectPlayer::OnStart() {}
void AudioEffectPlayer::Play(const std::shared_ptr<AudioClip>&) {}

}  // namespace ScriptEngine
