// The reader of visual novels. It tells the engine what to play and how it should look, and the server what
// was read; one script may follow another in the same scene. See normal/ for the steps of the way.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "seekstory/seekstory.h"
#include "shell/calls/fields.h"
#include "story/engine/site/controller.h"
#include "story/engine/site/finish_setting.h"
#include "story/engine/site/text_progress.h"
#include "story/engine/views/selector/selector_controller.h"

class PersonalConfig;

class ScriptEngineController : public Component,
                               public SceneSingleton<ScriptEngineController>,
                               public ScriptEngine::Site::IController,
                               public ScriptEngine::SelectorSite {
public:
    enum class ControllState { NONE, PREPARING, READY };

    ControllState State() const { return _State; }
    bool IsReady() const { return _State == ControllState::READY; }

    void OnEngineAwake() override { InitializeParams(); }
    void OnEngineStart(const std::shared_ptr<ScriptEngine::Config>& config) override;
    void OnChoiceSelected(int index) override { OnSelectChoiced(index); }

protected:
    void OnCreate() override;
    void OnPause(bool paused) override;
    void OnDestroy() override;

private:
    using ConfigRef = std::shared_ptr<PersonalConfig>;

    // normal/set_up.cpp: before the first script, and what the engine shows and asks while it plays
    void InitializeParams() const;
    bool OnPressAnywhere() const;

    // normal/script_fetch.cpp
    void OnBeforeLoadScript(const ConfigRef& config);
    Task<> DownloadCurrentStory(std::string gstoryId, std::string scriptId);

    // normal/script_start.cpp
    void OnAfterScriptLoad(const ConfigRef& config);
    Task<> StoryStart(ConfigRef config);
    void TakeStartReply(const Json::Object& reply, PersonalConfig& config);
    void Prefetch(const Json::Object& reply);
    void ReportSlowChange(int scenarioId);

    // normal/script_end.cpp
    Task<> OnEndScriptTask(ConfigRef config);
    Task<> StoryEnd(Json::Object fields, ConfigRef config);
    bool OnCheckedNextStory(PersonalConfig& config);  // false: nothing follows, and nothing ends
    void SendFirstEndings(const PersonalConfig& config);

    // normal/scene_exit.cpp
    Task<> OnGotoAnotherSceneTask(ConfigRef config);
    Task<> GoingToOtherScene(ConfigRef config);

    // normal/selector.cpp
    Task<> OnShowSelector(std::shared_ptr<ScriptEngine::ArticleSelector> selector,
                          ScriptEngine::SelectChoiceHandler choose);
    void OnSelectChoiced(int index);

    Task<> PlaySeek(std::string scriptId, SeekStorySceneHandler::SeekPlayTiming timing);

    ControllState _State = ControllState::NONE;
    bool playbackStarted = false;    // until then the scene is covered
    bool isTry = false;              // a script is on its way
    bool _ShowingSeekStory = false;  // a game plays over the story
    bool _OnBusyStartApi = false;    // the server hasn't said yet what the next choices cost
    bool _SelectorShowing = false;
    ScriptEngine::SelectChoiceHandler _OnSelectChoice;
    ScriptEngine::FinishDestination _FinishDestination{};
    std::optional<double> scriptEnd_;  // when the last script ended, on the app's clock
};
