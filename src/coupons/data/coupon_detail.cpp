/*
 * Loads what a coupon can be used for and picks from it what the detail popup lists. Using makes
 * the one call to the server; TitleIds, GetDtoList and InitialTab then work on its reply.
 * Suggested titles also go into a list that all replies share, and GetDtoList looks up afresh
 * which stories the reader owns.
 */
#include "coupons/data/coupon_detail.h"

#include "core/json/lenient_reader.h"
#include "shell/calls/common_web_request.h"

namespace {

std::string StoryPicture(const std::string& file, int titleId, int gstoryId) {
    return MasterDao::SetPathUrl(file, MasterDao::KEY::m_gstory, MasterDao::SUB_KEY::thumbnail_file_name,
                                 titleId, gstoryId);
}

}  // namespace

std::string CouponDetailDto::ImgUrl() const { return StoryPicture(imageUrl, titleId, gstoryId); }
std::string BeginnerTicketDto::ImgUrl() const { return StoryPicture(imageUrl, titleId, gstoryId); }

Task<CouponDetail> CouponDetail::Using(int mGetItemId) {
    CouponDetail detail;
    const Json::Tree data =
        co_await CommonWebRequest::Api(CairnConfig::API_GET_COUPON_DETAIL, {{"m_get_item_id", mGetItemId}});
    if (!data) co_return detail;
    detail.stories = Json::ValidRecords<CouponDetailDto>(*data, "applicable_gstory_list");
    detail.gachaSeries = Json::ValidRecords<ApplicableGachaSeriesDto>(*data, "applicable_gacha_series_list");
    Json::Reader(*data, "coupon").Optional("ticket_info", Json::Rule::IfFits).Into(detail.ticket);
    if (detail.ticket)
        for (const int title : detail.ticket->titleList)
            BeginnerTicketDto::BeginnerTicketTitleList->Add(title);
    co_return detail;
}

std::vector<int> CouponDetail::TitleIds() const {
    IdList titles;
    // 0 stands for all titles in GetDtoList, so a story without a title ID adds no filter of its
    // own.
    for (const CouponDetailDto& story : stories)
        if (story.titleId != 0) titles.Add(story.titleId);
    return titles.Ids();
}

CouponDetail::StoryList CouponDetail::GetDtoList(int genre, int titleId, bool isAscending) const {
    StoryList list;
    for (const CouponDetailDto& story : stories) {
        if (story.genreType != genre) continue;
        // Ownership is checked before the title, so the flag speaks for the whole genre, not just
        // for the chosen title.
        if (User().isGstoryPurchase(story.gstoryId))
            list.purchasedFlag = true;
        else if (titleId == 0 || titleId == story.titleId)
            list.stories.push_back(story);
    }
    if (!isAscending) std::ranges::reverse(list.stories);
    return list;
}

CouponDetail::GENRE_TYPE CouponDetail::InitialTab() const {
    // An empty list would also have equal counts, 0 and 0, so it is ruled out first and opens
    // MAIN.
    const bool isSpecial =
        !stories.empty() &&
        std::ranges::count(stories, SUB, &CouponDetailDto::genreType) == std::ssize(stories);
    return isSpecial ? SUB : MAIN;
}
