/*
 * Slides the reading menu in and out and passes its buttons on to the engine's story handler. A
 * slide leads step_ from Hidden through Showing to Shown, or through Hiding back to Hidden. Slide
 * starts it, and OnUpdate moves the menu frame by frame and ends it. Both share stepCount_, which
 * is 0 when the menu is fully in and STEP_MAX when it is fully out. The button actions run through
 * RunActionAndHide, and those that open a dialog pass through OpenDialog first.
 */
#include "reader/menu/menu_dialog.h"

#include "interfaces/seekstory.h"
#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/ui/touches.h"
#include "reader/dialog/finish_dialog.h"
#include "reader/options/option_dialog.h"
#include "reader/script_engine_controller.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/stage/particle_effect.h"
#include "story/engine/views/history_dialog.h"
#include "story/engine/views/selector/selector_controller.h"
#include "story/engine/views/selector/selector_dialog.h"
#include "story/engine/views/text_dialog.h"

using ScriptEngine::StoryHandler;

namespace {

// The sine in OnUpdate reaches 1 at exactly 0.5. With 0.4, the menu would stop after about 90
// percent of its way out.
constexpr float STEP_MAX = 0.5f;    // seconds in which the menu slides in or out
constexpr float STEP_SOON = 0.05f;  // seconds of a quick slide of the menu
constexpr float FADE = 0.3f;        // seconds in which the menu fades in or out
constexpr float FLICK = 30;         // pixels; a longer drag in one frame opens or closes the menu
// Units between the buttons; smaller if there is an evidence button.
constexpr float GAP = 7, EVIDENCE_GAP = 3;
constexpr float EVIDENCE_SCALE = 0.91f;  // scale of the buttons if there is an evidence button
constexpr int SELECTION_DEPTH = 300;     // panel depth that puts the menu in front of the choices

}  // namespace

void NMenuDialog::OnStart() {
    // The layout's position is the shown one, so it must be read before a slide moves the menu.
    shownX_ = Host().Position().x;
    tapBlockMask_->SetShown(false);
    // Starts transparent; UpdateVisibility fades the menu in once it is wanted.
    TweenAlpha::Set(Host(), 0);
    auto* area = GetOrAdd<TouchArea>();
    area->press.Add(this, [this](const Touch&) { OnPress(true); });
    area->drag.Add(this, [this](const Touch& touch) { OnDrag(touch.delta); });
    if (auto* choices = ScriptEngine::NSelectorDialog::Singleton())
        choices->OnShownChanged.Add(this, [this](bool shown) { KeepMenuInFrontOfChoices(shown); });
    Start(Starting());
}

// The handler may not exist yet when the menu starts, so the first Hide waits for it; Slide then
// can report to it.
Task<> NMenuDialog::Starting() {
    while (!StoryHandler::Singleton()) co_await NextFrame{};
    const bool hasEvidence = SeekStorySceneHandler::ExistsEvidenceList();
    _evidenceButton->SetShown(hasEvidence);
    _menuTable->SetGap(hasEvidence ? EVIDENCE_GAP : GAP);
    _menuTable->Host().SetScale(hasEvidence ? EVIDENCE_SCALE : 1);
    _menuTable->Reposition();
    Hide();
}

// Raises the menu only if there is an evidence list. Closing the choices restores the saved depth,
// and the exchange empties it so that it is restored only once.
void NMenuDialog::KeepMenuInFrontOfChoices(bool areShown) {
    auto* panel = Get<Panel>();
    if (!panel || (areShown && !SeekStorySceneHandler::ExistsEvidenceList())) return;
    if (areShown) {
        depthBeforeChoices_ = panel->Depth();
        panel->SetDepth(SELECTION_DEPTH);
    } else if (depthBeforeChoices_) {
        panel->SetDepth(*std::exchange(depthBeforeChoices_, std::nullopt));
    }
    SetSelectionMode(areShown);
}

