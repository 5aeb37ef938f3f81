/*
 * Loads a reader's campaigns and coupons with one call and answers lookups from the stored lists.
 * Using lets one call run at a time; a caller that has waited starts its own if isDone is still
 * false. Both lists of titles come from DatesByTitle and differ in the filter, the date and the
 * order that they pass to it.
 */
#include "shared/rewards/campaign_title_list_dao.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/common_web_request.h"

namespace {

// Returns the titles with campaigns that `isWanted` accepts. Each title gets the first of its campaigns'
// dates, in the order of `isBefore`.
template <class Wanted, class IsBefore>
std::vector<CampaignTitleListDao::TitleDate> DatesByTitle(
    const std::vector<CampaignTitleListDao::Title>& titles, Wanted isWanted,
    std::string CampaignTitleListDto::*date, IsBefore isBefore) {
    std::vector<CampaignTitleListDao::TitleDate> dates;
    for (const auto& [id, campaigns] : titles) {
        const std::string* first = nullptr;
        // Keeps a pointer to the best date so far, so texts are copied only once per title. With
        // std::less, "05-01" and "03-01" give "03-01"; with std::greater they give "05-01". Titles
        // without a wanted campaign are left out.
        for (const CampaignTitleListDto& campaign : campaigns)
            if (isWanted(campaign) && (!first || isBefore(campaign.*date, *first))) first = &(campaign.*date);
        if (first) dates.push_back({id, *first});
    }
    return dates;
}

}  // namespace

Task<> CampaignTitleListDao::Using() {
    CampaignTitleListDao& store = *campaignsAndCoupons;
    while (!store.runningCall.expired()) co_await NextFrame{};
    if (store.isDone) co_return;
    // Lives as long as this coroutine, so `runningCall` also expires after an early return.
    const auto call = std::make_shared<const bool>();
    store.runningCall = call;
    // Cleared before the call, so a failure leaves no old entries. `ustockLatestDate` keeps its
    // last value then.
    store.titles.clear();
    store.coupons.clear();
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_CAMPAIGN_TITLE);
    if (!data) co_return;
    Json::LenientReader reply(*data, "campaigns");
    if (const Json::Value* campaigns = reply.FindList("campaign_list", Json::Rule::ObjectAsList))
        store.ReadCampaigns(*campaigns);
    reply.Read("coupon_list", store.coupons);
    reply.Nullable("ustock_latest_date", Json::Rule::AsText).Into(store.ustockLatestDate);
    store.isDone = true;
}

void CampaignTitleListDao::Reset() { campaignsAndCoupons->isDone = false; }

// Leaves out titles whose id reads as 0 or whose campaigns ReadList doesn't accept.
void CampaignTitleListDao::ReadCampaigns(const Json::Value& byTitle) {
    titles.clear();
    for (const auto& [id, campaigns] : *Json::MembersOf(byTitle)) {
        Title title{Json::To<int>(Json::Value(id)), {}};
        if (title.id != 0 && Json::ReadList(campaigns, title.campaigns)) titles.push_back(std::move(title));
    }
}

std::vector<CampaignTitleListDao::TitleDate> CampaignTitleListDao::GetCurrentTitleList(
    CampaignDate dateOf) const {
    const auto isRunning = std::mem_fn(&CampaignTitleListDto::IsRunning);
    if (dateOf == CampaignDate::NearestEnd)
        return DatesByTitle(titles, isRunning, &CampaignTitleListDto::endDate, std::less<>());
    // The greatest start date is the newest, so the order is reversed here.
    return DatesByTitle(titles, isRunning, &CampaignTitleListDto::startDate, std::greater<>());
}

std::vector<CampaignTitleListDao::TitleDate> CampaignTitleListDao::GetHistoryTitleList() const {
    return DatesByTitle(titles, std::mem_fn(&CampaignTitleListDto::IsObtained),
                        &CampaignTitleListDto::getDate, std::greater<>());
}

// Doesn't filter by IsRunning, and returns copies, which outlast a new load. An unknown title
// gives an empty list.
std::vector<CampaignTitleListDto> CampaignTitleListDao::GetDtoCurrentList(int titleId) const {
    const auto title = std::ranges::find(titles, titleId, &Title::id);
    return title == titles.end() ? std::vector<CampaignTitleListDto>{} : title->campaigns;
}

// The pointer leads into `coupons`, so don't keep it across a Using that loads again, because that
// clears the list.
const CouponListDto* CampaignTitleListDao::GetDto(int getItemId) const {
    const auto coupon = std::ranges::find(coupons, getItemId, &CouponListDto::mGetItemId);
    return coupon == coupons.end() ? nullptr : &*coupon;
}
