// What this floor asks of those above it: each is bound in its feature (platform/at_start.h).
#pragma once

#include "platform/run_state.h"
#include "platform/scene/task.h"

class Object;
class WebViewPopup;

struct UpperFloors {
    // What they have loaded counts as not loaded.
    std::function<void()> ReconnectHome = [] {};
    std::function<void()> ResetRankings = [] {};
    std::function<void()> DeleteBookshelf = [] {};  // what the device keeps of it belongs to one reader
    // What the marks at the home's tabs tell of has been looked at.
    std::function<void()> ShowHomeMarks = [] {};
    // The reader has opened the news: notices of them are settled.
    std::function<Task<>()> OpenNewsNotification = []() -> Task<> { co_return; };
    std::function<void(std::string link)> FollowLink = [](auto&&) {};  // with which the device opened the app
    // Into the story that was begun last on this device.
    std::function<void()> GoOnWithLastStory = [] {};
    // From the home to a first story. Ends when they would rather look around, or are on their way.
    std::function<Task<>()> LeadNewReader = []() -> Task<> { co_return; };
    std::function<void(bool onHearts)> OpenShop = [](bool) {};  // or else on points
    std::function<void()> ShowTicket = [] {};                   // what the one that runs is good for
    std::function<Task<>()> ReplaceTicket = []() -> Task<> { co_return; };  // one that ran out in a story
    // Before the footer leads away from an event. True: it has an offer for the reader, which comes first.
    std::function<bool()> OffersBonusChance = [] { return false; };
    std::function<void(WebViewPopup& page, const std::string& text)> RunPageCommand = [](auto&...) {};
    std::function<void(Object& bars)> AddPresentBox = [](Object&) {};  // to the header that has appeared
};
inline RunState<UpperFloors> upperFloors;
