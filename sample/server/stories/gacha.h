// Events in which readers send hearts: what each offers, what a reader has of it, and what they may do next.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample::Gacha {

struct Item : Json::Record {
    int id = Needed("id"), type = Needed("type");
    int rate = Optional("rate").Or(1), story = Optional("story"), score = Optional("score");
    int thing = Optional("thing");  // for a character's room
    std::string name = Needed("name"), details = Optional("details"), picture = Optional("picture"),
                file = Optional("file");
    std::string comment = Optional("comment");  // of who gives it
    int bonusFor = Optional("bonus_for");       // comes by itself with so many items; 0: by a heart
};

struct Event : Json::Record {
    int id = Needed("id");
    std::string title = Needed("title"), detail = Needed("detail");
    int days = Needed("days");  // from a reader's first one until its end; below 0: it was over before
    std::string banner = Needed("banner"), picture = Needed("picture"), music = Optional("music");
    std::string complete = Needed("complete");  // the picture behind the whole collection
    std::string person = Needed("person"), gesture = Needed("gesture");  // who gives the items
    int hearts = Needed("hearts"), plays = Needed("plays");              // for one; so many at once
    int rare = Optional("rare");        // rare ones that many at once bring for sure, while there are any
    int release = Optional("release");  // points that open it again after its end; 0: nothing does
    bool isForMembers = Optional("members", AsFlag);
    std::vector<int> titles = Nullable("titles");
    std::vector<Item> items = Needed("items");

    std::vector<Item> ToDraw() const;
};

const std::vector<Event>& Events(const Request& request);
std::optional<Event> Find(Request& request, int id);

bool Has(Request& request, const Event& event, const Item& item);
int Count(Request& request, const Event& event);  // without bonuses
// By the odds; each comes once. Bonuses come with them.
std::vector<Item> Draw(Request& request, const Event& event, int number);

DateTime EndOf(const Request& request, const Event& event);
bool IsOver(const Request& request, const Event& event);
int ReleasePoint(const Request& request, const Event& event);  // 0 while it goes on
bool IsReleased(Request& request, const Event& event);
// Who missed the event plays once for nothing.
void Release(Request& request, const Event& event);
int FreePlays(Request& request, const Event& event);
void UseFreePlay(Request& request, const Event& event);
// Who was told that the next play is free pays nothing for it, though the plan has ended meanwhile.
void PromiseFree(Request& request, const Event& event, bool isFree);
bool IsPromisedFree(Request& request, const Event& event);

// Who likes an event, and becomes a member for it, plays some times more for nothing. That is offered once.
inline constexpr int kChancePlays = 3;
[[nodiscard]] bool OfferChance(Request& request, const Event& event);
void DeclineChance(Request& request, const Event& event);

// As the app numbers them.
enum class Status { Active, Complete, NotOpen, End, MembersOnly };
Status StatusOf(Request& request, const Event& event);
int PlaysAtOnce(Request& request, const Event& event);  // below 2: there are too few items left
int RareAtOnce(Request& request, const Event& event);   // so many of them are rare for sure

// As the app names them, in percent: of the rarities that are still left, or of all for who has everything.
Json::Object Odds(Request& request, const Event& event);

}  // namespace Sample::Gacha
