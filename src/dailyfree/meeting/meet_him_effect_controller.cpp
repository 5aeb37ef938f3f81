/*
 * Runs the introduction of a character as a small state machine. SetData fills the pictures and
 * labels, then taps move `state_` forward and fire the animator's matching trigger. The animation
 * itself can call EnableAppearToFinish to change what the next tap does, and the closing tap
 * reports to the owner through OnFinishAnimation.
 */
#include "dailyfree/meeting/meet_him_effect_controller.h"

#include "platform/scene/component_types.h"
#include "shell/widgets/recoloring/uber_unlit_ui.h"

void MeetHimEffectController::SetData(const PictureRef& picture, const std::string& charaName,
                                      const std::string& storyName) {
    charaTextureMain->SetPicture(picture);
    charaTextureDropShadow->SetPicture(picture);
    auto* pattern = heartPattern->Get<UberUnlit::UberUnlitUIPattern>();
    pattern->patternTexture = picture;
    pattern->mask = Picture::Find("DailyFree/heart-places");  // marks the places with enough room for a face
    charaNameLabel->SetText(charaName);
    storyNameLabel->SetText(storyName);
}

// Taps normally lead from APPEAR through OPEN and FINISH to EXIT. After EnableAppearToFinish, a
// tap in APPEAR goes directly to FINISH.
void MeetHimEffectController::OnTapScreen() {
    using enum AnimState;
    if (state_ == APPEAR && !appearToFinish_) return StartPart(OPEN, "OpenTrigger");
    if (state_ == APPEAR || state_ == OPEN) return StartPart(FINISH, "FinishTrigger");
    // Further taps during the exit are ignored, so OnFinishAnimation can't run twice.
    if (state_ == EXIT) return;
    StartPart(EXIT, "ExitTrigger");
    if (OnFinishAnimation) OnFinishAnimation();
}

void MeetHimEffectController::StartPart(AnimState state, const char* trigger) {
    // The state changes with the tap, not when the part has finished playing, so quick taps move
    // on without waiting.
    state_ = state;
    animator->Trigger(trigger);
}

static const auto type =
    ComponentType<MeetHimEffectController>("MeetHimEffectController")
        .Field("charaTextureMain", &MeetHimEffectController::charaTextureMain)
        .Field("charaTextureDropShadow", &MeetHimEffectController::charaTextureDropShadow)
        .Field("heartPattern", &MeetHimEffectController::heartPattern)
        .Field("charaNameLabel", &MeetHimEffectController::charaNameLabel)
        .Field("storyNameLabel", &MeetHimEffectController::storyNameLabel)
        .Field("animator", &MeetHimEffectController::animator)
        .Method("OnTapScreen", &MeetHimEffectController::OnTapScreen)
        .Method("EnableAppearToFinish", &MeetHimEffectController::EnableAppearToFinish)
        .Method("Exit", &MeetHimEffectController::Exit);
