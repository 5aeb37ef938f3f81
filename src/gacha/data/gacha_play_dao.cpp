/*
 * Pays for a play and turns the server's reply into the shared gachaPlay result. Using first makes
 * sure that the event's data is loaded, because the check for a lost reply compares the number of
 * items before and after the play. An accepted reply passes through Read, Complete and Update in
 * this order, so that the event takes its new values from a result whose gaps are already filled.
 * A refused play changes gachaPlay but not the event.
 */
#include "gacha/data/gacha_play_dao.h"

#include "core/json/lenient_reader.h"
#include "gacha/texts.h"
#include "shell/calls/spend.h"

namespace {

// If the reply to a play was lost, finds out whether the play went through: each play adds an item, however
// it was paid.
PaymentCheck MoreItemsThan(int count, const GachaPlay& play) {
    // Captures by value, because the check outlives this call. With 12 items held before the play,
    // a fresh count of 13 means that it was paid.
    const auto find = [=](const Json::Value& data) {
        const auto event = Json::To<std::optional<GachaEventTopDto>>(data);
        if (!event) return PaymentCheck::Result::Unclear;
        return PaymentCheck::PaidIf(event->status.getCount > count,
                                    event->Price(play.playCount) == play.fullPrice);
    };
    return {CairnConfig::API_GACHA_TOP, {{"m_gacha_series_id", play.eventId}}, find};
}

Json::Object FieldsOf(const GachaPlay& play) {
    const auto& coupon = play.coupon;
    // Without a coupon, its three fields are still sent, as 0.
    return {{"m_gacha_series_id", play.eventId},
            {"free_gacha_appli_flag", 1},
            {"gacha_type", static_cast<int>(play.type)},
            {"play_number", play.playCount},
            {"coupon_m_get_item_id", coupon ? coupon->mGetItemId : 0},
            {"coupon_number", coupon ? 1 : 0},
            {"coupon_discount", coupon ? coupon->discountPoint : 0}};
}

GachaPlayDao Read(const Json::Value& data) {
    // A reply beyond repair gives a blank result. The two lists aren't tied to JSON fields in the
    // struct, so they are read by name below.
    GachaPlayDao result = Json::RepairedRecord<GachaPlayDao>(data).value_or(GachaPlayDao());
    const Json::LenientReader reply(data, "gacha play");
    reply.Read("get_item_info", result.getItemInfoList);
    reply.Read("get_play_count_item_info", result.getPlayCountItemInfoList);
    return result;
}

// Fills in fields that the reply omits, from the event's data.
void Complete(GachaPlayDao& result, const GachaEventTopDto& event) {
    // 0 stands for an omitted field here and below.
    if (result.exchangeHeartNumber == 0) result.exchangeHeartNumber = event.exchangeHeartNumber;
    // Binds by position: `all` is maxGetCount and `count` is getCount. Reordering the fields of
    // GachaItemProgress would swap them.
    auto& [all, count] = result.status;
    if (all == 0) all = event.status.maxGetCount;
    // Needs the count from before the play, so it must run before Update overwrites it: 12 items
    // held and 3 in the reply make 15.
    if (count == 0) count = event.status.getCount + static_cast<int>(result.getItemInfoList.size());
}

// Updates the event's data for the screens that the reader returns to.
void Update(GachaEventTopDto& event, const GachaPlayDao& result) {
    event.status.getCount = result.status.getCount;
    event.freePlayFlag = result.freePlayFlag == 1;
    event.freePlayCount = result.freePlayCount;
    event.exchangeHeartNumber = result.exchangeHeartNumber;
    // If the reply lacks this flag, the event keeps its old one.
    if (result.beginnerSetHeartStatusFlag)
        event.beginnerSetHeartStatusFlag = *result.beginnerSetHeartStatusFlag;
}

}  // namespace

GachaPlayDao::Refusal GachaPlayDao::GetRefusal() const {
    using enum PlayStatus;
    switch (playStatus) {
        case Shortage:
            return {Message::GachaPlayExchangeLackHeart, SceneName::GachaEventTopScene};
        case TermOut:
            return {Message::GachaPlayExchangeEventOver, SceneName::GachaEventListScene};
        case Completed:
            return {Message::GachaPlayExchangeAlreadyComplete, SceneName::GachaEventTopScene};
        case Impossible:
            return {Message::GachaPlayExchangeImpossible, SceneName::GachaEventListScene};
        default:
            return {Message::GachaPlayExchangeImpossible, SceneName::HomeScene};
    }
}

Task<GachaPlayDao::Outcome> GachaPlayDao::Using(GachaPlay play) {
    if (!GachaEventTopDao::Find(play.eventId)) {
        const bool isKnown = co_await GachaEventTopDao::Using(play.eventId);
        if (!isKnown) co_return Outcome::Failed;
    }
    // Must be read before paying: it is what MoreItemsThan compares the later count with.
    const int held = GachaEventTopDao::Find(play.eventId)->status.getCount;
    const Payment paid = co_await CommonWebRequest::Spend(CairnConfig::API_GACHA_PLAY, FieldsOf(play),
                                                          MoreItemsThan(held, play));
    if (!paid) co_return Outcome::Failed;
    *gachaPlay = {};  // only now: if the payment fails, the last result stays on the screen
    // The payment went through but there is no usable reply, so gachaPlay stays blank.
    if (!paid.data || !paid.data->is_object()) co_return Outcome::Lost;
    *gachaPlay = Read(*paid.data);
    // Looked up again, because another event may have been loaded during the wait.
    GachaEventTopDto* event = GachaEventTopDao::Find(play.eventId);
    if (!event || gachaPlay->playStatus != PlayStatus::Possible) co_return Outcome::Answered;
    Complete(*gachaPlay, *event);
    Update(*event, *gachaPlay);
    co_return Outcome::Answered;
}
