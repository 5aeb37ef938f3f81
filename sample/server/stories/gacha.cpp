/*
 * Runs the gacha events: draws items, counts free plays and works out an event's state for the
 * reader. Progress is kept in the reader's state under the event's id, while the events come from
 * the catalogue and aren't changed. Most answers rest on HasItem: what the reader lacks decides
 * what can be drawn, the odds, the number of plays and whether the event is complete. The offer of
 * free plays for joining a plan goes from TryOfferFreePlays through SaveFreePlaysOffer to
 * GivePlaysForJoining.
 */
#include "sample/server/stories/gacha.h"

#include <random>

#include "core/json/number.h"
#include "sample/server/readers/newcomers.h"
#include "sample/server/readers/plans.h"
#include "sample/server/stories/prizes.h"
#include "sample/server/stories/room.h"

namespace Sample::Gacha {

namespace {

constexpr int kItemsBeforeChance = 3;
constexpr int kRare = 2;  // the lowest rarity that counts as rare
// Key in the user's state: the latest offer of free plays. It has the event's id as "event" and, if the app
// shall open this event after the reader has joined a plan, "leads".
constexpr char kChance[] = "gacha_chance";

// The reader's progress in an event: "items" (ids), "given" and "free" (number of free plays received and
// used), "released" (1 if opened again after its end), and "chance" (1 if free plays for joining a plan were
// offered).
Json::Object& Own(Request& request, const Event& event) {
    Json::Value& own = StatePart(request.user, "gacha")[std::to_string(event.id)];
    return own.is_object() ? own.get_object() : own.emplace_object();
}
const Json::Object& Own(const Request& request, const Event& event) {
    // Reading must not create an entry, so readers without progress share this empty object.
    static const Json::Object none;
    const Json::Value* own = StatePart(request.user, "gacha").if_contains(std::to_string(event.id));
    return own ? own->get_object() : none;
}

Json::Array& OwnItems(Request& request, const Event& event) {
    Json::Value& items = Own(request, event)["items"];
    return items.is_array() ? items.get_array() : items.emplace_array();
}

int NumberIn(const Request& request, const Event& event, std::string_view key) {
    return Json::NumberIn(Own(request, event), key);
}

void GiveFreePlays(Request& request, const Event& event, int plays) {
    // "given" and "free" are running totals that only grow. Using a play raises "free" and leaves
    // "given" alone.
    Own(request, event)["given"] = NumberIn(request, event, "given") + plays;
}

std::vector<Item> Left(const Request& request, const Event& event) {
    std::vector<Item> left = DrawableItems(event);
    std::erase_if(left, [&](const Item& item) { return HasItem(request, event, item); });
    return left;
}

int CountLeft(const Request& request, const Event& event) {
    return static_cast<int>(Left(request, event).size());
}

// The relative chance of each rarity that is among the items.
std::map<int, int> OddsOf(const std::vector<Item>& items) {
    // A rarity gets its share once, however many items it has. Two items of rarity 1 and one of
    // rarity 3 give {1: 70, 3: 5}, so the sum is 75, not 100.
    std::map<int, int> odds;
    for (const Item& item : items)
        odds[item.rarity] = item.rarity < kRare ? 70 : item.rarity == kRare ? 25 : 5;
    return odds;
}
int SumOf(const std::map<int, int>& odds) {
    int sum = 0;
    for (const auto& [rate, share] : odds) sum += share;
    return sum;
}

// Returns a random number: at least 0, and less than 1.
double Throw(const Request& request) {
    // The setting "dice" fixes the result, e.g. 80 gives 0.8. The limit of 99 keeps it below 1, or
    // Pick would run past the last rarity.
    if (request.settings.contains("dice")) return std::clamp(request.Setting("dice"), 0, 99) / 100.0;
    std::random_device dice;
    return std::uniform_real_distribution()(dice);
}

// One throw picks the rarity and then the item. With shares of 70, 25 and 5, a throw of 0.8 falls
// on 80: 70 is taken off, and the remaining 10 lies within the 25 of rarity 2. 10 / 25 is 0.4, so
// of four such items the one at index 1 (0.4 * 4 = 1.6) is returned. The list must not be empty.
Item Pick(const Request& request, std::vector<Item> items) {
    const std::map<int, int> odds = OddsOf(items);
    double fallen = Throw(request) * SumOf(odds);
    auto rarity = odds.begin();
    for (; fallen >= rarity->second; ++rarity) fallen -= rarity->second;
    std::erase_if(items, [&](const Item& item) { return item.rarity != rarity->first; });
    return items[static_cast<std::size_t>(fallen / rarity->second * static_cast<double>(items.size()))];
}

const PrizeProvider stories([](const Request& request, int story) -> std::optional<bool> {
    // Bonus items count here too. A story that is in no event gets no answer, which leaves it to
    // other rules.
    for (const Event& event : Events(request))
        if (std::ranges::count(event.items, story, &Item::storyId) > 0)
            return Sample::Owns(request.user, Goods::Story, story);
    return std::nullopt;
});

}  // namespace

std::vector<Item> DrawableItems(const Event& event) {
    std::vector<Item> drawn;
    std::ranges::copy_if(event.items, std::back_inserter(drawn),
                         [](const Item& item) { return item.itemsForBonus == 0; });
    return drawn;
}

const std::vector<Event>& Events(const Request& request) {
    return request.catalogue.Read<Content>("events").events;
}

std::optional<Event> FindEvent(Request& request, int id) {
    for (const Event& event : Events(request))
        if (event.id == id) return event;
    request.Fail(404, "イベントが見つかりません。");
    return std::nullopt;
}

// Looks in the room first, then among the ids saved for this event, which also cover items that
// have no counterpart in the room.
bool HasItem(const Request& request, const Event& event, const Item& item) {
    const auto roomItem = Room::FindRoomItem(request, item.roomItemId);
    if (roomItem && Room::HasItem(request, *roomItem)) return true;
    const Json::Value* own = Own(request, event).if_contains("items");
    return own && std::ranges::count(own->get_array(), Json::Value(item.id)) > 0;
}

int CountItems(const Request& request, const Event& event) {
    const auto items = DrawableItems(event);
    return static_cast<int>(
        std::ranges::count_if(items, [&](const Item& item) { return HasItem(request, event, item); }));
}

std::vector<Item> Draw(Request& request, const Event& event, int number) {
    std::vector<Item> drawn;
    const auto give = [&](const Item& item) {
        // Saved at once, because the loop below calls Left again for each play and must not draw
        // the same item twice.
        OwnItems(request, event).emplace_back(item.id);
        if (item.storyId != 0) Sample::SetOwned(request.user, Goods::Story, item.storyId);
        if (item.storyId != 0) Room::MarkStoryAsNew(request, item.storyId);
        if (const auto roomItem = Room::FindRoomItem(request, item.roomItemId))
            Room::GiveItem(request, *roomItem);
        drawn.push_back(item);
    };
    // Only plays bought together promise rare items. MinRareItems limits the promise to the rare
    // items left, so that the filter below doesn't empty the list. With 5 plays and 1 promised,
    // four plays without a rare item leave plays = 1 and promised = 1, and the last play draws a
    // rare one. Further rare items take the number below 0, which does no harm.
    int promised = number > 1 ? MinRareItems(request, event) : 0;
    for (int plays = std::min(number, CountLeft(request, event)); plays > 0; --plays) {
        std::vector<Item> left = Left(request, event);
        // If only the last plays can still give the promised rare items, they draw nothing else.
        if (promised >= plays) std::erase_if(left, [](const Item& item) { return item.rarity < kRare; });
        give(Pick(request, left));
        if (drawn.back().rarity >= kRare) --promised;
    }
    // Counted after the plays and without bonus items, so one bonus can't trigger another. A bonus
    // for 5 items is also given if the plays lead from 4 to 7.
    const int count = CountItems(request, event);
    for (const Item& item : event.items)
        if (item.itemsForBonus != 0 && item.itemsForBonus <= count && !HasItem(request, event, item))
            give(item);
    return drawn;
}

DateTime EndOf(const Request& request, const Event& event) {
    using namespace std::chrono;
    // With daysUntilEnd = 6, the event ends 6 days, 23 hours and 59 minutes after FirstDay.
    return FirstDay(request) + days(event.daysUntilEnd) + 23h + 59min;
}
bool IsOver(const Request& request, const Event& event) { return EndOf(request, event) < request.now; }
int ReopeningPrice(const Request& request, const Event& event) {
    return IsOver(request, event) ? event.reopeningPrice : 0;
}

bool IsReopened(const Request& request, const Event& event) {
    return NumberIn(request, event, "released") == 1;
}
void Reopen(Request& request, const Event& event) {
    // Looks only at items saved for this event, so one that the reader got elsewhere for the room
    // doesn't count. The price isn't charged here.
    if (OwnItems(request, event).empty()) GiveFreePlays(request, event, 1);
    Own(request, event)["released"] = 1;
}

int FreePlays(const Request& request, const Event& event) {
    return std::max(0, NumberIn(request, event, "given") - NumberIn(request, event, "free"));
}
void UseFreePlay(Request& request, const Event& event) {
    Own(request, event)["free"] = NumberIn(request, event, "free") + 1;
}

bool TryOfferFreePlays(Request& request, const Event& event) {
    // An event that is over can still be Active, if it was opened again or free plays are left, so
    // the end is checked separately.
    const bool isTime = StatusOf(request, event) == Status::Active && !IsOver(request, event) &&
                        CountItems(request, event) >= kItemsBeforeChance;
    if (!isTime || HasPlan(request) || NumberIn(request, event, "chance") != 0) return false;
    // Set only when the offer is really made. A call that comes too early doesn't use it up.
    Own(request, event)["chance"] = 1;
    return true;
}
void SaveFreePlaysOffer(Request& request, const Event& event) {
    StatePart(request.user, kChance) = {{"event", event.id}, {"leads", 1}};
}
void DeclineFreePlays(Request& request) { StatePart(request.user, kChance).clear(); }
// "event" stays, so GivePlaysForJoining still finds the event but returns 0.
void CancelReturnToEvent(Request& request) { StatePart(request.user, kChance).erase("leads"); }
int GivePlaysForJoining(Request& request) {
    // Comes before the offer is taken out, or a call without a plan would lose it. Taking it out
    // keeps a second call from giving the plays again.
    if (!HasPlan(request)) return 0;
    const Json::Object chance = std::exchange(StatePart(request.user, kChance), {});
    const int id = Json::NumberIn(chance, "event");
    for (const Event& event : Events(request))
        if (event.id == id) GiveFreePlays(request, event, kFreePlaysForJoining);
    return chance.contains("leads") ? id : 0;
}

Status StatusOf(const Request& request, const Event& event) {
    // The order matters: a complete event stays Complete after its end, and free plays keep an
    // ended event open. The plan is only checked for events that are open.
    if (CountLeft(request, event) == 0) return Status::Complete;
    const bool isOpen =
        !IsOver(request, event) || IsReopened(request, event) || FreePlays(request, event) > 0;
    if (!isOpen) return event.reopeningPrice > 0 ? Status::NotOpen : Status::End;
    return event.isForMembers && !HasPlan(request) ? Status::MembersOnly : Status::Active;
}

int PlaysAtOnce(const Request& request, const Event& event) {
    return std::min(event.playsAtOnce, CountLeft(request, event));
}

int MinRareItems(const Request& request, const Event& event) {
    const auto isRare = [](const Item& item) { return item.rarity >= kRare; };
    return std::min(event.minRareItems,
                    static_cast<int>(std::ranges::count_if(Left(request, event), isRare)));
}

Json::Object Odds(const Request& request, const Event& event) {
    const std::vector<Item> left = Left(request, event);
    // With nothing left the sum would be 0, so the odds of all drawable items are shown instead.
    std::map<int, int> odds = OddsOf(left.empty() ? DrawableItems(event) : left);
    const int sum = SumOf(odds);
    // Rounded to one decimal: without rarity 2, 70 of 75 gives 93.3 and 5 of 75 gives 6.7. The
    // brackets add a missing rarity with share 0, so `odds` can't be const.
    const auto percent = [&](int rate) { return std::round(1000.0 * odds[rate] / sum) / 10; };
    return {{"odds_normal", percent(1)}, {"odds_rare", percent(2)}, {"odds_sr", percent(3)}};
}

}  // namespace Sample::Gacha
