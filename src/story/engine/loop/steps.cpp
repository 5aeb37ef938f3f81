// How a running story advances: by taps, automatically, backwards, and through its questions.

#include "platform/ui/on_screen.h"
#include "story/engine/debug/debug_dialog.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/site/permanent_memory.h"
#include "story/engine/views/selector/selector_controller.h"
#include "story/engine/views/text_dialog.h"

namespace ScriptEngine {

// OnUpdate calls this in each frame while a story plays. Skipping and going back complete the text
// themselves through MoveLastUnit, while automatic reading waits until the text is fully shown.
void StoryHandler::StepAutomatically() {
    const auto* texts = NTextDialog::Singleton();
    // Pauses while the menu is open or something covers the text dialog. Without a text dialog,
    // this check doesn't apply.
    if (progress_->IsManual() || (texts && IsInterrupted(texts->Host()))) return;
    if (progress_->IsSkip() || progress_->IsAutoBackward()) {
        MoveLastUnit();
    } else if (progress_->IsAutoForward() && Engine2Site.IsFullTextShown()) {
        MoveNextUnit();
    }
}

void StoryHandler::OnPressAnywhere() {
    if (!config_) return;
    if (DebugDialog::IsDebug(*config_)) DebugDialog::ShowLog();
    // A tap during automatic reading only ends that mode. In manual mode the views get the tap
    // first, and the story moves if they return false.
    if (!progress_->IsManual()) {
        ChangeAuto2Manual();
    } else if (!Engine2Site.OnPressAnywhere()) {
        MoveLastUnit();
    }
}

void StoryHandler::MoveLastUnit() {
    if (Engine2Site.OnShowFullText()) MoveNextUnit();
}

void StoryHandler::MoveNextUnit() {
    // Must come before the check for effects: a visible question counts as a running effect, so
    // going back would otherwise get stuck there.
    if (progress_->IsAutoBackward() && player_.CurrentSelector) return ChangeAuto2Manual();
    if (IsRunningEffect()) return;
    if (progress_->IsAutoBackward()) {
        if (!player_.Back()) return ChangeAuto2Manual();
    } else {
        if (!player_.Next()) return;
        // Only steps forward are reported and saved, so going back doesn't overwrite the saved
        // history, which InitializeConfig reads for the next configuration.
        Engine2Site.OnMarkScriptMilestone(std::nullopt, player_.CurrentSheetNumber(),
                                          player_.CurrentUnitLabel());
        if (Site::PlayerConfig::Instance().IsHistorySavingOnMemory)
            PermanentMemory::Set(PermanentMemory::HISTORY, player_.HistoryLabels());
    }
    ShowStep();
}

void StoryHandler::ShowStep() {
    if (player_.Status() == PlayStatus::Finished) {
        OnEndStory();
    } else if (player_.Status() == PlayStatus::Playing) {
        AssignStoryUnits();
    }
}

bool StoryHandler::ReadyToNext() {
    // The effects are checked first, so that the text isn't completed while the story has to wait.
    if (IsRunningEffect() || !Engine2Site.OnShowFullText()) return false;
    MoveNextUnit();
    return true;
}

bool StoryHandler::IsRunningEffect() const {
    const auto* selector = NSelectorController::Singleton();
    // While a story is starting, this is true as well, so taps can't move it before its first step
    // is shown.
    return storyStart_.IsRunning() || GetStage().IsRunningEffect() || (selector && selector->IsShown());
}

bool StoryHandler::IsInterrupted(const Object& part) const {
    return isMenuShown_ || OnScreen::IsCovered(part);
}

void StoryHandler::OnSelectChoice(int index) {
    player_.SelectChoice(index);
    ShowStep();
    // ShowStep may have ended the story and hidden the icons, so they return only if it still
    // plays.
    if (player_.Status() == PlayStatus::Playing) ShowReadingModeIcons();
}

void StoryHandler::ChangeAuto2Manual() {
    // The mode has to be read before it changes below. After going back, the old pictures are
    // cleared and the step is shown anew.
    if (progress_->IsAutoBackward() && player_.Replay()) {
        GetStage().AssignStoryArticleImages({});
        AssignStoryUnits();
    }
    progress_->ChangeAuto2Manual();
    Engine2Site.OnShowFullText();
    AssignTextStream();
    HideReadingModeIcons();
}

void StoryHandler::ShowReadingModeIcons() {
    if (progress_->IsSkip()) Engine2Site.OnShowSkip(true);
    if (progress_->IsAutoForward()) Engine2Site.OnShowForward(progress_);
}

void StoryHandler::HideReadingModeIcons() {
    Engine2Site.OnShowSkip(false);
    Engine2Site.OnShowForward(nullptr);
    Engine2Site.OnShowBackward(false);
}

}  // namespace ScriptEngine
