/*
 * Loads the menu's data and the advertisement. MyPageDao::Using spreads one reply over shared
 * state: myPage, homeNotices and the campaign preview, which all keep their earlier values if the
 * call fails. AdvDao::Using touches no shared state of its own and returns a banner instead.
 */
#include "account/mypage/my_page_dao.h"

#include "core/json/record.h"
#include "interfaces/bonuses.h"
#include "shell/calls/common_web_request.h"
#include "shell/header/home_notices.h"
#include "state/master/config.h"

namespace {

// The image arrives as a path that SetPathUrl completes, while the link's address is stored as
// received.
void ReadLink(Json::Reader& links, const char* image, const char* url, MyPageDao::Link& link) {
    std::string path;
    links.Nullable(image).Into(path);
    links.Nullable(url).Into(link.url);
    link.image = MasterDao::SetPathUrl(path);
}

// Only a preview: the present box loads the complete data.
void TakeCampaigns(const Json::Value& reply) {
    // Checks each step on the raw tree: if the reply is no object, or `campaign_list` is missing
    // or no object, the earlier preview stays.
    const Json::Object* members = reply.if_object();
    const Json::Value* campaigns = members ? members->if_contains("campaign_list") : nullptr;
    if (campaigns && campaigns->is_object()) Campaigns::StorePreview(*campaigns);
}

}  // namespace

Task<> MyPageDao::Using() {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_GET_MYPAGE);
    if (!data) co_return;
    Json::Reader reply(*data, "menu");
    reply.Nullable("enquate_date", Json::Rule::AsText).Into(myPage->enquateDate);
    reply.Nullable("enquate_count").Into(myPage->enquateCount);
    reply.Nullable("news_topics_date", Json::Rule::AsText).Into(homeNotices->NewsTopicsDate);
    if (Json::Reader links = reply.ReaderFor("link_list")) {
        ReadLink(links, "line_link_image", "line_link_url", myPage->line);
        ReadLink(links, "site_link_image", "site_link_url", myPage->site);
        ReadLink(links, "twitter_link_image", "twitter_link_url", myPage->twitter);
    }
    TakeCampaigns(*data);
}

Task<Tacet::TcQLinkBanner> AdvDao::Using() {
    const Json::Tree data = co_await CommonWebRequest::AsynchronousAPI(CairnConfig::API_GET_ADVERTISEMENT);
    std::string image, link;
    if (data) {
        Json::Reader reply(*data, "advertisement");
        if (Json::Reader advertisement = reply.ReaderFor("ad", Json::Rule::IfFits)) {
            advertisement.Nullable("img_url").Into(image);
            advertisement.Nullable("lead_url").Into(link);
        }
    }
    // Reached after a failed call too. Both strings are then empty, so the caller still gets a
    // banner object and must expect one without content.
    co_return Tacet::TcQLinkBanner(image, link);
}
