/*
 * Loads the promotions and keeps them for the page that shows them. Using empties the state, sends
 * one request and fills the header path and the five lists from the same reply. PromotionSummary
 * gives the result, so a caller has to await Using before reading it.
 */
#include "home/banners/promotion_summary_dao.h"

#include "core/json/field.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/master/master_dao.h"
#include "state/user/reader_state.h"

namespace {

ReaderState<PromotionSummaryDao> summary;

}  // namespace

const PromotionSummaryDao& PromotionSummary() { return *summary; }

std::string PromotionSummaryDto::ImageFileName() const {
    return MasterDao::SetPathUrl(imageFileName, MasterDao::KEY::m_home_announce_banner,
                                 MasterDao::SUB_KEY::image_file_name);
}

Task<> PromotionSummaryDao::Using() {
    // Emptied before the request, so a failed one leaves no promotions rather than the old ones.
    summary = PromotionSummaryDao{};
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_PROMOTION_SUMMARY);
    if (!data) co_return;
    Json::Reader(*data, "promotions")
        .Nullable("campaign_summary_header_img")
        .Into(summary->headerImgFileName);
    const std::pair<const char*, List*> lists[] = {{"today_last_day", &summary->campaignLastDayList},
                                                   {"sale", &summary->campaignSaleList},
                                                   {"campaign", &summary->campaignCampaignList},
                                                   {"vip", &summary->campaignVipEventList},
                                                   {"news", &summary->campaignNewsList}};
    bool isReadable = true;
    for (const auto& [key, list] : lists) {
        // A new reader for each list keeps the results of Ok apart, and the loop goes on after a
        // list that can't be read.
        Json::Reader reply(*data, "promotions");
        reply.Nullable(key, Json::Rule::IfFits | Json::Rule::AtLeastOne).Into(*list);
        isReadable &= reply.Ok();
    }
    // One message is enough, however many lists failed. Using ends only after Tell, so the caller
    // waits for it as well.
    if (!isReadable) co_await CommonPopupManager::Tell(Message::DataUnreadable);
}
