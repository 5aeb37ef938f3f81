#include "home/banners/promotion_summary_dao.h"

#include "core/json/field.h"
#include "platform/log.h"
#include "shell/calls/common_web_request.h"
#include "shell/scenes/common_scene_manager.h"
#include "state/master/master_dao.h"
#include "state/user/reader_state.h"

namespace {

ReaderState<PromotionSummaryDao> summary;

// False for a list with an entry that can't be read. What isn't a list is empty.
bool ReadList(const Json::Object& reply, std::string_view key, PromotionSummaryDao::List& to) {
    const Json::Value* list = reply.if_contains(key);
    if (!list || !list->is_array()) return true;
    for (const Json::Value& entry : list->get_array()) {
        auto promotion = Json::To<std::optional<PromotionSummaryDto>>(entry);
        if (!promotion) return false;
        to.push_back(*std::move(promotion));
    }
    return true;
}

bool ReadHeader(const Json::Object& reply, std::string& to) {
    const Json::Value* header = reply.if_contains("campaign_summary_header_img");
    if (!header || header->is_null()) return true;
    if (!header->is_string()) return false;
    to = std::string_view(header->get_string());
    return true;
}

bool Read(const Json::Object& reply, PromotionSummaryDao& to) {
    return ReadHeader(reply, to.headerImgFileName) &&
           ReadList(reply, "today_last_day", to.campaignLastDayList) &&
           ReadList(reply, "sale", to.campaignSaleList) &&
           ReadList(reply, "campaign", to.campaignCampaignList) &&
           ReadList(reply, "vip", to.campaignVipEventList) && ReadList(reply, "news", to.campaignNewsList);
}

}  // namespace

const PromotionSummaryDao& PromotionSummary() { return *summary; }

std::string PromotionSummaryDto::ImageFileName() const {
    return MasterDao::SetPathUrl(imageFileName, MasterDao::KEY::m_home_announce_banner,
                                 MasterDao::SUB_KEY::image_file_name);
}

Task<> PromotionSummaryDao::Using() {
    summary = PromotionSummaryDao{};
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_PROMOTION_SUMMARY);
    if (!data || !data->is_object()) co_return;
    PromotionSummaryDao all;
    if (Read(data->get_object(), all)) {
        summary = std::move(all);
        co_return;
    }
    Log::Error("The list of promotions can't be read");
    co_await CommonSceneManager::ErrorScene();
}
