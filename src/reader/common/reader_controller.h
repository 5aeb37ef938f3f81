// Base class of the screens that play stories. They configure the engine, download scripts, report to the
// server what was read, and choose the next screen. Several scripts can follow one another in the same scene.
#pragma once

#include "platform/scene/component.h"
#include "reader/options/personal_config.h"
#include "shell/calls/fields.h"
#include "story/engine/site/controller.h"
#include "story/engine/site/delegate_engine2site.h"
#include "story/engine/site/finish_setting.h"
#include "story/engine/site/play_setting.h"

// "Reader" means this screen, not the person.
class ReaderController : public Component, public ScriptEngine::Site::IController {
public:
    enum class ControllState { NONE, PREPARING, READY };  // READY: the engine has its callbacks and settings

    ControllState State() const { return state_; }
    bool IsReady() const { return state_ == ControllState::READY; }

    void OnEngineAwake() override { InitializeParams(); }
    // Sets the engine's callbacks.
    void OnEngineStart(const std::shared_ptr<ScriptEngine::Config>& config) override;

protected:
    using ConfigRef = std::shared_ptr<PersonalConfig>;
    using PlayMode = ScriptEngine::PlaySetting::E_PlayMode;

    void OnCreate() override;

    // Each kind of story implements these functions.
    virtual void ConfigureEngine() const = 0;
    virtual PlayMode Mode() const = 0;
    // Adds callbacks that only this kind of story needs.
    virtual void SetDelegates(ScriptEngine::DelegateEngine2Site& engine) = 0;
    virtual bool OnPressAnywhere() = 0;  // called for a tap on the stage; returns true if it was handled
    // Leads from a finished story to the next screen, with notices and offers.
    virtual Task<> GoingToOtherScene(ConfigRef config) = 0;

    // Downloads a script that isn't on the device yet.
    void OnBeforeLoadScript(const ConfigRef& config);
    Task<> DownloadCurrentStory(std::string gstoryId, std::string scriptId);

    // Shows the scene, and reports that the script starts.
    virtual void OnAfterScriptLoad(const ConfigRef& config);
    virtual Task<> StoryStart(ConfigRef config);  // tells the server that the script starts
    virtual void ReadStartReply(const Json::Object& reply, PersonalConfig& config);
    void Prefetch(const Json::Object& reply);

    static Json::Object EndRequestFields(const PersonalConfig& config);
    // Reports the end of a script to the server, even if the story goes on. According to the reply, the next
    // script starts in the same scene, or the story ends. After an error the reader can retry or leave.
    // Returns false if they leave.
    Task<bool> StoryEnd(std::string path, Json::Object fields, ConfigRef config);
    // Prepares what follows, according to the server's reply. Returns false if the reply names neither a next
    // script nor an end.
    virtual bool OnCheckedNextStory(PersonalConfig& config);

    virtual Task<> OnGotoAnotherSceneTask(ConfigRef config);  // leaves the scene, also before the story's end

    bool playbackStarted = false;  // false while the loading screen covers the scene
    ScriptEngine::FinishDestination _FinishDestination{};

private:
    void InitializeParams() const;

    ControllState state_ = ControllState::NONE;
    TaskHandle downloadTask_;
};
