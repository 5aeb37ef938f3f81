// The screens of gacha events, and plays for hearts.

#include "sample/server/stories/gacha.h"
#include "sample/server/stories/coupons.h"
#include "sample/server/stories/room.h"

namespace {

using namespace Sample;
using Gacha::Event;
using Gacha::Item;
using Gacha::Status;

// The app receives these as numbers in multi_play_status, from 0 for kNone to 3 for kTooFewLeft,
// so changing their order changes what it is told.
enum MultiPlay { kNone, kWithRare, kWithoutRare, kTooFewLeft };
// Sent to the app as numbers in play_status, so the order matters here too. Before the draw,
// kPlayed also serves as "no objection so far" in Price::refusal.
enum PlayStatus { kPlayed, kTooFewHearts, kOver, kComplete, kImpossible };
constexpr int kSingle = 1;  // the "gacha_type" of a single play
constexpr int kStory = 1;   // the "item_type" of a story

Json::Object Collection(Request& request, const Event& event) {
    return {{"max_get_count", DrawableItems(event).size()}, {"get_count", Gacha::CountItems(request, event)}};
}

// Compares two numbers: what the event offers in general, and what this reader can play at once
// now. An event with playsAtOnce 10 gives kTooFewLeft if Gacha::PlaysAtOnce returns 1, while an
// event with playsAtOnce 1 gives kNone whatever the reader has left.
MultiPlay MultiPlayOf(Request& request, const Event& event) {
    if (event.playsAtOnce < 2) return kNone;
    if (Gacha::PlaysAtOnce(request, event) < 2) return kTooFewLeft;
    return Gacha::MinRareItems(request, event) > 0 ? kWithRare : kWithoutRare;
}

// Declared here because the handler below needs it, while its definition stands further down with
// the other coupon functions.
Json::Array CouponRecords(const Request& request, const Event& event);

// A remaining free play counts only while the event is active. The replies therefore send the
// count and this flag separately: the count can be above 0 although the next play isn't free.
bool IsFree(Request& request, const Event& event) {
    return Gacha::StatusOf(request, event) == Status::Active && Gacha::FreePlays(request, event) > 0;
}

// Describes an event to the reader without playing. An unknown event number gives an empty reply.
// The number of plays at once is raised to 0 if it is negative, but multi_play_status is worked
// out from the unchanged number.
const CallHandler top(CairnConfig::API_GACHA_TOP, [](Request& request) -> Json::Object {
    const auto event = Gacha::FindEvent(request, request.Number("m_gacha_series_id"));
    if (!event) return {};
    const Status status = Gacha::StatusOf(request, *event);
    return {{"active_status", static_cast<int>(status)},
            {"exchange_heart_number", event->heartsPerPlay},
            {"back_number_release_point", Gacha::ReopeningPrice(request, *event)},
            {"exchange_flag", status == Status::NotOpen ? 1 : 0},
            {"free_play_count", Gacha::FreePlays(request, *event)},
            {"gacha_get_status", Collection(request, *event)},
            {"free_play_flag", IsFree(request, *event)},
            {"multi_play_status", static_cast<int>(MultiPlayOf(request, *event))},
            {"multi_play_number", std::max(0, Gacha::PlaysAtOnce(request, *event))},
            {"definite_rare_number", Gacha::MinRareItems(request, *event)},
            {"title", event->title},
            {"end_date", Dates::Text(Gacha::EndOf(request, *event))},
            {"banner_image", event->banner},
            {"gacha_top_image", event->picture},
            {"bgm_file_name", event->music},
            {"beginner_set_heart_status_flag", false},
            {"gacha_item_odds", Gacha::Odds(request, *event)},
            {"gacha_coupon_list", CouponRecords(request, *event)}};
});

// An item without a known room item yields a default RoomItem, so that callers can read its score
// and person without a check.
Room::RoomItem RoomItemOf(const Request& request, const Item& item) {
    return Room::FindRoomItem(request, item.roomItemId).value_or(Room::RoomItem());
}
// Goes from the item to its room item, then to the person it belongs to, and asks whether that
// person is open to this reader. False if no such person is found.
bool IsOwnerMet(const Request& request, const Item& item) {
    const Room::Content& content = Room::ReadContent(request);
    const Room::Person* person = content.FindPerson(RoomItemOf(request, item).personId);
    return person && Room::IsOpen(request, *person);
}

// Describes a drawn item for the play's result. The pictures of the person and the gesture come
// from the event, so they are the same for each item won in it.
Json::Object Won(const Request& request, const Event& event, const Item& item) {
    return {{"item_name", item.name},
            {"item_details", item.details},
            {"item_image", item.thumbnail},
            {"rate", item.rarity},
            {"item_type", item.type},
            {"m_gstory_id", item.storyId},
            {"m_chara_id", 0},
            {"chara_comment", item.comment},
            {"chara_image", event.personPicture},
            {"performance_image", event.gesturePicture},
            {"download_file_name", item.fullPicture},
            {"releas_chara_id", RoomItemOf(request, item).personId},
            {"myroom_releas_flag", IsOwnerMet(request, item)}};
}

// Narrows the reader's usable coupons of one kind to those that name this event. A coupon with an
// empty list of events is dropped as well, so it doesn't count as valid everywhere. The play
// handler looks up coupons here too, and thus accepts the same ones that CouponRecords shows.
std::vector<Coupon> CouponsFor(const Request& request, const Event& event, Coupon::Kind kind) {
    std::vector<Coupon> coupons = UsableCoupons(request, kind, 0);
    std::erase_if(coupons, [&](const Coupon& coupon) {
        return std::ranges::count(coupon.events, event.id, &Coupon::Event::id) == 0;
    });
    return coupons;
}
Json::Array CouponRecords(const Request& request, const Event& event) {
    Json::Array records;
    for (const Coupon::Kind kind : {Coupon::ForSinglePlay, Coupon::ForSeveralPlays})
        for (const Coupon& coupon : CouponsFor(request, event, kind)) {
            // Starts from the general record of a coupon and sets the three fields that the gacha
            // screens need in addition.
            Json::Object record = RecordOf(request, coupon);
            record["discount_point"] = coupon.discount;
            record["get_latest_date"] = LastReceivedDate(request, coupon);
            record["caption"] = coupon.caption;
            records.push_back(std::move(record));
        }
    return records;
}

// The price of a play, or why it isn't possible.
struct Price {
    // The hearts mean something only while refusal is kPlayed. A free play has isFree set and
    // costs 0 hearts.
    PlayStatus refusal = kPlayed;
    int hearts = 0;
    bool isFree = false;
};
// Decides on a play without changing anything. The checks run from the event's state to the
// request's details, so a reader who has everything is told kComplete even if the number of plays
// is wrong as well.
Price PriceOf(Request& request, const Event& event, int type, int number) {
    const Status status = Gacha::StatusOf(request, event);
    if (status == Status::Complete) return {kComplete};
    if (status == Status::NotOpen || status == Status::End) return {kOver};
    // The number comes from the request and must match what the event allows now. If PlaysAtOnce
    // is 10, a single play with number 1 and a multiple play with number 10 fit, but a multiple
    // play with number 5 is kImpossible.
    const bool fits = type == kSingle ? number == 1 : number == Gacha::PlaysAtOnce(request, event);
    if (status != Status::Active || !fits) return {kImpossible};
    // Free plays are single plays. As long as the reader has one, a multiple play is refused, so
    // they use up the free ones first.
    if (IsFree(request, event)) return {.refusal = type == kSingle ? kPlayed : kImpossible, .isFree = true};
    // Several plays have no lower price by themselves: at 5 hearts per play, 10 plays cost 50.
    // Only a coupon reduces this.
    return {.hearts = event.heartsPerPlay * number};
}

// Works in a fixed order: find the price, apply the coupon, pay, use up the free play or coupon,
// and draw. A refusal returns before the later steps, so it costs the reader neither a free play
// nor a coupon.
const CallHandler play(CairnConfig::API_GACHA_PLAY, [](Request& request) -> Json::Object {
    const auto event = Gacha::FindEvent(request, request.Number("m_gacha_series_id"));
    const int type = request.Number("gacha_type"), number = request.Number("play_number");
    if (!event) return {};
    Price price = PriceOf(request, *event, type, number);
    std::optional<Coupon> coupon;
    // Id 0 means that no coupon is used. A play that is already refused skips this part and keeps
    // its first reason.
    if (const int id = request.Number("coupon_m_get_item_id"); id != 0 && price.refusal == kPlayed) {
        const auto coupons =
            CouponsFor(request, *event, type == kSingle ? Coupon::ForSinglePlay : Coupon::ForSeveralPlays);
        const auto found = std::ranges::find(coupons, id, &Coupon::id);
        // The coupon must suit this event and this type of play, and it can't be spent on a play
        // that is free anyway.
        if (found == coupons.end() || price.isFree) return {{"play_status", int{kImpossible}}};
        // The app sends the discount that it has shown to the reader. If it differs from the
        // coupon's, the request is refused, so that the reader doesn't pay a price they haven't
        // seen.
        if (request.Number("coupon_number") != 1 || request.Number("coupon_discount") != found->discount)
            return request.Refuse("the coupon has another discount");
        coupon = *found;
        // The discount applies once to the whole price, not to each play: 50 hearts with a
        // discount of 10 cost 40. A discount of 60 makes the price 0 instead of negative.
        price.hearts = std::max(0, price.hearts - coupon->discount);
    }
    // The first condition keeps a refused play from being paid for. A free play also passes
    // through Pay, with 0 hearts.
    if (price.refusal == kPlayed && !Pay(request, Currency::Heart, price.hearts, event->title))
        price.refusal = kTooFewHearts;
    if (price.refusal != kPlayed) return {{"play_status", static_cast<int>(price.refusal)}};
    if (price.isFree) Gacha::UseFreePlay(request, *event);
    if (coupon) UseUpCoupon(request, *coupon);
    Json::Array items, bonuses;
    for (const Item& item : Gacha::Draw(request, *event, number)) {
        // Items with a nonzero itemsForBonus are extras for the number of items won. The app gets
        // them in a list of their own, with fewer fields.
        if (item.itemsForBonus == 0)
            items.push_back(Won(request, *event, item));
        else
            bonuses.push_back({{"name", item.name},
                               {"thumbnail_file_name", item.thumbnail},
                               {"get_play_count", item.itemsForBonus},
                               {"gstory_id", item.storyId}});
    }
    // These values are worked out after the draw, so the flags, counts and collection describe the
    // reader's next play. After the last free play, for example, free_play_flag is already 0.
    return {{"play_status", static_cast<int>(kPlayed)},
            {"exchange_heart_number", event->heartsPerPlay},
            {"free_play_flag", IsFree(request, *event) ? 1 : 0},
            {"free_play_count", Gacha::FreePlays(request, *event)},
            {"gacha_get_status", Collection(request, *event)},
            {"get_item_info", std::move(items)},
            {"beginner_set_heart_status_flag", false},
            {"bonus_popup_display_flag", Gacha::TryOfferFreePlays(request, *event) ? 1 : 0},
            {"multi_play_flag", type != kSingle},
            {"coupon_flag", !CouponRecords(request, *event).empty()},
            {"get_play_count_item_info", std::move(bonuses)}};
});

// Records that the reader has been offered free plays for joining a plan, and tells the app their
// worth in hearts. If the offer were 10 plays at 5 hearts each, it would show 50.
const CallHandler chance(CairnConfig::API_MYROOM_BONUS_CHANCE, [](Request& request) -> Json::Object {
    const auto event = Gacha::FindEvent(request, request.Number("m_gacha_series_id"));
    if (!event) return {};
    Gacha::SaveFreePlaysOffer(request, *event);
    return {{"bonus_free_play_count", Gacha::kFreePlaysForJoining},
            {"bonus_heart_number", Gacha::kFreePlaysForJoining * event->heartsPerPlay}};
});
const CallHandler noChance(CairnConfig::API_POST_BONUS_CHANCE_REJECT, [](Request& request) -> Json::Object {
    Gacha::DeclineFreePlays(request);
    return {};
});

// When a reader joins a plan to get free plays in an event, the app then opens the event, unless the reader
// has turned to something else since they saw the offer. They may have joined for that.
const ReplyAddition joined(Tacet::TcAppConfig::PURCHASE_API, [](Request& request) -> Json::Object {
    const int event = Gacha::GivePlaysForJoining(request);
    // 0 means that there is no event to open, so the reply to the purchase stays as it is.
    if (event == 0) return {};
    return {{"common_user_data", {{"bonus_play_gacha_series_id", event}}}};
});
// Adds nothing to a reply. It is attached to calls for its effect alone: the app will no longer be
// sent back to the event after the reader joins.
Json::Object CancelReturn(Request& request) {
    Gacha::CancelReturnToEvent(request);
    return {};
}
const HomeReplyAddition home(CancelReturn);
const ReplyAddition storiesAndPurchases[] = {{CairnConfig::API_STORY_DETAIL, CancelReturn},
                                             {CairnConfig::API_STORY_START, CancelReturn},
                                             {CairnConfig::API_GET_EXCHANGE_ITEM, CancelReturn},
                                             {CairnConfig::API_GET_TIME_RELEASE_INFO, CancelReturn}};

// Opens a past event again for points. The state is checked before Pay, so an event that needs no
// reopening costs nothing, and Reopen follows only a successful payment.
const CallHandler release(CairnConfig::API_GACHA_BACK_NUMBER, [](Request& request) -> Json::Object {
    enum { kReleased, kTooFewPoints, kFailed };
    const auto event = Gacha::FindEvent(request, request.Number("m_gacha_series_id"));
    if (!event) return {};
    if (Gacha::StatusOf(request, *event) != Status::NotOpen) return {{"use_status", int{kFailed}}};
    if (!Pay(request, Currency::Point, event->reopeningPrice, event->title))
        return {{"use_status", int{kTooFewPoints}}};
    Gacha::Reopen(request, *event);
    return {{"use_status", int{kReleased}}};
});

// List type 1 asks for past events, and any other value for current ones. The second list holds
// the titles of the listed events only.
const CallHandler list(CairnConfig::API_GACHA_LIST, [](Request& request) -> Json::Object {
    const bool wantsPast = request.Number("get_list_type") == 1;
    Json::Array events;
    // A set, because several events can share a title and the app should get each title once. It
    // also sorts them by id.
    std::set<int> titles;
    for (const Event& event : Gacha::Events(request)) {
        if (Gacha::IsOver(request, event) != wantsPast) continue;
        const int point = Gacha::ReopeningPrice(request, event);
        const Status status = Gacha::StatusOf(request, event);
        // The price is hidden only for a past event that isn't closed to this reader, such as one
        // they have reopened.
        const bool isClosed = status == Status::NotOpen || status == Status::End;
        titles.insert(event.titleIds.begin(), event.titleIds.end());
        events.push_back({{"m_gacha_id", event.id},
                          {"release_point", point},
                          {"exchange_flag", status == Status::NotOpen ? 1 : 0},
                          {"title", event.title},
                          {"detail", event.description},
                          {"banner_image", event.banner},
                          {"end_date", Dates::Text(Gacha::EndOf(request, event))},
                          {"release_point_display_flag", wantsPast && !isClosed ? 0 : 1},
                          {"title_list", boost::json::value_from(event.titleIds)}});
    }
    Json::Object titleIds;
    // The app gets an object with running numbers as keys, not an array: the titles 3 and 7 become
    // "0": 3 and "1": 7.
    for (const int title : titles) titleIds[std::to_string(titleIds.size())] = title;
    return {{"active_gacha_list", std::move(events)}, {"title_id_list", std::move(titleIds)}};
});

const CallHandler items(CairnConfig::API_GACHA_ITEM_LIST, [](Request& request) -> Json::Object {
    const auto event = Gacha::FindEvent(request, request.Number("m_gacha_series_id"));
    if (!event) return {};
    Json::Array list;
    // Bonus items are listed along with the others; a get_play_count other than 0 tells them
    // apart.
    for (const Item& item : event->items)
        list.push_back({{"m_gacha_item_id", item.id},
                        {"name", item.name},
                        {"rate", item.rarity},
                        {"item_image", item.thumbnail},
                        {"item_details", item.details},
                        {"get_flag", Gacha::HasItem(request, *event, item)},
                        {"item_type", item.type},
                        {"m_gstory_id", item.storyId},
                        {"download_file_name", item.fullPicture},
                        {"get_myroom_score", RoomItemOf(request, item).score},
                        {"releas_chara_id", RoomItemOf(request, item).personId},
                        {"myroom_releas_flag", IsOwnerMet(request, item)},
                        {"get_play_count", item.itemsForBonus}});
    return {{"gacha_get_status", Collection(request, *event)},
            {"complete_image", event->completePicture},
            {"low_quality_image", event->completePicture},
            {"banner_image", event->banner},
            {"gacha_item_list", std::move(list)},
            {"gacha_item_odds", Gacha::Odds(request, *event)}};
});

// The event in which readers can win this room item; 0 if there is none.
int EventWith(const Request& request, int roomItem) {
    // If several events contain the room item, the first one in the order of Events is returned.
    for (const Event& event : Gacha::Events(request))
        if (std::ranges::count(event.items, roomItem, &Item::roomItemId) > 0) return event.id;
    return 0;
}

// Looks for the id among the events' items, then the room's items, then the rewards that stand for
// a story. The first match wins, so this order decides if an id occurs in more than one place.
const CallHandler detail(CairnConfig::API_GET_ITEM_DETAIL, [](Request& request) -> Json::Object {
    const int id = request.Number("m_get_item_id");
    for (const Event& event : Gacha::Events(request)) {
        const auto item = std::ranges::find(event.items, id, &Item::id);
        if (item == event.items.end()) continue;
        return {{"item_name", item->name},       {"item_image", item->thumbnail},
                {"item_details", item->details}, {"item_type", item->type},
                {"m_gstory_id", item->storyId},  {"download_file_name", item->fullPicture},
                {"m_gacha_series_id", event.id}};
    }
    if (const auto roomItem = Room::FindItem(request, id))
        return {{"item_name", roomItem->name},
                {"item_image", roomItem->picture},
                {"item_details", roomItem->details},
                {"item_type", Room::CategoryOf(roomItem->kind)},
                {"m_gacha_series_id", EventWith(request, roomItem->id)},
                {"download_file_name", roomItem->file}};
    const auto reward = Room::FindReward(request, id);
    // A reward whose story isn't in the catalogue is treated like an unknown id and ends in the
    // 404 below.
    if (const auto place = reward ? request.catalogue.FindStory(reward->storyId) : std::nullopt)
        return {{"item_name", place->story->name},
                {"item_details", place->story->description},
                {"item_type", kStory},
                {"m_gstory_id", reward->storyId},
                {"m_gacha_series_id", 0}};
    return request.Fail(404, "アイテムが見つかりません。");
});

}  // namespace
