/*
 * Turns scores into angles on a half circle and swings a needle from the previous score to the new
 * one. OnCreate loads the pictures, and Show opens nothing without them. Show places the mark at
 * once and hands TurnNeedle to Open. The last angle is kept between calls, as the start of the
 * next swing.
 */
#include "reader/notices/love_dialog.h"

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "reader/common/title_pictures.h"
#include "reader/options/personal_config.h"

namespace {

constexpr float kDegreesPerPoint = 10;
constexpr float kHalfTurn = 180;

// A score of 5 gives 50 degrees. From 18 points on the result stays at 180, and negative scores
// give 0.
float AngleOf(int score) { return std::clamp(static_cast<float>(score) * kDegreesPerPoint, 0.0f, kHalfTurn); }

}  // namespace

void NLoveDialog::OnCreate() {
    NeedleObject->SetPicture(TitlePictures::Load("object_needle.png"));
    BranchObject->SetPicture(TitlePictures::Load("object_display.png"));
    FrontObject->SetPicture(TitlePictures::Load("bg_pop_top.png"));
    UnderObject->SetPicture(TitlePictures::Load("bg_pop_bottom.png"));
    SetLoveAngle(0);
    NoticeDialog::OnCreate();
}

void NLoveDialog::Show(int score, int branch) {
    if (score == PersonalConfig::NO_SCORE || branch == PersonalConfig::NO_SCORE) return;
    if (!UnderObject->GetPicture()) return;
    // The old target becomes the start: after scores of 5 and then 8, the needle turns from 50 to
    // 80.
    loveAngleFrom_ = std::exchange(loveAngleTo_, AngleOf(score));
    BranchObject->Host().SetRotation({0, 0, -AngleOf(branch)});
    Open(SHOWN_POSITION, TurnNeedle());
}

void NLoveDialog::SetLoveAngle(float angle) const { NeedleObject->Host().SetRotation({0, 0, 90 - angle}); }

Task<> NLoveDialog::TurnNeedle() {
    for (float step = 0; step < STEP_MAX;) {
        step = std::min(step + Clock::Delta(), STEP_MAX);
        const float time = step / STEP_MAX;
        // Starts gently, then rushes and settles: 0.39 of the way after a quarter of the time,
        // 0.86 after half and 0.9997 at the end.
        const float share = 1 - std::exp(-8 * time * time);
        SetLoveAngle(loveAngleFrom_ + share * (loveAngleTo_ - loveAngleFrom_));
        co_await NextFrame{};
    }
}

static const auto type = ComponentType<NLoveDialog>("NLoveDialog")
                             .Field("needle", &NLoveDialog::NeedleObject)
                             .Field("branch", &NLoveDialog::BranchObject)
                             .Field("front", &NLoveDialog::FrontObject)
                             .Field("under", &NLoveDialog::UnderObject)
                             .Method("OnPress", &NLoveDialog::OnPress);
