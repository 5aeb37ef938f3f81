// What the app and the engine's views can ask of a running story.

#include "story/engine/loop/story_handler.h"

namespace ScriptEngine {

void StoryHandler::OnFastForward() {
    Progress_->CurrentSpeed = TextSpeed::SKIP;
    OnReceiveTextProgress(Progress_);
}

void StoryHandler::OnAutoForward() {
    Progress_->IsAutoForward() ? Progress_->ChangeNextAuto() : Progress_->ChangeManual2Auto();
    OnReceiveTextProgress(Progress_);
}

void StoryHandler::OnStopForward() {
    Progress_->ChangeAuto2Manual();
    OnReceiveTextProgress(Progress_);
}

void StoryHandler::OnReceiveTextProgress(std::shared_ptr<TextProgress> progress) {
    Progress_ = std::move(progress);
    AssignTextStream();
    ShowPace();
    if (!Progress_->IsAutoBackward()) return;
    Engine2Site.OnShowBackward(true);
    MoveNextUnit();
}

void StoryHandler::OnLoadScript(const std::string& script, int sheet, const std::string& label) {
    if (Config_ && script == Config_->ScenarioId) {
        player_.SeekHistory(label);
        AssignStoryUnits();
        return;
    }
    Load(boost::json::serialize(Config::Dictionary{
        {Config::SCENARIO_PARAM, script}, {Config::SHEET_PARAM, sheet}, {Config::SHEET_LABEL, label}}));
}

void StoryHandler::OnSetBgm(bool on) {
    Setting_->BgmVolume = on ? 1 : 0;
    AssignTextStream();
}

void StoryHandler::OnSetSe(bool on) {
    Setting_->SeVolume = on ? 1 : 0;
    AssignTextStream();
}

void StoryHandler::OnSetVoice(bool on) {
    Setting_->VoiceVolume = on ? 1 : 0;
    AssignTextStream();
}

void StoryHandler::OnSetVibration(bool on) {
    Setting_->EnableVibrate = on;
    AssignTextStream();
}

void StoryHandler::OnSetNovelBgm(bool on) {
    Setting_->BgmOnOFf = on;
    AssignTextStream();
}

void StoryHandler::OnReceivePlaySetting(std::shared_ptr<PlaySetting> setting) {
    Setting_ = std::move(setting);
    AssignTextStream();
}

void StoryHandler::OnReceiveFinishSetting(const FinishSetting& setting) {
    Engine2Site.OnDispatchFinishSetting(setting);
    Finish();
}

void StoryHandler::OnReceiveErrorAction(ErrorActionType action) {
    if (action == ErrorActionType::FINISH) Finish();
}

void StoryHandler::OnReceiveJumpOrder(StoryJumpType jump) {
    if (jump == StoryJumpType::END) Finish();
    if (jump != StoryJumpType::SELECTOR) return;
    std::shared_ptr<ArticleText> text;
    const auto remember = [this, &text] {
        if (player_.CurrentText) text = player_.CurrentText;
    };
    if (!player_.CurrentSelector) player_.NextToSelector(remember);
    Engine2Site.OnShowText(text);
    AssignStoryUnits();
    Engine2Site.OnShowFullText();
}

void StoryHandler::OnRequestToShowHistory(const ReadyToShowHistoryHandler& ready) {
    ready(player_.HistoryJson());
}

void StoryHandler::OnShownFullText() {
    if (player_.CurrentAlarm) Engine2Site.OnCheckScriptAlarm(player_.CurrentAlarm);
}

void StoryHandler::OnAudioChanged(std::span<const std::shared_ptr<ArticleSound>> sounds) {
    GetStage().AssignStoryArticleSound(sounds);
}

}  // namespace ScriptEngine
