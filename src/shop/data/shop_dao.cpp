/*
 * Loads the shop's data, keeps it in one shared store and answers lookups in it. Using() replaces
 * the store with an empty one, and then fills it in two passes: ReadLists skips bad records so
 * that the rest can still be sold, while Read checks the single fields and reports failure if one
 * is invalid. Other code reads the result through Data(), and AddPayment is the one way to change
 * it between loads. Loading also sets or cancels the local notification that advertises plans.
 */
#include "shop/data/shop_dao.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/common_web_request.h"
#include "shell/scenes/common_scene_manager.h"
#include "shop/texts.h"
#include "state/master/master_dao.h"
#include "state/user/local_push_helper.h"
#include "state/user/membership.h"
#include "state/user/reader_state.h"
#include "state/user/user_dao.h"

namespace {

ReaderState<ShopDao> store;
// This lives outside ShopDao because Using() resets the whole store for each reply.
ReaderState<std::map<int, std::string>> outerSaleItemAppeals;  // by item ID; kept if a reply omits them

struct AppealDto : Json::Record {
    int itemId = Needed("m_item_id");
    std::string text = Needed("text");
};

// Skips invalid and duplicate entries, so that the others can still be sold.
template <class T, class Key>
void ReadEach(const Json::Value& data, std::string_view name, std::vector<T>& to, Key T::*key) {
    for (T& record : Json::ValidRecords<T>(data, name)) {
        // The first of several records with the same key is kept. Records already in `to` count as
        // well, so the target must start out empty.
        if (std::ranges::find(to, record.*key, key) == to.end()) to.push_back(std::move(record));
    }
}

// With the new plans on, a normal or a custom plan counts; otherwise the user's own membership
// flag decides.
bool HasPlan() {
    if (!Membership::AreNewPlansOn()) return User().IsSubscriptionMember();
    return User().normalSubscribeContinueCount > 0 || Membership::HasCustomPlan();
}

void RemindOfPlans(Json::Reader& reply) {
    int seconds = 0;
    if (const auto field = reply.Nullable("subscribe_push_second")) {
        field.Into(seconds);
        // A number that can't be read sets no notification, and also makes Read() fail, since both
        // use the same reader.
        if (reply.Ok())
            LocalPushHelper::ReserveLocalPush(Message::LocalPushSubscribeAppeal, seconds,
                                              LocalPushHelper::SubscribeAppeal);
    }
    // This comes after the reservation, so that a reader with a plan gets no reminder even if the
    // server sent a time.
    if (HasPlan()) LocalPushHelper::CancelLocalPush(LocalPushHelper::SubscribeAppeal);
}

}  // namespace

const ShopDao& ShopDao::Data() { return *store; }
// The sum lasts until the next load, which takes the server's total instead.
void ShopDao::AddPayment(int yen) { store->monthTotalPayment += yen; }

Task<> ShopDao::Using() {
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_SHOP, {{"bonus_set_appli_flag", 1}});
    // Leaves before the reset below, so a failed call keeps the old data.
    if (!data || !data->is_object()) co_return;
    *store = {};
    // The old data is gone by now. If Read() then fails, the store keeps what was read so far, and
    // the reader is sent to the error scene.
    store->ReadLists(*data);
    if (store->Read(*data)) co_return;
    co_await CommonSceneManager::ErrorScene();
    co_await Seconds{1};
}

void ShopDao::ReadLists(const Json::Value& data) {
    ReadEach<PackDto, std::string>(data, "point_item", pointItemList, &PackDto::productId);
    ReadEach<PackDto, std::string>(data, "heart_item", heartItemList, &PackDto::productId);
    // The time left is worked out from the server's clock and the end of the offer, both taken
    // from the reply.
    for (auto* packs : {&pointItemList, &heartItemList})
        for (PackDto& pack : *packs)
            if (auto& offer = pack.limitedOffer)
                offer->timeLeft = Countdown(offer->serverTime, offer->endTime);
    ReadEach<TicketDto, std::string>(data, "unlimited_ticket_item", unlimitedTicketItemList,
                                     &TicketDto::productId);
    ReadEach<PlanDto, std::string>(data, "subscribe_item", subscribeItemList, &PlanDto::productId);
    // Must be read before the loop below, which derives missing plan types from it.
    newSubscriptionSelectInfo = Json::ValidRecords<PlanBonusDto>(data, "new_subscription_select_info");
    for (PlanDto& plan : subscribeItemList) {
        using enum SubscribeItemType;
        if (plan.type != Unknown) continue;  // some servers omit the type
        const auto& bonuses = newSubscriptionSelectInfo;
        // A plan without a type is NEW if a bonus names its item ID: plan 7 is NEW if the list has
        // a bonus for item 7, and OLD if not. An ID of 0 never matches.
        const bool hasBonus =
            plan.itemId != 0 && std::ranges::count(bonuses, plan.itemId, &PlanBonusDto::itemId) > 0;
        plan.type = hasBonus ? NEW : OLD;
    }
    userSubscribeInfo = Json::ValidRecords<HeldPlanDto>(data, "user_subscribe_info");
    const auto beginnerItems = Json::ValidRecords<JoiningBonusDto>(data, "subscribe_beginner_item_info");
    // If the server sends several, the last one counts.
    if (!beginnerItems.empty()) subscribeBeginnerItemInfo = beginnerItems.back();
    // A missing list keeps the earlier texts, whereas an empty list clears them.
    if (!data.get_object().contains("outer_sale_item_appeal_list")) return;
    std::vector<AppealDto> appeals;
    ReadEach(data, "outer_sale_item_appeal_list", appeals, &AppealDto::itemId);
    outerSaleItemAppeals->clear();
    for (AppealDto& appeal : appeals) (*outerSaleItemAppeals)[appeal.itemId] = std::move(appeal.text);
}