void NMenuDialog::SetSelectionMode(bool flag) {
    isInSelectionMode_ = flag;
    for (const Ref<Button>& button : _disableOnSelectionButtons) button->SetEnabled(!flag);
}

// Works only from Hidden and once the reader is ready; otherwise the call has no effect. Automatic
// reading stops when the menu opens.
void NMenuDialog::Show() {
    const auto* reader = ScriptEngineController::Singleton();
    if (step_ != StepCode::Hidden || !reader || !reader->IsReady()) return;
    Slide(StepCode::Showing, stepCount_);
    ChangeAuto2Manual();
    const auto& engine = StoryHandler::Singleton()->Engine2Site;
    engine.OnShowBackward(false);
    engine.OnShowForward(nullptr);
    engine.OnShowSkip(false);
}

// Works only from Shown, so it doesn't turn round a slide that is still coming in.
void NMenuDialog::Hide() {
    if (step_ == StepCode::Shown) Slide(StepCode::Hiding, stepCount_);
}

// Starts 0.05 seconds before the end of the slide, so the menu jumps almost all the way in. Unlike
// Show, it neither asks whether the reader is ready nor stops automatic reading.
void NMenuDialog::ShowSoon() {
    if (step_ == StepCode::Hidden) Slide(StepCode::Showing, STEP_SOON);
}

// Starts at 0.45 of 0.5 seconds, about 98 percent of the way out. Unlike Hide, it also cuts short
// a slide that is coming in.
void NMenuDialog::HideSoon() {
    if (step_ != StepCode::Hidden) Slide(StepCode::Hiding, STEP_MAX - STEP_SOON);
}

void NMenuDialog::Slide(StepCode step, float stepCount) {
    const bool isComing = step == StepCode::Showing;
    step_ = step;
    stepCount_ = stepCount;
    // The mask is needed only while the menu is open over the choices.
    tapBlockMask_->SetShown(isComing && isInSelectionMode_);
    // A negative x scale mirrors the arrow, so it points the other way.
    if (slideArrow) slideArrow->SetScale({isComing ? 1 : -1, 1, 1});
    if (auto* handler = StoryHandler::Singleton()) handler->OnShownMenu(isComing);
}

// Runs in every frame, also when no slide is under way. The menu stays visible while it is active,
// or while a text or choices are shown. Going back is blocked during choices.
void NMenuDialog::UpdateVisibility() {
    const auto* texts = ScriptEngine::NTextDialog::Singleton();
    const auto* choices = ScriptEngine::NSelectorController::Singleton();
    const bool isAsked = choices && choices->IsShown();
    const bool isWanted = IsActive() || (texts && texts->IsEnabledAndShown()) || isAsked;
    TweenAlpha::FadeInOrOut(Host(), isWanted, {.duration = FADE});
    backButton->SetEnabled(!isAsked);
}

void NMenuDialog::OnUpdate() {
    UpdateVisibility();
    if (step_ == StepCode::Hiding) {
        stepCount_ = std::min(stepCount_ + Clock::Delta(), STEP_MAX);
        // The comparison is exact because std::min returns STEP_MAX itself at the end; the same
        // holds for std::max and 0 below.
        if (stepCount_ == STEP_MAX) step_ = StepCode::Hidden;
    } else if (step_ == StepCode::Showing) {
        stepCount_ = std::max(stepCount_ - Clock::Delta(), 0.0f);
        if (stepCount_ == 0) step_ = StepCode::Shown;
    } else {
        return;
    }
    // The squared sine eases the slide at both ends: 0 gives the shown place, 0.25 the middle, 0.5
    // the hidden place.
    const float sine = std::sin(std::numbers::pi_v<float> * stepCount_);
    Host().SetPosition(shownX_ + (_HiddenX - shownX_) * sine * sine, Host().Position().y);
}

// During a slide a tap has no effect, because Hide ignores every step but Shown.
void NMenuDialog::OnPress(bool pressed) {
    if (!pressed) return;
    if (step_ == StepCode::Hidden)
        Show();
    else
        Hide();
}

