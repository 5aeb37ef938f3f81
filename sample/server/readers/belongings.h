// A reader's points, hearts, purchases, seen tutorials and push settings. If a call changes them, its reply
// reports the changes to the app automatically:
//
//     if (!Pay(request, Currency::Heart, 10, "choice")) return request.Fail(kTooFew, "ハートが足りません。");
//     SetOwned(request.user, Goods::Story, story);
//
// For other data, each feature has a part of the user's state: StatePart(request.user, "vote")["tickets"].
#pragma once

#include "platform/device/date_time.h"
#include "sample/server/call.h"

namespace Sample {

// Whether the reader has an entry for this id in a part of their state, such as the favourites. An entry of 0
// counts as removed.
bool IsMarked(const User& user, std::string_view part, int id);

enum class Currency { Point, Heart };
struct Balance {
    int free = 0, bought = 0;
    int Total() const { return free + bought; }
};
Balance BalanceOf(const User& user, Currency currency);
void SetBalance(User& user, Currency currency, const Balance& balance);
// What the reader pays for. Reading: a story or a chapter.
enum class PaymentPurpose { Anything, Reading };
// Takes points or hearts from the reader, free ones first. Takes nothing and returns false if there are too
// few. `what`: the reason, for the ledger.
[[nodiscard]] bool Pay(Request& request, Currency currency, int count, std::string_view what,
                       PaymentPurpose use = PaymentPurpose::Anything);
void Grant(Request& request, Currency currency, int count, std::string_view what, bool isBought = false);

// An entry of the ledger: a payment or a gain of points or hearts.
struct LedgerEntry {
    std::string reason, callPath;  // callPath: of the call that made the change
    DateTime time;
    Currency currency;
    int count;  // negative if the reader paid
    PaymentPurpose purpose;
};
std::vector<LedgerEntry> Ledger(const User& user);  // oldest first

enum class Goods { Story, Title, Chapter };
void SetOwned(User& user, Goods goods, int id);
bool Owns(const User& user, Goods goods, int id);

// Saves whether the reader has seen a tutorial. Before that, the content files decide whether the app shows
// it (see newcomers.h).
void SetTutorialSeen(User& user, int title, int tutorial, bool isSeen);
bool HasSeenTutorial(const User& user, int title, int tutorial);  // always true for readers who know the app

// How far the reader's clock is ahead of the server's. Developers can change it to try another day.
std::chrono::seconds ClockAhead(const User& user);
void SetClockAhead(User& user, std::chrono::seconds ahead);
DateTime RealNow(const Request& request);  // the time without ClockAhead

// Turns a type of push notices off or on. `title` is 0, except for notices about a single title.
void SetPushIgnored(User& user, int type, int title, bool isIgnored);
bool IsPushIgnored(const User& user, int type, int title);

// Returns the reader's points, hearts, purchases etc. in the format of the app's "common_user_data".
Json::Object Belongings(const User& user, const Catalogue& catalogue);
// Adds the data that a call has changed to its reply. `before`, `after`: results of Belongings.
void AddChangesToReply(const Json::Object& before, const Json::Object& after, Json::Object& reply);
// A reply with one field of the "common_user_data", even if it is unchanged. Use it for calls that the app
// doesn't repeat after a lost reply.
Json::Object ReplyWithUserData(const Request& request, std::string_view belonging);

}  // namespace Sample
