// Runs one story at a time: loads it, advances the player, and passes each step of the story to the stage,
// and its text to the app. HierarchyBuilder adds the handler to the stage's root.
//
// The app sets its callbacks on Engine2Site, and controls the story through Site2Engine().
#pragma once

#include "platform/scene/scene_singleton.h"
#include "story/engine/loop/stage.h"
#include "story/engine/player/player.h"
#include "story/engine/site/delegate_engine2site.h"
#include "story/engine/site/delegate_site2engine.h"
#include "story/engine/site/error.h"

namespace ScriptEngine {

class StoryHandler : public Component, public SceneSingleton<StoryHandler>, public DelegateSite2Engine {
public:
    ConfigHandler OnStarted;  // called when the handler starts, to notify the reader screen
    DelegateEngine2Site Engine2Site;
    DelegateSite2Engine& Site2Engine() { return *this; }

    // The run's own configuration, not a copy. Null until the start request has been read.
    const std::shared_ptr<Config>& GetConfig() const { return config_; }
    ScriptEngine::Player& Player() { return player_; }
    // Returns a copy of the reading speed, such as AUTO_LOW or SKIP. To change the speed, pass the copy to
    // OnReceiveTextProgress.
    std::shared_ptr<TextProgress> Progress() const { return progress_->Clone(); }
    // A copy of the reader's options. To change them, pass the copy to OnReceivePlaySetting.
    std::shared_ptr<PlaySetting> Setting() const { return setting_->Clone(); }
    std::vector<std::string> PlayerTextHistory() const { return player_.HistoryText(); }
    Config::Dictionary PlayerChoiced() const { return player_.Choiced(); }

    void Load(const std::string& json);  // ends the running story and starts the requested one
    void Unload();                       // ends the running story
    void Finish();                       // ends the run and leaves the scene
    void ChangeAuto2Manual();            // ends automatic reading, skipping and going back

    // Go to the next step of the story or, at the speed AUTO_BACK, to the previous one. While
    // IsRunningEffect() is true, the story stays at the current step.
    void MoveLastUnit();  // completes the text or, if it is complete already, goes to the next step
    void MoveNextUnit();  // goes to the next step, even if the text isn't complete
    // Goes to the next step, if the story is ready for it. If it returns false, call it again in the next
    // frame.
    bool ReadyToNext();
    bool IsRunningEffect() const;  // whether the story must wait; also true while a question is shown
    // Whether the menu is open, or a popup covers the object `part`. In both cases, the story doesn't advance
    // by itself.
    bool IsInterrupted(const Object& part) const;

    // AssignStoryUnits and its helpers are defined in stage/piece_assignment.cpp.
    void AssignStoryUnits();  // shows the current step of the story: its pictures, text and sounds
    void AssignTextStream();  // applies the reading speed, the text box's colour and the volumes
    // Plays the movie, then calls `done`. If the movie is null, does neither.
    void PlayMovieDefault(const std::shared_ptr<ArticleMovie>& movie, const std::function<void()>& done);
    void OnSelectChoice(int index);         // answers the question; `index` counts all its children
    void OnError(const Error::Item& item);  // logs the error, and shows it to the reader

    // Commands from the app and the views, explained in DelegateSite2Engine.
    void OnPressAnywhere() override;
    void OnFastForward() override;
    void OnAutoForward() override;
    void OnStopForward() override;
    void OnReceiveTextProgress(std::shared_ptr<TextProgress> progress) override;
    void OnLoadScript(const std::string& script, int sheet, const std::string& label) override;
    void OnSetBgm(bool on) override;
    void OnSetSe(bool on) override;
    void OnSetVoice(bool on) override;
    void OnSetVibration(bool on) override;
    void OnReceiveFinishSetting(const FinishSetting& setting) override;
    void OnReceivePlaySetting(std::shared_ptr<PlaySetting> setting) override;
    void OnReceiveJumpOrder(StoryJumpType jump) override;
    void OnRequestToShowHistory(const ReadyToShowHistoryHandler& ready) override;
    void OnShownFullText() override;
    void OnShownMenu(bool shown) override { isMenuShown_ = shown; }
    void OnReceiveErrorAction(ErrorActionType action) override;
    void OnSetNovelBgm(bool on) override;
    void OnAudioChanged(std::span<const std::shared_ptr<ArticleSound>> sounds) override;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnUpdate() override;

private:
    Stage& GetStage() const { return *GetOrAdd<Stage>(); }

    void AssignSelector();
    SelectChoiceHandler ChoiceHandler();
    NovelBlockData LoadToSelector();
    ChatBlockData ChatLoadToSelector();
    // `note` adds the current step to the block.
    template <class Block>
    Block LoadBlock(const std::function<void(Block&)>& note);

    Task<> Starting();    // applies the stored start request or, after a while, the defaults
    Task<> StartStory();  // loads the script GotoScenarioId, and shows its first step
    void AssignConfig(const std::string& json);
    void InitializeConfig(const std::string& json);
    void OnEndStory();
    void StepAutomatically();
    void ShowStep();
    void ShowReadingModeIcons();
    void HideReadingModeIcons();

    ScriptEngine::Player player_;
    std::shared_ptr<Config> config_;
    std::shared_ptr<TextProgress> progress_ = std::make_shared<TextProgress>();
    std::shared_ptr<PlaySetting> setting_ = std::make_shared<PlaySetting>();
    TaskHandle storyStart_;
    bool isFinished_ = false;
    bool isMenuShown_ = false;
};

}  // namespace ScriptEngine