// A drag to the left opens the menu, one to the right closes it. Exactly 30 pixels do nothing.
void NMenuDialog::OnDrag(Vec2 delta) {
    if (delta.x < -FLICK) Show();
    if (delta.x > FLICK) Hide();
}

void NMenuDialog::ChangeAuto2Manual() {
    if (auto* handler = StoryHandler::Singleton()) handler->OnStopForward();
}

// If the menu isn't active or there is no handler, nothing runs and the menu stays as it is.
void NMenuDialog::RunActionAndHide(const std::function<void(StoryHandler&)>& act) {
    auto* handler = StoryHandler::Singleton();
    if (!IsActive() || !handler) return;
    act(*handler);
    HideSoon();
}

void NMenuDialog::OpenDialog(const std::function<void(StoryHandler&)>& dialog) {
    // Capturing by reference works because the action runs before RunActionAndHide returns.
    RunActionAndHide([&dialog](StoryHandler& handler) {
        handler.OnStopForward();
        ScriptEngine::BaseParticleEffect::AllOff();  // no particles in front of the dialog
        dialog(handler);
    });
}

void NMenuDialog::OnPressAuto() { RunActionAndHide(&StoryHandler::OnAutoForward); }
void NMenuDialog::OnPressSkip() { RunActionAndHide(&StoryHandler::OnFastForward); }
// Going back is a text progress too: the current one is switched to back and handed to the handler
// again.
void NMenuDialog::OnPressBack() {
    RunActionAndHide([](StoryHandler& handler) {
        auto progress = handler.Progress();
        progress->Change2Back();
        handler.OnReceiveTextProgress(std::move(progress));
    });
}

void NMenuDialog::OnPressHistory() {
    OpenDialog([](StoryHandler& handler) {
        if (auto* history = ScriptEngine::NHistoryDialog::Singleton())
            history->Show(handler.PlayerTextHistory());
    });
}

void NMenuDialog::OnPressOption() {
    OpenDialog([](StoryHandler& handler) {
        if (auto* options = NOptionDialog::Singleton()) options->Show(handler.Setting());
    });
}

void NMenuDialog::OnPressFinish() {
    OpenDialog([](StoryHandler&) {
        // Without an argument, the dialog shows the layout's own text.
        if (auto* finish = ScriptEngine::NFinishDialog::Singleton()) finish->Show();
    });
}

void NMenuDialog::OnPressEvidence() {
    OpenDialog([](StoryHandler& handler) { handler.Start(SeekStorySceneHandler::ShowEvidenceListTask()); });
}

// Fields are registered under names that differ from the members, such as "arrow" for slideArrow,
// so renaming a member doesn't change them.
static const auto type = ComponentType<NMenuDialog>("NMenuDialog")
                             .Field("menuTable", &NMenuDialog::_menuTable)
                             .Field("evidenceButton", &NMenuDialog::_evidenceButton)
                             .Field("tapBlockMask", &NMenuDialog::tapBlockMask_)
                             .Field("disableOnSelection", &NMenuDialog::_disableOnSelectionButtons)
                             .Field("backButton", &NMenuDialog::backButton)
                             .Field("arrow", &NMenuDialog::slideArrow)
                             .Field("hiddenX", &NMenuDialog::_HiddenX)
                             .Method("OnPressAuto", &NMenuDialog::OnPressAuto)
                             .Method("OnPressSkip", &NMenuDialog::OnPressSkip)
                             .Method("OnPressBack", &NMenuDialog::OnPressBack)
                             .Method("OnPressHistory", &NMenuDialog::OnPressHistory)
                             .Method("OnPressOption", &NMenuDialog::OnPressOption)
                             .Method("OnPressFinish", &NMenuDialog::OnPressFinish)
                             .Method("OnPressEvidence", &NMenuDialog::OnPressEvidence);
