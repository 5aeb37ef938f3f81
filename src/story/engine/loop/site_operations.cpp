// The commands that the app and the engine's views give to a running story (DelegateSite2Engine).

#include "story/engine/loop/story_handler.h"

namespace ScriptEngine {

void StoryHandler::OnFastForward() {
    progress_->CurrentSpeed = TextSpeed::SKIP;
    // Passes a copy of the pointer, so the object survives being moved back into progress_.
    OnReceiveTextProgress(progress_);
}

void StoryHandler::OnAutoForward() {
    progress_->IsAutoForward() ? progress_->ChangeNextAuto() : progress_->ChangeManual2Auto();
    OnReceiveTextProgress(progress_);
}

void StoryHandler::OnStopForward() {
    progress_->ChangeAuto2Manual();
    OnReceiveTextProgress(progress_);
}

void StoryHandler::OnReceiveTextProgress(std::shared_ptr<TextProgress> progress) {
    progress_ = std::move(progress);
    AssignTextStream();
    ShowReadingModeIcons();
    if (!progress_->IsAutoBackward()) return;
    Engine2Site.OnShowBackward(true);
    // In this mode MoveNextUnit goes one step back. It reads progress_, which therefore has to be
    // assigned first.
    MoveNextUnit();
}

void StoryHandler::OnLoadScript(const std::string& script, int sheet, const std::string& label) {
    // The script is the configured one, so the player only moves to the label; `sheet` isn't used
    // here. For another script, Load stops the current story and applies the parameters like a
    // start request.
    if (config_ && script == config_->ScenarioId) {
        player_.SeekHistory(label);
        AssignStoryUnits();
        return;
    }
    Load(boost::json::serialize(Config::Dictionary{
        {Config::SCENARIO_PARAM, script}, {Config::SHEET_PARAM, sheet}, {Config::SHEET_LABEL, label}}));
}

void StoryHandler::OnSetBgm(bool on) {
    // Switching on sets the full value 1, whatever volume was set before.
    setting_->BgmVolume = on ? 1 : 0;
    AssignTextStream();
}

void StoryHandler::OnSetSe(bool on) {
    setting_->SeVolume = on ? 1 : 0;
    AssignTextStream();
}

void StoryHandler::OnSetVoice(bool on) {
    setting_->VoiceVolume = on ? 1 : 0;
    AssignTextStream();
}

void StoryHandler::OnSetVibration(bool on) {
    setting_->EnableVibrate = on;
    AssignTextStream();
}

void StoryHandler::OnSetNovelBgm(bool on) {
    setting_->BgmOnOFf = on;
    AssignTextStream();
}

void StoryHandler::OnReceivePlaySetting(std::shared_ptr<PlaySetting> setting) {
    // Shares the caller's object instead of copying it, so the switches above write into that
    // object. It must not be null, because they use it unchecked.
    setting_ = std::move(setting);
    AssignTextStream();
}

void StoryHandler::OnReceiveFinishSetting(const FinishSetting& setting) {
    // Has to come before Finish, which unloads the story and leaves the scene.
    Engine2Site.OnDispatchFinishSetting(setting);
    Finish();
}

void StoryHandler::OnReceiveErrorAction(ErrorActionType action) {
    if (action == ErrorActionType::FINISH) Finish();
}

// END finishes the story. SELECTOR runs ahead to the next question and shows it together with the
// last text passed on the way. Other values do nothing.
void StoryHandler::OnReceiveJumpOrder(StoryJumpType jump) {
    if (jump == StoryJumpType::END) Finish();
    if (jump != StoryJumpType::SELECTOR) return;
    std::shared_ptr<ArticleText> text;
    const auto remember = [this, &text] {
        // Steps without a text don't erase the one remembered before.
        if (player_.CurrentText) text = player_.CurrentText;
    };
    // If a question is open already, the player doesn't move and `text` stays null.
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
