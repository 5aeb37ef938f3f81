// The reader of visual novels. See normal/ for the steps of its way.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "reader/common/reader_controller.h"
#include "seekstory/seekstory.h"
#include "story/engine/views/selector/selector_controller.h"

class ScriptEngineController : public ReaderController,
                               public SceneSingleton<ScriptEngineController>,
                               public ScriptEngine::SelectorSite {
public:
    void OnChoiceSelected(int index) override { OnSelectChoiced(index); }

protected:
    void OnPause(bool paused) override;
    void OnDestroy() override;

private:
    // normal/set_up.cpp
    void SetSiteConfigs() const override;
    PlayMode Mode() const override { return PlayMode::normal; }
    void SetDelegates(ScriptEngine::DelegateEngine2Site& engine) override;
    bool OnPressAnywhere() override;

    // normal/script_start.cpp
    void OnAfterScriptLoad(const ConfigRef& config) override;
    Task<> StoryStart(ConfigRef config) override;
    void TakeStartReply(const Json::Object& reply, PersonalConfig& config) override;
    Task<> AfterScriptLoad(ConfigRef config);
    void ReportSlowChange(int scenarioId);

    // normal/script_end.cpp
    Task<> OnEndScriptTask(ConfigRef config);
    bool OnCheckedNextStory(PersonalConfig& config) override;
    void SendFirstEndings(const PersonalConfig& config);

    // normal/scene_exit.cpp
    Task<> OnGotoAnotherSceneTask(ConfigRef config) override;
    Task<> GoingToOtherScene(ConfigRef config) override;

    // normal/selector.cpp
    Task<> OnShowSelector(std::shared_ptr<ScriptEngine::ArticleSelector> selector,
                          ScriptEngine::SelectChoiceHandler choose);
    void OnSelectChoiced(int index);

    Task<> PlaySeek(std::string scriptId, SeekStorySceneHandler::SeekPlayTiming timing);

    bool _ShowingSeekStory = false;  // a game plays over the story
    bool _OnBusyStartApi = false;    // the server hasn't said yet what the next choices cost
    bool _SelectorShowing = false;
    ScriptEngine::SelectChoiceHandler _OnSelectChoice;
    std::optional<double> scriptEnd_;  // when the last script ended, on the app's clock
};
