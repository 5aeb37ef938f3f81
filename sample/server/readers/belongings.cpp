/*
 * Keeps what a reader has in named parts of their JSON state and translates it into the fields
 * that the app gets. Pay and Grant change a balance through SetBalance, update the records of
 * expiring points and hearts, and add an entry to the ledger. Belongings collects the current
 * data; AddChangesToReply compares two such collections, so the functions that change something
 * needn't report it themselves.
 */
#include "sample/server/readers/belongings.h"

#include "core/json/field.h"
#include "core/json/number.h"
#include "sample/server/readers/expiry.h"
#include "sample/server/readers/newcomers.h"
#include "sample/server/readers/plans.h"

namespace {

using namespace Sample;

constexpr int kTutorials = 34;
// Keys of the user's state: under a new name, data stored under the old one would no longer be
// found.
constexpr char kBookings[] = "bookings", kTutorialsSeen[] = "tutorials", kPush[] = "push",
               kClockAhead[] = "clock_ahead";

struct Purse {
    const char* name;
    int atFirst;  // number that a new reader has
};
// Indexed by the number of the Currency, so the order must be that of the enum. The same holds for
// the names in NameOf.
constexpr Purse kPurses[] = {{"points", 1250}, {"hearts", 38}};
const Purse& PurseOf(Currency currency) { return kPurses[static_cast<int>(currency)]; }

const char* NameOf(Goods goods) {
    constexpr const char* names[] = {"stories", "titles", "chapters"};
    return names[static_cast<int>(goods)];
}

std::string Pair(int a, int b) { return fmt::format("{}/{}", a, b); }

// Currency and purpose are stored as numbers, which Ledger casts back. Reordering either enum
// would change the meaning of existing entries.
void Book(Request& request, Currency currency, int count, std::string_view what,
          PaymentPurpose use = PaymentPurpose::Anything) {
    Json::Value& bookings = request.user.state[kBookings];
    // Before the first booking there is no array yet.
    if (!bookings.is_array()) bookings.emplace_array();
    bookings.get_array().push_back({{"what", what},
                                    {"path", request.path},
                                    {"time", request.now.time_since_epoch().count()},
                                    {"currency", static_cast<int>(currency)},
                                    {"count", count},
                                    {"use", static_cast<int>(use)}});
}

Json::Array StoriesOf(const User& user) {
    Json::Array stories;
    // The keys are ids as text; std::stoi throws if one isn't a number.
    for (const auto& [id, owned] : StatePart(user, NameOf(Goods::Story))) stories.push_back(std::stoi(id));
    return stories;
}

using Flags = std::map<std::pair<int, int>, int>;

// Replaces flags with those in the user's state. A key there consists of the flag's two ids, such as "3/7".
void Change(Flags& flags, const Json::Object& known) {
    for (const auto& [key, flag] : known) {
        const std::size_t slash = key.find('/');
        // Overwrites the flag of a pair that is already there and adds one that isn't: "3/7" sets
        // {3, 7}.
        flags[{std::stoi(key.substr(0, slash)), std::stoi(key.substr(slash + 1))}] = Json::To<int>(flag);
    }
}

// Sets the defaults first and then lets the reader's own entries replace them. Who knows the app
// gets all tutorials for title 0 and for each title: with two titles, 3 × 34 = 102 entries, if the
// content files name only numbers up to 34. A new reader gets only the plain ones, for title 0.
Json::Array TutorialsOf(const User& user, const Catalogue& catalogue) {
    const auto& unseen = catalogue.Read<std::vector<int>>("tutorials");
    Flags flags;
    const auto add = [&](int title) {
        for (int tutorial = 1; tutorial <= kTutorials; ++tutorial) flags[{title, tutorial}] = 1;
        // Must follow the loop that marks everything as seen, or that would overwrite these zeros.
        for (const int tutorial : unseen) flags[{title, tutorial}] = 0;
    };
    if (KnowsApp(user)) {
        add(0);
        for (const Title& title : catalogue.Titles()) add(title.id);
    } else {
        for (const int plain : catalogue.Read<std::vector<int>>("plain_tutorials")) flags[{0, plain}] = 1;
    }
    Change(flags, StatePart(user, kTutorialsSeen));
    Json::Array list;
    for (const auto& [key, flag] : flags)
        list.push_back({{"title_id", key.first}, {"tutorial_id", key.second}, {"display_flag", flag}});
    return list;
}

// All push notices are on until the reader turns them off.
Json::Array PushOf(const User& user, const Catalogue& catalogue) {
    // Each type has an entry for title 0, and type 3 has one more for each title: two titles make
    // 7 + 2 = 9 entries.
    constexpr int kTypes = 7, kOfTitles = 3;
    Flags flags;
    for (int type = 1; type <= kTypes; ++type) flags[{type, 0}] = 0;
    for (const Title& title : catalogue.Titles()) flags[{kOfTitles, title.id}] = 0;
    Change(flags, StatePart(user, kPush));
    Json::Array list;
    for (const auto& [key, flag] : flags) {
        const auto& [type, title] = key;
        list.push_back({{"m_push_notice_type_id", type}, {"title_id", title}, {"ignore_push_flag", flag}});
    }
    return list;
}

}  // namespace

