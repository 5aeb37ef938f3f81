// Events in which readers send hearts: what each offers, what a reader has of it, and what they may do next.
#pragma once

#include "sample/records/event.h"
#include "sample/server/readers/belongings.h"

namespace Sample::Gacha {

const std::vector<Event>& Events(const Request& request);
std::vector<Item> ToDraw(const Event& event);  // all but bonuses
std::optional<Event> Find(Request& request, int id);

bool Has(const Request& request, const Event& event, const Item& item);  // or in the room, from elsewhere
int Count(const Request& request, const Event& event);                   // without bonuses
// By the odds; each comes once. Bonuses come with them.
std::vector<Item> Draw(Request& request, const Event& event, int number);

DateTime EndOf(const Request& request, const Event& event);
bool IsOver(const Request& request, const Event& event);
int ReleasePoint(const Request& request, const Event& event);  // 0 while it goes on
bool IsReleased(const Request& request, const Event& event);
// A reader who missed the event plays once for nothing.
void Release(Request& request, const Event& event);
int FreePlays(const Request& request, const Event& event);
void UseFreePlay(Request& request, const Event& event);

// A reader who becomes a member for an event plays it some times more for nothing. Each event offers that
// once, and the offer that was opened last counts.
inline constexpr int kChancePlays = 3;
[[nodiscard]] bool OfferChance(Request& request, const Event& event);
void OpenChance(Request& request, const Event& event);
void DeclineChance(Request& request);
void LeaveChance(Request& request);  // for a story: it holds, but leads nowhere any more
// Gives the plays to a reader who has joined. The event that they are led to, or 0.
int TakeChance(Request& request);

// As the app numbers them.
enum class Status { Active, Complete, NotOpen, End, MembersOnly };
Status StatusOf(const Request& request, const Event& event);
int PlaysAtOnce(const Request& request, const Event& event);  // below 2: there are too few items left
int RareAtOnce(const Request& request, const Event& event);   // so many of them are rare for sure

// As the app names them, in percent: of the rarities that are still left, or of all where none is left.
Json::Object Odds(const Request& request, const Event& event);

}  // namespace Sample::Gacha
