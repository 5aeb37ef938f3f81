// Callbacks into features on the layers above. Each feature sets its own (platform/at_start.h).
#pragma once

#include "platform/run_state.h"
#include "platform/scene/task.h"

class Object;
class WebViewPopup;

struct FeatureHooks {
    // The next use loads the home or rankings again.
    std::function<void()> ReconnectHome = [] {};
    std::function<void()> ResetRankings = [] {};
    std::function<void()> DeleteBookshelf = [] {};  // its local data, when the reader changes
    // Updates the badges on the home's tabs after the reader has looked.
    std::function<void()> UpdateHomeBadges = [] {};
    // The reader has opened the news: notices of them are settled.
    std::function<Task<>()> OpenNewsNotification = []() -> Task<> { co_return; };
    std::function<void(std::string link)> FollowLink = [](auto&&) {};  // with which the device opened the app
    // Into the story that was begun last on this device.
    std::function<void()> GoOnWithLastStory = [] {};
    // From the home to a first story. Ends when they would rather look around, or are on their way.
    std::function<Task<>()> LeadNewReader = []() -> Task<> { co_return; };
    std::function<void(bool onHearts)> OpenShop = [](bool) {};  // or else on points
    std::function<void()> ShowTicket = [] {};                   // what can be read with the current one
    std::function<Task<>()> ReplaceTicket = []() -> Task<> { co_return; };  // one that ran out in a story
    // Called before the footer leaves an event. True: an offer opens instead.
    std::function<bool()> OffersBonusChance = [] { return false; };
    std::function<void(WebViewPopup& page, const std::string& text)> RunPageCommand = [](auto&...) {};
    std::function<void(Object& bars)> AddPresentBox = [](Object&) {};  // to the header that has appeared
};
inline RunState<FeatureHooks> featureHooks;
