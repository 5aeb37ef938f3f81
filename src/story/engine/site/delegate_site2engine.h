// Commands from the app ("site") and the engine's views to the running story.
#pragma once

#include "story/engine/site/finish_setting.h"
#include "story/engine/site/play_setting.h"
#include "story/engine/site/text_progress.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

enum class StoryJumpType { NONE, SELECTOR, END };    // SELECTOR: to the next question; END: ends the run
enum class ErrorActionType { NONE, RETRY, FINISH };  // what to do after an error; RETRY is ignored

using ReadyToShowHistoryHandler = std::function<void(const std::string& json)>;

class DelegateSite2Engine {
public:
    virtual ~DelegateSite2Engine() = default;

    virtual void OnPressAnywhere() = 0;  // a tap on the stage
    virtual void OnFastForward() = 0;    // starts skipping
    virtual void OnAutoForward() = 0;    // starts automatic reading, or changes to its next speed
    virtual void OnStopForward() = 0;    // returns to reading by taps
    virtual void OnReceiveTextProgress(std::shared_ptr<TextProgress> progress) = 0;  // sets the reading speed
    // Goes back to a step of the running script, or starts another script at this step.
    virtual void OnLoadScript(const std::string& script, int sheet, const std::string& label) = 0;
    virtual void OnSetBgm(bool on) = 0;
    virtual void OnSetSe(bool on) = 0;  // turns sound effects on or off
    virtual void OnSetVoice(bool on) = 0;
    virtual void OnSetVibration(bool on) = 0;
    virtual void OnReceiveFinishSetting(const FinishSetting& setting) = 0;  // ends the story
    virtual void OnReceivePlaySetting(std::shared_ptr<PlaySetting> setting) = 0;
    virtual void OnReceiveJumpOrder(StoryJumpType jump) = 0;
    // Calls `ready` with the texts that were read (see Player::HistoryJson).
    virtual void OnRequestToShowHistory(const ReadyToShowHistoryHandler& ready) = 0;
    virtual void OnShownFullText() = 0;  // called when text and pause are over
    virtual void OnShownMenu(bool shown) = 0;
    virtual void OnReceiveErrorAction(ErrorActionType action) = 0;  // ends the run if `action` is FINISH
    virtual void OnSetNovelBgm(bool on) = 0;                        // turns the music in novels on or off
    // Replaces the sounds that are playing.
    virtual void OnAudioChanged(std::span<const std::shared_ptr<ArticleSound>> sounds) = 0;
};

}  // namespace ScriptEngine
