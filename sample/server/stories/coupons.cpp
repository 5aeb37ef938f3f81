/*
 * Combines the coupons that the content files define with what the user's state says about this
 * reader: how many they have, when they last got one, and which ticket they used. CouponsOf makes
 * the reader's list, UsableCoupons narrows it to one kind and story, and RequestedCoupon picks
 * from that the one a call names. Changes in number go through Grant, with a negative count for
 * use. A used ticket gets a record of its own, which UseTicket writes and UsedTicketRecord
 * completes for the app.
 */
#include "sample/server/stories/coupons.h"

#include "core/json/field.h"
#include "core/json/number.h"
#include "sample/server/readers/newcomers.h"
#include "sample/server/readers/shop_orders.h"

namespace {

using namespace Sample;

constexpr char kCoupons[] = "coupons";  // coupon -> number that the reader has; missing until it changes
constexpr char kReceived[] = "coupons_received";  // coupon -> when the reader last got one
constexpr char kRunning[] = "beginner_ticket";

// Hours to expiry take precedence over a fixed end and count from the reader's first call. An end
// that can't be parsed becomes the present moment, and as IsExpired wants an end before now, such
// a coupon doesn't expire.
DateTime EndOf(const Request& request, const Coupon& coupon) {
    if (coupon.hoursToExpiry > 0) return FirstCall(request) + std::chrono::hours(coupon.hoursToExpiry);
    return Dates::Parse(coupon.end).value_or(request.now);
}

}  // namespace

namespace Sample {

int CouponCount(const Request& request, const Coupon& coupon) {
    // Without a saved number the content's initial count applies: with 3 at the start, the first
    // use saves 2.
    return Json::NumberIn(StatePart(request.user, kCoupons), std::to_string(coupon.id), coupon.countAtStart);
}

bool IsUseless(const Request& request, const Coupon& coupon) {
    const auto isOwned = [&](int story) { return Owns(request.user, Goods::Story, story); };
    // The check for an empty list is needed because all_of is true for one, which would make a
    // coupon without story ids useless to everybody.
    return coupon.kind == Coupon::ForStory && !coupon.storyIds.empty() && !IsExpired(request, coupon) &&
           std::ranges::all_of(coupon.storyIds, isOwned);
}

std::vector<Coupon> CouponsOf(const Request& request) {
    // A copy, so that erasing leaves the catalogue's shared record as it is for later calls.
    auto coupons = request.catalogue.Read<std::vector<Coupon>>("coupons");
    std::erase_if(coupons, [&](const Coupon& coupon) {
        return CouponCount(request, coupon) <= 0 || IsUseless(request, coupon);
    });
    return coupons;
}

std::vector<Coupon> UsableCoupons(const Request& request, Coupon::Kind kind, int story) {
    auto coupons = CouponsOf(request);
    std::erase_if(coupons, [&](const Coupon& coupon) {
        return coupon.kind != kind || IsExpired(request, coupon) || !coupon.IsValidFor(story);
    });
    return coupons;
}

bool IsExpired(const Request& request, const Coupon& coupon) { return EndOf(request, coupon) < request.now; }

std::string LastReceivedDate(const Request& request, const Coupon& coupon) {
    const Json::Value* date = StatePart(request.user, kReceived).if_contains(std::to_string(coupon.id));
    return date ? Json::TextOf(*date) : coupon.receivedDate;
}

void Grant(Request& request, const Coupon& coupon, int count) {
    const std::string id = std::to_string(coupon.id);
    StatePart(request.user, kCoupons)[id] = CouponCount(request, coupon) + count;
    // Using up a coupon passes -1 and so keeps the date of the last one received.
    if (count > 0) StatePart(request.user, kReceived)[id] = Dates::Text(request.now);
}
Json::Object GrantAndAnnounce(Request& request, const Coupon& coupon, const char* occasion) {
    Grant(request, coupon, 1);
    return {{"m_get_item_id", coupon.id},
            {"coupon_type", static_cast<int>(coupon.kind)},
            {"condition_type", occasion},
            {"coupon_name", coupon.name},
            {"count", 1}};
}
void UseUpCoupon(Request& request, const Coupon& coupon) { Grant(request, coupon, -1); }

std::optional<Coupon> RequestedCoupon(const Request& request, Coupon::Kind kind, int story) {
    const int id = request.Number("coupon_m_get_item_id");
    // Searches only usable coupons, so an id of another kind, an expired coupon or one that the
    // reader has run out of gives nothing.
    const auto coupons = UsableCoupons(request, kind, story);
    const auto found = std::ranges::find(coupons, id, &Coupon::id);
    return found == coupons.end() ? std::nullopt : std::optional(*found);
}

Json::Object RecordOf(const Request& request, const Coupon& coupon) {
    const DateTime end = EndOf(request, coupon);
    const auto left = std::chrono::floor<std::chrono::minutes>(end - request.now).count();
    Json::Object record{{"m_get_item_id", coupon.id}, {"coupon_type", static_cast<int>(coupon.kind)},
                        {"name", coupon.name},        {"count", CouponCount(request, coupon)},
                        {"start_date", coupon.start}, {"end_date", Dates::Text(end)},
                        {"image_url", coupon.picture}};
    // For example, 125 minutes left become 2 hours and 5 minutes.
    if (coupon.hoursToExpiry > 0) record["hours"] = left / 60, record["minutes"] = left % 60;
    return record;
}

std::optional<Coupon> UnusedTicket(const Request& request) {
    // With several tickets, the first in the content's order is returned.
    for (const Coupon& coupon : CouponsOf(request))
        if (coupon.kind == Coupon::Ticket && !IsExpired(request, coupon)) return coupon;
    return std::nullopt;
}

bool UseTicket(Request& request) {
    const int id = request.Number("ticket_m_get_item_id");
    const auto coupons = CouponsOf(request);
    const auto ticket = std::ranges::find(coupons, id, &Coupon::id);
    // All checks come before the first change, so a refused ticket leaves the user's state
    // untouched.
    if (ticket == coupons.end() || ticket->kind != Coupon::Ticket || IsExpired(request, *ticket))
        return false;
    UseUpCoupon(request, *ticket);
    // There is room for one record: using another ticket replaces it. The name comes from the
    // local list, which UseUpCoupon doesn't alter.
    StatePart(request.user, kRunning) = {
        {"m_get_item_id", id}, {"limit_time_interval", 1}, {"ticket_name", ticket->name}};
    AddUnstartedTicket(request.user, kRunning);
    return true;
}

Json::Object UsedTicketRecord(const Request& request) {
    // A copy, so the times and status added below reach the app without being saved.
    Json::Object ticket = StatePart(request.user, kRunning);
    if (ticket.empty()) return ticket;
    if (const auto begin = TicketStart(request, kRunning))
        ticket["limit_time"] = Dates::Text(*begin + std::chrono::hours(1));
    const std::string now = Dates::Text(request.now);
    ticket["now_time"] = now;
    ticket["ticket_use_status"] = Json::To<std::string>(ticket.at("limit_time")) > now ? 1 : 2;
    return ticket;
}

Json::Object StoryCoupons(const Request& request, int story) {
    Json::Object coupons;
    // UsableCoupons takes one kind at a time, hence the two calls.
    const auto add = [&](Coupon::Kind kind) {
        for (const Coupon& coupon : UsableCoupons(request, kind, story))
            coupons[std::to_string(coupon.id)] = RecordOf(request, coupon);
    };
    add(Coupon::ForStory);
    add(Coupon::Ticket);
    return coupons;
}

}  // namespace Sample
