/*
 * Places an offer of a story above the footer and moves the home's icon buttons out of its way for
 * as long as it exists. The base class handles reading, closing and flicking; the derived ones
 * complete the visit or log it in OnStoryStarting, just before the story begins.
 */
#include "home/opening/story_panel.h"

#include "home/opening/texts.h"
#include "home/screen/controls/home_icon_buttons.h"
#include "home/screen/home_screen.h"
#include "interfaces/storyflow.h"
#include "platform/scene/component_types.h"
#include "platform/ui/tween.h"
#include "shell/calls/event_log_config.h"
#include "shell/calls/reports.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {
constexpr float kFade = 0.3f;  // seconds
}

void StoryPanel::SetData(OfferedStory story, std::function<void()> close) {
    story_ = std::move(story);
    close_ = std::move(close);
    Object& card = *Host().Child("Story");
    const HomeScreen& home = *HomeScreen::Singleton();
    // Adds to the present position, so SetData is to be called once for a panel. The top edge is
    // read afterwards: a centre at 200 and a height of 120 put the buttons above 260.
    card.SetPosition(card.Position() + Vec3(0, home.GapAboveFooter(), 0));
    const float top = card.Position().y + card.Get<Widget>()->Size().y / 2;
    home.Get<HomeIconButtons>()->MoveAbove(top);
    SetText(card, "Name", story_.name);
    FadeInPicture(*card.Child("Texture"), story_.picture, card.Child("Loading"));
}

void StoryPanel::OnDestroy() {
    // The home may already be gone when the panel is destroyed.
    if (const HomeScreen* home = HomeScreen::Singleton()) home->Get<HomeIconButtons>()->MoveAbove(0);
}

void StoryPanel::OnReadStory() {
    StoryVisit visit{.gstoryId = story_.gstoryId,
                     .scenarioId = story_.scenarioId,
                     .route = EventLogConfig::ROUTE_HOME_STORY_CONTINUE};
    OnStoryStarting(visit);
    StoryFlow::Begin(visit);
}

void StoryPanel::OnCloseButton() {
    // Emptied before the call, so the callback runs once even if the button is tapped during the
    // fade, whose end calls this too.
    if (const auto close = std::exchange(close_, {})) close();
    Host().Destroy();
}

void StoryPanel::OnFlick(Vec2, float up) {
    // A flick with `up` at 0 counts as down. The fade is noted only for flicks that pass the first
    // test.
    if (up > 0 || std::exchange(isFading_, true)) return;
    TweenAlpha::Begin(Host(), 1, 0, {.duration = kFade})->finished.Set([this] { OnCloseButton(); });
}

void ContinueStoryPanel::OnStoryStarting(StoryVisit& visit) {
    visit.storyType = User().resumeStoryType;
    visit.chapterStoryType = User().resumeChapterStoryType;
}

void NextFreeStoryPanel::OnStoryStarting(StoryVisit& visit) {
    Start(LogCallDao::DoLogCallPostAPI(fmt::format(Message::TapReadNextStoryFromHome, visit.gstoryId),
                                       LogCallDao::LOG_TYPE::NEXT_STORY_RECOMMEND));
}

static const auto panel = ComponentType<StoryPanel>("StoryPanel")
                              .Method("OnReadStory", &StoryPanel::OnReadStory)
                              .Method("OnCloseButton", &StoryPanel::OnCloseButton);
static const auto goOn = ComponentType<ContinueStoryPanel>("ContinueStoryPanel").BasedOn<StoryPanel>();
static const auto next = ComponentType<NextFreeStoryPanel>("NextFreeStoryPanel").BasedOn<StoryPanel>();
