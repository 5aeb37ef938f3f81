/*
 * Walks once through the members of a reply and picks out those that concern beginners. The
 * beginner flag goes to permanent storage, tickets go to AnnounceTickets(), and sales are looked
 * up in kSales; Announce() then checks an offer and schedules its notification. What it returns
 * for a sale decides whether later sales in the same reply are still told.
 */
#include "account/tutorial/beginner_offers.h"

#include "account/tutorial/texts.h"
#include "core/json/record.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "state/master/function_dao.h"
#include "state/user/local_push_helper.h"
#include "state/user/user_dao.h"

namespace {

using LocalPushHelper::LOCALPUSH_TYPE;

// ID of notifications about offers for which the server sends no ID.
constexpr int kHearts = 1;

// One kind of sale: the reply's member that holds it, the text of its notification and the rules
// by which ReadOffers() tells or skips it.
struct Sale {
    std::string_view member;
    const char* text;
    bool isItem;        // the server sends an ID for the offer
    bool isAlwaysTold;  // gets a notification even if another sale has one
    bool isOfOtherCampaign;
};
// The order here doesn't decide which sale comes first; the order of the reply's members does. The
// two sales without an ID share kHearts, but neither is always told, so one reply can't schedule
// both.
constexpr Sale kSales[] = {
    {"local_push", Message::LocalPushBeginnerItem, true, false, false},
    {"local_push_another", Message::LocalPushBeginnerItemAnother, true, true, true},
    {"local_push_heart_another_jp", Message::LocalPushBeginnerHeartAnother, true, true, true},
    {"local_push_heart", Message::LocalPushBeginnerItem, false, false, false},
    {"local_push_heart_another", Message::LocalPushBeginnerItemAnother, false, false, true},
};

struct Ticket {
    std::string_view member;
    const char* text;
    LOCALPUSH_TYPE type;
};
// Each ticket has its own notification type, so the two stay distinct even if their item IDs are
// equal.
constexpr Ticket kTickets[] = {
    {"beginner_ticket_push", Message::LocalPushBeginnerTicket, LOCALPUSH_TYPE::BeginnerTicket},
    {"beginner_ticket_next_push", Message::LocalPushBeginnerTicketNext, LOCALPUSH_TYPE::BeginnerTicketNext},
};

// Schedules a notification. False if the offer is invalid or the reader wants no notifications. `idKey`:
// field with the offer's ID; empty if the server sends none.
bool Announce(const Json::Value& offer, const char* text, LOCALPUSH_TYPE type, std::string_view idKey) {
    if (!offer.is_object() || !User().pushFlag(0)) return false;
    Json::Reader reader(offer, "offer for beginners");
    int id = kHearts, seconds = 0;
    if (!idKey.empty()) reader.Needed(idKey).Into(id);
    reader.Needed("push_time").Into(seconds);
    // A missing ID or time makes the whole offer invalid, so nothing is scheduled with the default
    // values above.
    if (!reader.Ok()) return false;
    LocalPushHelper::ReserveLocalPush(text, seconds, type, id);
    return true;
}

// Ignores what Announce() returns: a ticket's notification doesn't count as a sale, and so doesn't
// keep a sale from being told.
void AnnounceTickets(const Json::Value& tickets) {
    if (!tickets.is_object() || !FunctionDao::Singleton().isEnableBeginnerReading()) return;
    for (const Ticket& ticket : kTickets) {
        if (const Json::Value* offer = tickets.get_object().if_contains(ticket.member))
            Announce(*offer, ticket.text, ticket.type, "m_get_item_id");
    }
}

}  // namespace

void BeginnerOffers::ReadOffers(const Json::Value& reply, Sales sales) {
    if (!reply.is_object()) return;
    bool isTold = false;
    for (const auto& [member, value] : reply.get_object()) {
        // Null leaves the stored flag as it was.
        if (member == "beginner_flag" && !value.is_null())
            Tacet::TcPermanentData::SetData(PrefsDataKey::LIMITED_ITEM_BEGINNER,
                                            std::to_string(Json::To<int>(value)));
        if (member == "local_push_beginner_ticket") AnnounceTickets(value);
        const auto* sale = std::ranges::find(kSales, std::string_view(member), &Sale::member);
        if (sale == std::end(kSales) || (sale->isOfOtherCampaign && sales == Sales::OwnCampaign)) continue;
        // Example: after local_push_heart has been told, local_push is skipped, but
        // local_push_another still gets its notification.
        if (isTold && !sale->isAlwaysTold) continue;
        // An offer that couldn't be announced leaves isTold false, so the next sale gets its
        // chance.
        isTold |=
            Announce(value, sale->text, LOCALPUSH_TYPE::LimitedItem, sale->isItem ? "limited_item_id" : "");
    }
}
