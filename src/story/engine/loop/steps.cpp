// How a running story goes on: by taps, by itself, backwards, and through its questions.

#include "platform/ui/sight.h"
#include "story/engine/debug/debug_dialog.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/site/permanent_memory.h"
#include "story/engine/views/selector/selector_controller.h"
#include "story/engine/views/text_dialog.h"

namespace ScriptEngine {

void StoryHandler::StepByItself() {
    const auto* texts = NTextDialog::Singleton();
    if (Progress_->IsManual() || (texts && IsLeftAlone(texts->Host()))) return;
    if (Progress_->IsSkip() || Progress_->IsAutoBackward()) {
        MoveLastUnit();
    } else if (Progress_->IsAutoForward() && Engine2Site.IsFullTextShown()) {
        MoveNextUnit();
    }
}

void StoryHandler::OnPressAnywhere() {
    if (!Config_) return;
    if (DebugDialog::IsDebug(*Config_)) DebugDialog::ShowLog();
    if (!Progress_->IsManual()) {
        ChangeAuto2Manual();
    } else if (!Engine2Site.OnPressAnywhere()) {
        MoveLastUnit();
    }
}

void StoryHandler::MoveLastUnit() {
    if (Engine2Site.OnShowFullText()) MoveNextUnit();
}

void StoryHandler::MoveNextUnit() {
    if (Progress_->IsAutoBackward() && player_.CurrentSelector)
        return ChangeAuto2Manual();  // no way leads back
    if (IsRunningEffect()) return;
    if (Progress_->IsAutoBackward()) {
        if (!player_.Back()) return ChangeAuto2Manual();
    } else {
        if (!player_.Next()) return;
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
    if (IsRunningEffect() || !Engine2Site.OnShowFullText()) return false;
    MoveNextUnit();
    return true;
}

bool StoryHandler::IsRunningEffect() const {
    const auto* selector = NSelectorController::Singleton();
    return starting_.IsRunning() || GetStage().IsRunningEffect() || (selector && selector->IsShown());
}

bool StoryHandler::IsLeftAlone(const Object& part) const { return isMenuShown_ || Sight::IsCovered(part); }

void StoryHandler::OnSelectChoice(int index) {
    player_.SelectChoice(index);
    ShowStep();
    if (player_.Status() == PlayStatus::Playing) ShowPace();
}

void StoryHandler::ChangeAuto2Manual() {
    if (Progress_->IsAutoBackward() && player_.Replay()) {
        GetStage().AssignStoryArticleImages({});
        AssignStoryUnits();
    }
    Progress_->ChangeAuto2Manual();
    Engine2Site.OnShowFullText();
    AssignTextStream();
    HidePace();
}

void StoryHandler::ShowPace() {
    if (Progress_->IsSkip()) Engine2Site.OnShowSkip(true);
    if (Progress_->IsAutoForward()) Engine2Site.OnShowForward(Progress_);
}

void StoryHandler::HidePace() {
    Engine2Site.OnShowSkip(false);
    Engine2Site.OnShowForward(nullptr);
    Engine2Site.OnShowBackward(false);
}

}  // namespace ScriptEngine
