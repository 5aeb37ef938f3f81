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

    Ref<Object> background;  // the loading picture; set by the layout
    Ref<Sprite> progressBar;
    Ref<Label> progressLabel;

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    Task<> StartTask();           // loads the chapter, then opens the play scene
    Task<bool> GetScriptTask();   // asks for the script; returns false if there is nothing to read
    void SetOrientation() const;  // portrait or landscape format, as the story needs
    Task<> ShowScene() const;     // fades the scene in
    Task<> PrepareGames();        // downloads the story's search games, if any
    Task<> DownloadMaterials();   // downloads a comic's packages
    void ShowProgress(const Tacet::TcDownloadUtility::TcDownloadApiHandler::ProgressInfo& progress) const;

    Task<> DownloadScript();  // downloads and reads the script, then starts the chapter
    // Reads the script, and downloads the files that it needs.
    Task<ScriptEngine::Result<void>> TryLoad(std::filesystem::path file);
    // Deletes a damaged script and leaves the scene.
    Task<> RejectScript(std::filesystem::path file, ScriptEngine::Failure failure);
    Task<> AskWhereToBegin() const;  // asks whether to continue an interrupted chat
    void GotoPlayScene();

    E_PlayMode playMode_ = E_PlayMode::normal;  // normal: landscape; novel: portrait
    int scoreDiplayId_ = 0;  // how the love score is shown: 0 not at all, 1 as a dial, 2 as a bar
    TaskHandle fadeInTask_;  // fades the scene in while files are loading
    bool isTap_ = false;     // whether a tap starts the chapter: everything is loaded
    bool isOpeningPlayScene_ = false;
};
