// Callbacks through which the shell calls features, whose headers it can't include. Each feature sets its
// callbacks when the app starts (platform/at_start.h).
#pragma once

#include "platform/run_state.h"
#include "platform/scene/task.h"

class Object;
class WebViewPopup;

struct FeatureHooks {
    // ResetHome and ResetRankings mark loaded data as outdated, so that the home or the rankings load it
    // again.
    std::function<void()> ResetHome = [] {};
    std::function<void()> ResetRankings = [] {};
    // Deletes the bookshelf's data on this device. Called when the reader changes.
    std::function<void()> DeleteBookshelf = [] {};
    std::function<void()> UpdateHomeBadges = [] {};
    std::function<Task<>()> MarkNewsAsRead = []() -> Task<> { co_return; };
    std::function<void(std::string link)> FollowLink = [](auto&&) {};  // opens the link that started the app
    std::function<void()> ContinueLastStory = [] {};
    // Leads new readers from the home to a first story. Ends when the story opens, or when they decline.
    std::function<Task<>()> GuideNewReader = []() -> Task<> { co_return; };
    // Opens the shop's tab for hearts if `onHearts` is true, otherwise its tab for points.
    std::function<void(bool onHearts)> OpenShop = [](bool) {};
    std::function<void()> ShowTicket = [] {};  // lists the stories that the current ticket opens
    // Opens the shop if the reader's ticket has ended and they wanted another one.
    std::function<Task<>()> OpenShopForNewTicket = []() -> Task<> { co_return; };
    // Opens an offer of a monthly plan, if it is time for one, and returns true. Called before the footer
    // opens the home, the bookshelf or the reader's page; these then stay closed.
    std::function<bool()> TryOfferBonusChance = [] { return false; };
    std::function<void(WebViewPopup& page, const std::string& text)> RunPageCommand = [](auto&...) {};
    std::function<void(Object& bars)> AddPresentBox = [](Object&) {};
};
inline RunState<FeatureHooks> featureHooks;
