#include "sample/server/stories/gacha.h"

#include "sample/server/readers/newcomers.h"
#include "sample/server/readers/plans.h"
#include "sample/server/readers/room.h"
#include "sample/server/stories/prizes.h"

namespace Sample::Gacha {

namespace {

struct Content : Json::Record {
    std::vector<Event> events = Nullable("list");
};

constexpr int kItemsBeforeChance = 3;
enum Chance { kNotYet, kOffered, kDeclined };

// What the reader has of an event: "items", "released", "given", free plays, "free", those that they have
// used, and "chance".
Json::Object& Own(Request& request, const Event& event) {
    Json::Value& own = Part(request.user, "gacha")[std::to_string(event.id)];
    return own.is_object() ? own.get_object() : own.emplace_object();
}

Json::Array& OwnItems(Request& request, const Event& event) {
    Json::Value& items = Own(request, event)["items"];
    return items.is_array() ? items.get_array() : items.emplace_array();
}

int NumberIn(Request& request, const Event& event, std::string_view key) {
    const Json::Value* number = Own(request, event).if_contains(key);
    return number ? Json::To<int>(*number) : 0;
}

const Prizes stories([](const Request& request, int story) -> std::optional<bool> {
    for (const Event& event : Events(request))
        if (std::ranges::count(event.items, story, &Item::story) > 0)
            return Sample::Owns(request.user, Goods::Story, story);
    return std::nullopt;
});

}  // namespace

std::vector<Item> Event::ToDraw() const {
    std::vector<Item> drawn;
    std::ranges::copy_if(items, std::back_inserter(drawn),
                         [](const Item& item) { return item.bonusFor == 0; });
    return drawn;
}

const std::vector<Event>& Events(const Request& request) {
    return request.catalogue.Read<Content>("events").events;
}

std::optional<Event> Find(Request& request, int id) {
    for (const Event& event : Events(request))
        if (event.id == id) return event;
    request.Fail(404, "イベントが見つかりません。");
    return std::nullopt;
}

bool Has(Request& request, const Event& event, const Item& item) {
    return std::ranges::count(OwnItems(request, event), Json::Value(item.id)) > 0;
}

int Count(Request& request, const Event& event) {
    const auto items = event.ToDraw();
    return static_cast<int>(
        std::ranges::count_if(items, [&](const Item& item) { return Has(request, event, item); }));
}

std::vector<Item> Draw(Request& request, const Event& event, int number) {
    std::vector<Item> drawn;
    const auto give = [&](const Item& item) {
        OwnItems(request, event).emplace_back(item.id);
        if (item.story != 0) Sample::Own(request.user, Goods::Story, item.story);
        if (item.story != 0) Room::NoteStory(request, item.story);
        if (const auto thing = Room::FindThing(request, item.thing)) Room::Give(request, *thing);
        drawn.push_back(item);
    };
    for (const Item& item : event.ToDraw())
        if (std::ssize(drawn) < number && !Has(request, event, item)) give(item);
    const int count = Count(request, event);
    for (const Item& item : event.items)
        if (item.bonusFor != 0 && item.bonusFor <= count && !Has(request, event, item)) give(item);
    return drawn;
}

DateTime EndOf(const Request& request, const Event& event) {
    using namespace std::chrono;
    return FirstDay(request.user, request.now) + days(event.days) + 23h + 59min;
}
bool IsOver(const Request& request, const Event& event) { return EndOf(request, event) < request.now; }
int ReleasePoint(const Request& request, const Event& event) {
    return IsOver(request, event) ? event.release : 0;
}

bool IsReleased(Request& request, const Event& event) { return NumberIn(request, event, "released") == 1; }
void Release(Request& request, const Event& event) {
    Own(request, event)["given"] = OwnItems(request, event).empty() ? 1 : 0;
    Own(request, event)["released"] = 1;
}

int FreePlays(Request& request, const Event& event) {
    const bool hasChance = NumberIn(request, event, "chance") == kOffered && IsMember(request);
    const int given = NumberIn(request, event, "given") + (hasChance ? kChancePlays : 0);
    return std::max(0, given - NumberIn(request, event, "free"));
}
void UseFreePlay(Request& request, const Event& event) {
    Own(request, event)["free"] = NumberIn(request, event, "free") + 1;
}

bool OfferChance(Request& request, const Event& event) {
    const bool isTime = StatusOf(request, event) == Status::Active && !IsOver(request, event) &&
                        Count(request, event) >= kItemsBeforeChance;
    if (!isTime || IsMember(request) || NumberIn(request, event, "chance") != kNotYet) return false;
    Own(request, event)["chance"] = int{kOffered};
    return true;
}
void DeclineChance(Request& request, const Event& event) { Own(request, event)["chance"] = int{kDeclined}; }

Status StatusOf(Request& request, const Event& event) {
    if (Count(request, event) == std::ssize(event.ToDraw())) return Status::Complete;
    const bool isReleased = IsReleased(request, event);
    if (IsOver(request, event) && !isReleased) return event.release > 0 ? Status::NotOpen : Status::End;
    const bool isForMembers = request.Setting("gacha_members", event.isForMembers ? 1 : 0) == 1;
    return isForMembers && !IsMember(request) ? Status::MembersOnly : Status::Active;
}

int PlaysAtOnce(Request& request, const Event& event) {
    return std::min(event.plays, static_cast<int>(std::ssize(event.ToDraw())) - Count(request, event));
}

Json::Object Odds() { return {{"odds_normal", 70.0}, {"odds_rare", 25.0}, {"odds_sr", 5.0}}; }

}  // namespace Sample::Gacha
