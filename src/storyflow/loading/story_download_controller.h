// The scene between a chapter's button and the chapter: asks the server which script comes next, and has
// everything on the device that the script needs.
#pragma once

#include "core/download/tc_download_api_handler.h"
#include "platform/ui/ui.h"
#include "shell/names/scene_name.h"
#include "story/model/failure.h"

class StoryDownloadController : public Component {
public:
    // What the replies that name a script and those that start one have in common. Returns how the story is
    // read in this scene: upright for chats and comics too.
    static E_PlayMode Parse2Session(const Json::Object& reply);

    void OnTapBackground();  // goes on at once when everything is there

    Ref<Object> background;  // set by the layout
    Ref<Sprite> progressBar;
    Ref<Label> progressLabel;

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    Task<> StartTask();
    Task<bool> GetScriptTask();  // false: there is nothing to read, and the reader is on the way back
    void Turn() const;
    Task<> Show() const;
    Task<> PrepareGames();
    Task<> DownloadMaterials();
    void ShowProgress(const Tacet::TcDownloadUtility::TcDownloadApiHandler::ProgressInfo& progress) const;

    Task<> DownloadScript();
    Task<ScriptEngine::Result<void>> TryLoad(std::filesystem::path file);
    Task<> Refuse(std::filesystem::path file, ScriptEngine::Failure failure);
    Task<> AskWhereToBegin() const;
    void GotoPlayScene();

    E_PlayMode playMode_ = E_PlayMode::normal;
    int scoreDiplayId_ = 0;
    TaskHandle showing_;      // files come while the scene fades in
    bool isTap_ = false;      // everything is there: a tap goes on
    bool isLeaving_ = false;  // for the play scene
};