namespace Sample {

bool IsMarked(const User& user, std::string_view part, int id) {
    const Json::Value* mark = StatePart(user, part).if_contains(std::to_string(id));
    return mark && *mark != 0;
}

// Without a stored purse, the free ones are those of a new reader. Nothing is stored until
// SetBalance is called.
Balance BalanceOf(const User& user, Currency currency) {
    const Json::Object& purse = StatePart(user, PurseOf(currency).name);
    return {Json::NumberIn(purse, "free", PurseOf(currency).atFirst), Json::NumberIn(purse, "bought")};
}

void SetBalance(User& user, Currency currency, const Balance& balance) {
    StatePart(user, PurseOf(currency).name) = {{"free", balance.free}, {"bought", balance.bought}};
    LimitExpiring(user, currency, balance.free);
}

// With 38 free and 20 bought, a payment of 50 takes 38 free and 12 bought ones, leaves 0 and 8,
// and is booked as -50.
bool Pay(Request& request, Currency currency, int count, std::string_view what, PaymentPurpose use) {
    Balance balance = BalanceOf(request.user, currency);
    // Comes before any change, so a refused payment leaves neither a new balance nor a ledger
    // entry. A negative count would otherwise add to the balance.
    if (count < 0 || count > balance.Total()) return false;
    const int free = std::min(count, balance.free);
    balance.free -= free;
    balance.bought -= count - free;
    // Gets only the free part, 38 in the example, because Grant records no expiry for bought ones.
    SpendExpiring(request.user, currency, free);
    SetBalance(request.user, currency, balance);
    Book(request, currency, -count, what, use);
    return true;
}

void Grant(Request& request, Currency currency, int count, std::string_view what, bool isBought) {
    Balance balance = BalanceOf(request.user, currency);
    (isBought ? balance.bought : balance.free) += count;
    SetBalance(request.user, currency, balance);
    // `count` is added to the balance above in either case, but only free ones are recorded as
    // expiring.
    if (!isBought) AddExpiring(request.user, currency, count, request.now);
    Book(request, currency, count, what);
}

// Reads back what Book has written, in the order of booking; the field names must be the same in
// both. Gives an empty list if nothing has been booked.
std::vector<LedgerEntry> Ledger(const User& user) {
    std::vector<LedgerEntry> bookings;
    const Json::Value& list = user.StatePartOrNull(kBookings);
    if (!list.is_array()) return bookings;
    for (const Json::Value& value : list.get_array()) {
        const Json::Object& entry = value.as_object();
        bookings.push_back({Json::TextOf(entry.at("what")), Json::TextOf(entry.at("path")),
                            DateTime(std::chrono::seconds(entry.at("time").as_int64())),
                            static_cast<Currency>(Json::NumberIn(entry, "currency")),
                            Json::NumberIn(entry, "count"),
                            static_cast<PaymentPurpose>(Json::NumberIn(entry, "use"))});
    }
    return bookings;
}

void SetOwned(User& user, Goods goods, int id) { StatePart(user, NameOf(goods))[std::to_string(id)] = 1; }
bool Owns(const User& user, Goods goods, int id) { return IsMarked(user, NameOf(goods), id); }

void SetTutorialSeen(User& user, int title, int tutorial, bool isSeen) {
    StatePart(user, kTutorialsSeen)[Pair(title, tutorial)] = isSeen ? 1 : 0;
}
bool HasSeenTutorial(const User& user, int title, int tutorial) {
    return KnowsApp(user) || Json::NumberIn(StatePart(user, kTutorialsSeen), Pair(title, tutorial)) != 0;
}

std::chrono::seconds ClockAhead(const User& user) {
    return std::chrono::seconds(Json::To<std::int64_t>(user.StatePartOrNull(kClockAhead)));
}
void SetClockAhead(User& user, std::chrono::seconds ahead) { user.state[kClockAhead] = ahead.count(); }
// request.now includes the reader's offset: with a clock 86400 seconds ahead, this is one day
// before request.now.
DateTime RealNow(const Request& request) { return request.now - ClockAhead(request.user); }

void SetPushIgnored(User& user, int type, int title, bool isIgnored) {
    StatePart(user, kPush)[Pair(type, title)] = isIgnored ? 1 : 0;
}
bool IsPushIgnored(const User& user, int type, int title) {
    return Json::NumberIn(StatePart(user, kPush), Pair(type, title)) != 0;
}

// The names are those of the app. The formats differ: purchased stories are a list of ids, while
// purchased titles are the stored object with ids as keys. ReplyWithUserData looks fields up by
// these names.
Json::Object Belongings(const User& user, const Catalogue& catalogue) {
    const Balance points = BalanceOf(user, Currency::Point), hearts = BalanceOf(user, Currency::Heart);
    const Expiry oldPoints = NextExpiry(user, Currency::Point), oldHearts = NextExpiry(user, Currency::Heart);
    return {{"free_point", points.free},
            {"charge_point", points.bought},
            {"heart", hearts.free},
            {"charge_heart", hearts.bought},
            {"free_point_invalid_date", oldPoints.day},
            {"free_point_invalid_count", oldPoints.count},
            {"free_heart_invalid_date", oldHearts.day},
            {"free_heart_invalid_count", oldHearts.count},
            {"member_story_ticket", CountStoryTickets(user, catalogue)},
            {"purchase_gstory_list", StoriesOf(user)},
            {"purchase_title_list", StatePart(user, NameOf(Goods::Title))},
            {"u_tutorial", TutorialsOf(user, catalogue)},
            {"u_push_notice_list", PushOf(user, catalogue)}};
}

// If hearts fall from 38 to 28, only "heart": 28 is added. A field that is in `before` but not in
// `after` isn't reported.
void AddChangesToReply(const Json::Object& before, const Json::Object& after, Json::Object& reply) {
    Json::Object changes;
    for (const auto& [key, value] : after) {
        const Json::Value* was = before.if_contains(key);
        // Compares whole values, so a single newly seen tutorial sends the complete "u_tutorial"
        // list.
        if (!was || *was != value) changes[key] = value;
    }
    if (changes.empty()) return;
    Json::Value& common = reply["common_user_data"];
    if (!common.is_object()) common.emplace_object();
    common.get_object().insert(changes.begin(), changes.end());  // keeps what the call itself has answered
}

// Shows the user as they are now, so call it after the changes. `belonging` must be a name from
// Belongings, because at() throws on any other.
Json::Object ReplyWithUserData(const Request& request, std::string_view belonging) {
    const Json::Object all = Belongings(request.user, request.catalogue);
    return {{"common_user_data", {{belonging, all.at(belonging)}}}};
}

}  // namespace Sample
