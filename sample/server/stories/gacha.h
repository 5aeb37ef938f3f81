// Gacha events: readers pay hearts to draw items.
#pragma once

#include "sample/records/event.h"
#include "sample/server/readers/belongings.h"

namespace Sample::Gacha {

const std::vector<Event>& Events(const Request& request);
std::vector<Item> DrawableItems(const Event& event);  // without bonus items
std::optional<Event> Find(Request& request, int id);  // makes the call fail if there is none

// Whether the reader has the item. Also true if they got the same item for the room elsewhere.
bool HasItem(const Request& request, const Event& event, const Item& item);
int CountItems(const Request& request, const Event& event);  // items that the reader has, without bonus items
// Draws random items that the reader doesn't have yet. Also adds the bonus items that the reader gets for
// them.
std::vector<Item> Draw(Request& request, const Event& event, int number);

DateTime EndOf(const Request& request, const Event& event);
bool IsOver(const Request& request, const Event& event);
// Points for opening the event again; 0 until it ends.
int ReopeningPrice(const Request& request, const Event& event);
bool IsReopened(const Request& request, const Event& event);
// Opens an event after its end. Readers who missed it get a free draw.
void Reopen(Request& request, const Event& event);
int FreePlays(const Request& request, const Event& event);  // number of free draws that are left
void UseFreePlay(Request& request, const Event& event);

// Readers who join a plan because of an event get free draws in it. Each event offers them once, and only the
// offer that was opened last is valid.
inline constexpr int kFreePlaysForJoining = 3;
// False if the draws can't be offered now.
[[nodiscard]] bool OfferPlaysForJoining(Request& request, const Event& event);
void SaveOpenedOffer(Request& request, const Event& event);  // saves that the reader has opened the offer
void DeclineOffer(Request& request);
// Call it when the reader starts a story. The offer stays valid, but the app won't open the event any more.
void CancelReturnToEvent(Request& request);
// Gives the free draws to a reader who has joined a plan. Returns the event that the app shall open, or 0.
int GivePlaysForJoining(Request& request);

// The app defines these numbers. NotOpen: over, but can be opened again for points; End: over for good.
enum class Status { Active, Complete, NotOpen, End, MembersOnly };
Status StatusOf(const Request& request, const Event& event);
int PlaysAtOnce(const Request& request, const Event& event);  // below 2: only single draws
int RareAtOnce(const Request& request, const Event& event);   // how many of these items are certainly rare

// The chance of each rarity in percent, in the app's format. If no items are left, it is that of all items.
Json::Object Odds(const Request& request, const Event& event);

}  // namespace Sample::Gacha
