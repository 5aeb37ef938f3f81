// What the readers of all kinds of stories share. They tell the engine what to play and how it should look,
// bring its scripts, tell the server what was read, and know the way back. One script may follow another in
// the same scene.
#pragma once

#include "platform/scene/component.h"
#include "reader/options/personal_config.h"
#include "shell/calls/fields.h"
#include "story/engine/site/controller.h"
#include "story/engine/site/delegate_engine2site.h"
#include "story/engine/site/finish_setting.h"
#include "story/engine/site/play_setting.h"

class ReaderController : public Component, public ScriptEngine::Site::IController {
public:
    enum class ControllState { NONE, PREPARING, READY };

    ControllState State() const { return state_; }
    bool IsReady() const { return state_ == ControllState::READY; }

    void OnEngineAwake() override { InitializeParams(); }
    void OnEngineStart(const std::shared_ptr<ScriptEngine::Config>& config) override;

protected:
    using ConfigRef = std::shared_ptr<PersonalConfig>;
    using PlayMode = ScriptEngine::PlaySetting::E_PlayMode;

    void OnCreate() override;

    // What each kind of reader does in its own way.
    virtual void SetSiteConfigs() const = 0;
    virtual PlayMode Mode() const = 0;
    virtual void SetDelegates(ScriptEngine::DelegateEngine2Site& engine) = 0;  // besides those of all readers
    virtual bool OnPressAnywhere() = 0;                      // whether the tap has done its work
    virtual Task<> GoingToOtherScene(ConfigRef config) = 0;  // the story is over

    // Brings a script to the device that the engine doesn't find there.
    void OnBeforeLoadScript(const ConfigRef& config);
    Task<> DownloadCurrentStory(std::string gstoryId, std::string scriptId);

    // A script has been loaded and is about to begin.
    virtual void OnAfterScriptLoad(const ConfigRef& config);
    virtual Task<> StoryStart(ConfigRef config);
    virtual void TakeStartReply(const Json::Object& reply, PersonalConfig& config);
    void Prefetch(const Json::Object& reply);

    // A script has been read to its end.
    static Json::Object EndRequest(const PersonalConfig& config);
    // Takes over what the server says: another script in the same scene, or the end of the story. Where it
    // can't say, the reader may ask again or leave; false when they leave.
    Task<bool> StoryEnd(std::string path, Json::Object fields, ConfigRef config);
    virtual bool OnCheckedNextStory(PersonalConfig& config);  // false: nothing follows, and nothing ends

    // The story has ended, or the reader has had enough of it.
    virtual Task<> OnGotoAnotherSceneTask(ConfigRef config);

    bool playbackStarted = false;  // until then the scene is covered
    ScriptEngine::FinishDestination _FinishDestination{};

private:
    void InitializeParams() const;

    ControllState state_ = ControllState::NONE;
    TaskHandle fetching_;  // DownloadCurrentStory
};
