/*
 * Fills the panel from a notice and lets the first of several exits play its animation. Taps and
 * flicks meet in PlayExit; OnFinished then removes the object.
 */
#include "home/opening/score_clear_panel.h"

#include "home/opening/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/animation/animator.h"
#include "shared/home/home_records.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

namespace {
constexpr float kUpperPart = 700;  // units from the bottom of the screen; a flick must start above it
}

bool ScoreClearStoryPanel::SetData(const ScoreNoticeListDto& notice) {
    // Both lookups come before any text is set. On false the panel is still there, and the caller
    // has to remove it.
    const auto story = MasterDao::MGstoryDao()->GetDto(notice.gstoryId);
    const auto chara = MasterDao::MCharaDao()->GetDto(notice.charaId);
    if (!story || !chara) return false;
    const Object& card = *Host().Child("ScoreClearStory");
    SetText(card, "Label", fmt::format(Message::ScoreClearLabel, chara->name, notice.score));
    SetText(card, "Caption", fmt::format(Message::ScoreClearCaption, story->name, notice.score));
    SetText(card, "Status/StatusLabel", Message::ScoreClearStatus);
    FadeInPicture(*card.Child("Texture"), story->ImgUrl(), card.Child("Loading"));
    return true;
}

void ScoreClearStoryPanel::OnFlick(Vec2 start, float up) {
    // A flick with `up` at 0 counts too, but one that starts at exactly 700 doesn't.
    if (up >= 0 && start.y > kUpperPart) PlayExit("ScoreClearStorySwipe");
}

void ScoreClearStoryPanel::PlayExit(const std::string& clip) {
    // The first exit wins: a tap on the cross during the heart's effect doesn't change the
    // animation.
    if (!std::exchange(isClosing_, true)) Get<Animator>()->Play(clip);
}

void ScoreClearStoryPanel::OnFinished() { Host().Destroy(); }

static const auto type = ComponentType<ScoreClearStoryPanel>("ScoreClearStoryPanel")
                             .Method("PlayHeartGetEffect", &ScoreClearStoryPanel::PlayHeartGetEffect)
                             .Method("PlayClose", &ScoreClearStoryPanel::PlayClose)
                             .Method("OnFinished", &ScoreClearStoryPanel::OnFinished);
