// The part of the story handler that shows the current step of the story.

#include "core/storage/session_data.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/resources/texture_manager.h"
#include "story/engine/site/log.h"

namespace ScriptEngine {
namespace {

// Either flag selects the chat block in novel mode; without both, the novel block is used.
bool IsScrollingStory() {
    return SessionData::Get<bool>(SessionDataKey::CHAT_STORY_FLAG) ||
           SessionData::Get<bool>(SessionDataKey::COMIC_STORY_FLAG);
}

}  // namespace

// Novel mode hands over a whole block in one call and returns; the other modes show just the
// player's current step on the stage.
void StoryHandler::AssignStoryUnits() {
    if (setting_->PlayMode == PlaySetting::E_PlayMode::novel) {
        // Collecting the block moves the player forward, so afterwards it stands at the question
        // or the end, no longer at the step where this call began.
        IsScrollingStory() ? Engine2Site.OnShowChatBlock(ChatLoadToSelector())
                           : Engine2Site.OnShowNovelBlock(LoadToSelector());
        return;
    }
    Log::Info("{}", player_.CurrentPointerString());
    if (!player_.CurrentSelector) TextureManager::Sweep();

    Stage& stage = GetStage();
    stage.AssignStoryArticleImages(player_.CurrentImages);
    for (const std::string& name : player_.PicturesAhead()) TextureManager::Prepare(name);
    Engine2Site.OnShowText(player_.CurrentText);
    stage.AssignStoryActParticles(player_.ParticlesImage);
    stage.AssignStoryArticleAnimation(player_.CurrentAnimations);
    stage.AssignStoryArticlePrefab(player_.CurrentPrefabs);
    stage.AssignStoryArticlePlayer(player_.CurrentPlayer);
    // A question ends the step here. Camera, movie and sounds aren't assigned, which is why the
    // sounds of the step before play on.
    if (player_.CurrentSelector) return AssignSelector();
    stage.AssignStoryActEffect(player_.CurrentCamera, setting_->EnableVibrate);
    // The callback may outlive this handler, so it checks the reference before it moves the story
    // on.
    const Ref self = this;
    Engine2Site.OnPlayMovie(player_.CurrentMovie, [self] {
        if (self) self->MoveNextUnit();
    });
    stage.AssignStoryArticleSound(player_.Sounds);
}

// Pictures and sounds continue during a question. The icons for skipping and automatic reading are hidden.
void StoryHandler::AssignSelector() {
    Engine2Site.OnShowSelector(player_.CurrentSelector, ChoiceHandler());
    // Only the display changes: nothing here switches off the modes in `progress_`.
    if (progress_->IsSkip()) Engine2Site.OnShowSkip(false);
    if (progress_->IsAutoForward()) Engine2Site.OnShowForward(nullptr);
}

SelectChoiceHandler StoryHandler::ChoiceHandler() {
    const Ref self = this;
    return [self](int index) {
        if (self) self->OnSelectChoice(index);
    };
}

// Collects the current step and the following ones, up to the next question or the end.
template <class Block>
Block StoryHandler::LoadBlock(const std::function<void(Block&)>& note) {
    Block block;
    // If the player isn't playing, the block gets no lines. If the current step already holds a
    // question, that step is the whole block and the player doesn't move.
    if (player_.Status() == PlayStatus::Playing) {
        note(block);
        if (!player_.CurrentSelector) player_.NextToSelector([&] { note(block); });
    }
    block.playStatus = PlayStatus::Playing;
    block.CallBack_SelectChoice = ChoiceHandler();
    // The status is read again because collecting may have reached the end of the story.
    if (player_.Status() != PlayStatus::Finished) return block;
    block.playStatus = PlayStatus::Finished;
    // Runs before the block is returned, so the story has ended by the time the site receives its
    // last lines.
    OnEndStory();
    return block;
}

NovelBlockData StoryHandler::LoadToSelector() {
    // A line is built from the player's state at that moment, so this must run while the player
    // stands on the step.
    return LoadBlock<NovelBlockData>([this](NovelBlockData& block) { block.Lines.emplace_back(player_); });
}

ChatBlockData StoryHandler::ChatLoadToSelector() {
    // Lines and images grow together, so the same index in both belongs to the same step.
    return LoadBlock<ChatBlockData>([this](ChatBlockData& block) {
        block.Lines.emplace_back(player_);
        block.Images.emplace_back(player_);
    });
}

void StoryHandler::AssignTextStream() {
    Engine2Site.OnSetTextOption(progress_->CurrentSpeedValue(), progress_->CurrentWaitValue(),
                                setting_->BackBoardColor);
    GetStage().SetVolumes(*setting_);
}

void StoryHandler::PlayMovieDefault(const std::shared_ptr<ArticleMovie>& movie,
                                    const std::function<void()>& done) {
    // A null movie only skips the log entry; it is still passed on to the stage.
    if (movie) Log::Info("PlayingMovieDefault(): {}", movie->Name.value_or(""));
    GetStage().PlayMovie(movie, done);
}

}  // namespace ScriptEngine