bool ShopDao::Read(const Json::Value& data) {
    Json::Reader reply(data, "shop");
    const std::pair<const char*, std::string*> texts[] = {
        {"unlimited_ticket_no_item", &unlimitedTicketNoItemName},
        {"beginner_help_url", &beginerHelpUrl},
        {"subscribe_help_url", &subscribeHelpUrl},
        {"laws_torihiki_url", &torihikiHouUrl},
        {"laws_kessai_url", &kessaiHouUrl},
        {"point_help_url", &pointHelpUrl},
        {"heart_help_url", &heartHelpUrl},
        {"how_to_subscribe_url", &howToSubscribeUrl},
        {"custom_low_plan_info_url", &newLowPlanGuideUrl},
        {"custom_high_plan_info_url", &newHighPlanGuideUrl},
        {"normal_plan_info_url", &oldPlanGuideUrl},
        {"viproom_detail_url", &viproomDetailUrl},
        {"new_subscribe_announce_image", &newSubscribeAnnounceImage},
        {"subscribe_appeal_url", &subscribeAppealUrl},
        {"bonus_item_url", &bonusItemUrl},
        {"bonus_item_name", &bonusItemName},
        {"unlimited_ticket_help", &unlimitedTicketHelpUrl},
        {"plan_info_img", &shopPlanInfoImgUrl},
        {"what_subscribe_url", &whatSubscribeUrl},
        {"old_subscribe_guide_url", &oldSubscribeGuideUrl},
        {"new_subscribe_notice_url", &newSubscribeNoticeUrl},
        {"subscription_end_date", &subscriptionEndDate},
        {"new_subscription_end_date", &newSubscriptionEndDate},
    };
    for (const auto& [key, text] : texts) reply.Nullable(key).Into(*text);
    // Converted once here, so that users of these two fields get the finished address. The other
    // texts stay as the server sent them.
    for (std::string* picture : {&newSubscribeAnnounceImage, &shopPlanInfoImgUrl})
        *picture = MasterDao::SetPathUrl(*picture);
    reply.Nullable("month_total_payment").Into(monthTotalPayment);
    reply.Nullable("invalid_member_ticket").Into(invalidMemberStoryTicketNum);
    reply.Nullable("continued_bonus").Into(continuedBonus);
    reply.Nullable("subscribe_select").Into(subscribeSelect);
    // True if the field is present, whatever its value.
    subscribeBalloonFlag = static_cast<bool>(reply.Nullable("subscribe_balloon_flag"));
    // Must run before Ok() is returned, because it reads one more field from the reply.
    RemindOfPlans(reply);
    return reply.Ok();
}

// The pointer leads into this object's list, so don't keep it across a call of Using().
const HeldPlanDto* ShopDao::FindHeldPlan(int itemId) const {
    const auto found = std::ranges::find(userSubscribeInfo, itemId, &HeldPlanDto::itemId);
    return found == userSubscribeInfo.end() ? nullptr : &*found;
}

std::string ShopDao::GetNormalPlanEndDate() const {
    // If the reader holds several plans of type OLD, the first one in the server's order is used.
    const auto found = std::ranges::find(userSubscribeInfo, static_cast<int>(SubscribeItemType::OLD),
                                         &HeldPlanDto::planType);
    return found == userSubscribeInfo.end() ? "" : found->endDate;
}

std::string ShopDao::getOuterSaleItemAppeal(int itemId) {
    const auto found = outerSaleItemAppeals->find(itemId);
    return found == outerSaleItemAppeals->end() ? "" : found->second;
}
