// Runs the actions of a story's buttons in lists and panels. The story's own popup runs some of them itself
// (StoryPopup::RunAction). A new type of action needs a function here, or this file doesn't compile.

#include "interfaces/shop.h"
#include "interfaces/storydetail.h"
#include "shell/calls/event_log.h"
#include "shell/popups/close_signal.h"
#include "shell/web/open_in_browser.h"
#include "storydetail/offers.h"
#include "storydetail/popup/start.h"
#include "storydetail/video/reward_story_popup.h"

using namespace StoryDetail;

namespace {

using Visit = const StoryVisit&;
using Sale = const Choice<bool>&;  // whether the reader bought the item; read it after the popup has closed

// In each Open, the sale serves as the callback for closing. Here the item also carries it as
// isBought, so the popup can report a purchase before it closes.
void Open(StoryTap::Exchange item, Visit, Sale sale) {
    ShowExchange({.id = item.itemId,
                  .planScenarioId = item.planScenarioId,
                  .alternative = ExchangeItem::Alternative::Plan,
                  .isBought = sale},
                 sale.AsCallback());
}
void Open(StoryTap::ExchangeStory story, Visit, Sale sale) {
    using enum ExchangeItem::Alternative;
    // The alternative to points depends on the story: the plan if it includes the story, otherwise
    // a story ticket.
    ShowStoryExchange(story.gstoryId,
                      {.planScenarioId = story.planScenarioId,
                       .alternative = story.isInPlan ? Plan : StoryTicket,
                       .isBought = sale},
                      sale.AsCallback());
}
void Open(StoryTap::OpenBundle bundle, Visit, Sale sale) {
    Shop::ShowBundle(bundle.bundleId, sale.AsCallback());
}
void Open(StoryTap::ReleaseEarly release, Visit visit, Sale sale) {
    ShowEarlyRelease(visit.gstoryId, release, sale.AsCallback());
}
void Open(StoryTap::WatchVideo video, Visit visit, Sale sale) {
    CommonPopupManager::ShowPopup<RewardStoryPopup>("Prefabs/Popup/RewardPopup", sale.AsCallback())
        ->ShowPopupRewardReleaseItemTypeStory(video, visit);
}

// Handles each action that opens a purchase. The plain overloads of Do below win over this
// template for their own types. Any other type ends up here and needs an Open.
template <class Offer>
Task<Outcome> Do(Offer offer, StoryVisit visit) {
    // Has to come before Open, so that the purchase can use the route. A visit without one leaves
    // the stored route alone.
    if (visit.route) EventLogDao::SetExchageRoute(*visit.route);
    const Choice<bool> isBought;
    Open(offer, visit, isBought);
    co_return co_await isBought.Wait() ? Outcome::Bought : Outcome::None;
}

Task<Outcome> Do(StoryTap::Nothing, StoryVisit) { co_return Outcome::None; }

Task<Outcome> Do(StoryTap::OpenWebStory story, StoryVisit) {
    co_await WebPages::OpenInBrowser(story.url);
    co_return Outcome::None;
}

Task<Outcome> Do(StoryTap::Continue, StoryVisit visit) {
    StoryFlow::Continue(std::move(visit));
    co_return Outcome::ChapterBegins;
}

// The chapter in the action replaces the one in the visit. Begin isn't waited for, so the outcome
// means that the chapter was started, not finished.
Task<Outcome> Do(StoryTap::Start start, StoryVisit visit) {
    visit.scenarioId = start.scenarioId;
    visit.chapterStoryType = start.chapterStoryType;
    StoryFlow::Begin(visit);
    co_return Outcome::ChapterBegins;
}

Task<Outcome> Do(StoryTap::Restart start, StoryVisit visit) {
    const bool isSure = co_await AskToRestart(visit.gstoryId, start.chapterId);
    if (!isSure) co_return Outcome::None;
    // Passes on only the scenario, so the chapter's story type is the default of Start.
    co_return co_await Do(StoryTap::Start{start.scenarioId}, visit);
}

}  // namespace

Task<Outcome> StoryDetail::RunAction(StoryAction action, StoryVisit visit) {
    // The action and the visit end with this function, while the task may still run. Do therefore
    // takes both by value, and its coroutine keeps the copies.
    return std::visit([&visit](const auto& each) { return Do(each, visit); }, action);
}
