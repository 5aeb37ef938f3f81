// What belongs to a reader: points, hearts, purchases, seen tutorials and push settings. A call changes it,
// and its reply tells the app of the changes by itself:
//
//     if (!Pay(request, Currency::Heart, 10, "choice")) return request.Fail(kTooFew, "ハートが足りません。");
//     SetOwned(request.user, Goods::Story, story);
//
// For anything else a feature has a place of its own: Part(request.user, "vote")["tickets"].
#pragma once

#include "platform/device/date_time.h"
#include "sample/server/call.h"

namespace Sample {

// Whether a part has anything but 0 under a number.
bool IsMarked(const User& user, std::string_view part, int id);

enum class Currency { Point, Heart };
struct Balance {
    int free = 0, bought = 0;
    int Total() const { return free + bought; }
};
Balance BalanceOf(const User& user, Currency currency);
void SetBalance(User& user, Currency currency, const Balance& balance);
// Both are recorded under `what`. Pay takes free ones first; false, and nothing is taken, if there are too
// few.
enum class Purpose { Anything, Reading };  // a story, or a chapter of one
[[nodiscard]] bool Pay(Request& request, Currency currency, int count, std::string_view what,
                       Purpose use = Purpose::Anything);
void Grant(Request& request, Currency currency, int count, std::string_view what, bool isBought = false);

struct LedgerEntry {
    std::string what, path;  // the path of the call
    DateTime time;
    Currency currency;
    int count;  // below 0: the reader paid
    Purpose use;
};
std::vector<LedgerEntry> Ledger(const User& user);  // oldest first

enum class Goods { Story, Title, Chapter };
void SetOwned(User& user, Goods goods, int id);
bool Owns(const User& user, Goods goods, int id);

// A new reader has yet to see them all; one who knows the app, only those that content files name: see
// newcomers.h.
void SetTutorial(User& user, int title, int tutorial, bool isSeen);
bool HasSeenTutorial(const User& user, int title, int tutorial);

// How far the reader's clock is ahead of the server's: developers look at another day.
std::chrono::seconds ClockAhead(const User& user);
void SetClockAhead(User& user, std::chrono::seconds ahead);
DateTime RealNow(const Request& request);  // whatever the caller's clock says

void SetPush(User& user, int type, int title, bool isIgnored);
bool IgnoresPush(const User& user, int type, int title);

// All of it as the app's "common_user_data".
Json::Object Belongings(const User& user, const Catalogue& catalogue);
// Adds to a call's reply what the call has changed.
void TellOfChanges(const Json::Object& before, const Json::Object& after, Json::Object& reply);
// One of them, for a reply that always brings it. The app doesn't repeat such a call when its answer is lost.
Json::Object BelongingReply(const Request& request, std::string_view belonging);

}  // namespace Sample
