// Tells the app about campaigns, and gives presents for opening certain links.

#include "sample/server/stories/campaigns.h"
#include "core/net/encrypt_utility.h"
#include "sample/server/page_data.h"

namespace {

using namespace Sample;

struct RewardLink : Json::Record {
    std::string code = Needed("code"), page = Needed("page");
    int hearts = Needed("hearts");
};

// Groups the campaigns by title, with the title's id as a text key. It answers the app's own call
// for campaigns and also adds the same list to the my page reply.
Json::Object Titles(Request& request) {
    Json::Object byTitle;
    for (const Campaign& each : Campaigns(request)) {
        // The date is empty until the reader has the item, so it also decides release_flag. That
        // flag is independent of enable_flag, which says whether the campaign is running.
        const std::string got = DateOfItem(request, each);
        Json::Value& list = byTitle[std::to_string(each.titleId)];
        // A title's first campaign finds a null value here, which must become an array before
        // anything can be appended.
        if (!list.is_array()) list.emplace_array();
        list.get_array().push_back({{"campaign_id", each.id},
                                    {"title_id", each.titleId},
                                    {"name", each.name},
                                    {"enable_flag", IsRunning(request, each) ? 1 : 0},
                                    {"release_flag", got.empty() ? 0 : 1},
                                    {"start_date", StartFor(request, each)},
                                    {"end_date", EndFor(request, each)},
                                    {"get_date", got}});
    }
    return {{"campaign_list", byTitle}};
}
const CallHandler titles(CairnConfig::API_GET_CAMPAIGN_TITLE, Titles);
const ReplyAddition menu(CairnConfig::API_GET_MYPAGE, Titles);

const HomeReplyAddition newest([](Request& request) -> Json::Object {
    std::string newest;
    // The dates are compared as text, so this finds the latest only if they start with the year
    // and are padded with zeros. An empty text sorts first, so newest stays empty without
    // campaigns.
    for (const Campaign& each : Campaigns(request)) newest = std::max(newest, StartFor(request, each));
    if (newest.empty()) return {};
    return {{"home", {{"campaign_latest_date", newest}}}};
});

// The web page about a campaign's item. The app sends the item's id encoded.
const PageDataProvider item("/webview/campaign_item.php", [](Request& request) -> Json::Object {
    // An id that can't be decoded becomes an empty text, which equals no campaign's id, so the
    // page gets no data.
    const std::string id = EncryptUtility::Decode(request.Text("ca")).value_or("");
    for (const Campaign& each : Campaigns(request)) {
        if (std::to_string(each.id) != id) continue;
        return {{"id", each.id},
                {"name", each.name},
                {"left", ChaptersLeft(request, each)},
                {"sent", StatePart(request.user, kMailed).contains(id)}};
    }
    return {};
});

// Each link works once for a reader.
const CallHandler reward(CairnConfig::API_CAMPAIGN_URL_REWARD, [](Request& request) -> Json::Object {
    const std::string code = request.Text("url_parameter");
    const auto& links = request.catalogue.Read<std::vector<RewardLink>>("reward_links");
    const auto link = std::ranges::find(links, code, &RewardLink::code);
    Json::Object& used = StatePart(request.user, "reward_links");
    const bool isAgain = request.Number("retry_count") > 0;  // the first reply may have been lost
    // An unknown code fails even on a retry. A used code is let through only on a retry, so that
    // the reader still gets the page.
    if (link == links.end() || (used.contains(code) && !isAgain))
        return {{"result", 0}, {"webview", nullptr}};
    // emplace adds the code only if it is missing, and only then are hearts granted. A retry after
    // a lost reply gets the page without a second present, while a retry of a request that never
    // arrived gets both.
    if (used.emplace(code, 1).second) Grant(request, Currency::Heart, link->hearts, "リンクからの贈りもの");
    return {{"result", 1}, {"webview", link->page}};
});

}  // namespace
