// The scene before a chapter. It asks the server for the script, and downloads everything that the script
// needs.
#pragma once

#include "core/download/tc_download_api_handler.h"
#include "platform/ui/ui.h"
#include "shell/names/scene_name.h"
#include "story/model/failure.h"

class StoryDownloadController : public Component {
public:
    // Stores a chapter's data in the session. `reply`: the server's reply to the request for the script or
    // for the start of the chapter. Returns `novel` for all stories in portrait format, also for chats and
    // comics.
    static E_PlayMode Parse2Session(const Json::Object& reply);

    void OnTapBackground();  // starts the chapter immediately if everything is loaded; ignored for chats

    Ref<Object> background;
    Ref<Sprite> progressBar;
    Ref<Label> progressLabel;

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    Task<> StartTask();
    Task<bool> GetScriptTask();  // asks which script to play; false if there is nothing to read
    void SetOrientation() const;
    Task<> ShowScene() const;
    Task<> PrepareGames();
    Task<> DownloadMaterials();  // downloads a comic's packages
    void ShowProgress(const Tacet::TcDownloadUtility::TcDownloadApiHandler::ProgressInfo& progress) const;

    Task<> DownloadScript();  // also reads it, and starts the chapter
    // Reads the script, and downloads the files that it needs.
    Task<ScriptEngine::Result<void>> TryLoad(std::filesystem::path file);
    Task<> RejectScript(std::filesystem::path file, ScriptEngine::Failure failure);
    Task<> AskWhereToBegin() const;
    void GotoPlayScene();

    E_PlayMode playMode_ = E_PlayMode::normal;
    int scoreDiplayId_ = 0;  // a StoryMaterials::SCORE_DISPLAY_FLAG, or 0
    TaskHandle fadeInTask_;
    bool isTap_ = false;  // true once everything is loaded: a tap then starts the chapter
    bool isOpeningPlayScene_ = false;
};
