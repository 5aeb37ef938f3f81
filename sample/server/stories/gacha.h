// Plays in gacha events, and their items, chances and end.
#pragma once

#include "sample/records/event.h"
#include "sample/server/readers/belongings.h"

namespace Sample::Gacha {

const std::vector<Event>& Events(const Request& request);
std::vector<Item> DrawableItems(const Event& event);       // all except bonus items
std::optional<Event> FindEvent(Request& request, int id);  // makes the call fail if there is no such event

// An item for the room counts even if the reader got it elsewhere.
bool HasItem(const Request& request, const Event& event, const Item& item);
int CountItems(const Request& request, const Event& event);  // items that the reader has, without bonus items
// Gives the reader random items that they don't have yet, one for each play, and the bonus items that come
// with them. Returns all these items.
std::vector<Item> Draw(Request& request, const Event& event, int number);

DateTime EndOf(const Request& request, const Event& event);  // counted from the reader's first day
bool IsOver(const Request& request, const Event& event);
// The price in points for opening the event again after its end; 0 before its end, or if that isn't possible.
int ReopeningPrice(const Request& request, const Event& event);
bool IsReopened(const Request& request, const Event& event);
// Readers who have none of the event's items get a free play.
void Reopen(Request& request, const Event& event);
int FreePlays(const Request& request, const Event& event);
void UseFreePlay(Request& request, const Event& event);

// Readers who join a plan because of an event get free plays in it. Each event offers them once, and only the
// offer that was opened last is valid.
inline constexpr int kFreePlaysForJoining = 3;
// Returns whether the app shall now offer free plays for joining a plan. If so, this event never offers them
// again.
[[nodiscard]] bool TryOfferFreePlays(Request& request, const Event& event);
// Saves that the reader has seen the offer. If they join a plan, they get free plays in this event.
void SaveFreePlaysOffer(Request& request, const Event& event);
void DeclineFreePlays(Request& request);
// Keeps the app from opening the event when the reader joins a plan later. They still get the free plays.
// Call it when the reader goes home, opens a story, or is about to buy something.
void CancelReturnToEvent(Request& request);
// Gives the free plays to a reader who has joined a plan. Returns the id of the event that the app shall
// open, or 0.
int GivePlaysForJoining(Request& request);

// The event's state for this reader. The app defines the numbers. Complete: they have all items; NotOpen:
// over, but can be opened again for points; End: over for good; MembersOnly: they need a plan.
enum class Status { Active, Complete, NotOpen, End, MembersOnly };
Status StatusOf(const Request& request, const Event& event);
// How many plays readers can buy together. Below 2: only single plays.
int PlaysAtOnce(const Request& request, const Event& event);
int MinRareItems(const Request& request, const Event& event);

// The chance of each rarity in percent, in the app's format. Items that the reader has don't count, unless
// they have all.
Json::Object Odds(const Request& request, const Event& event);

}  // namespace Sample::Gacha
