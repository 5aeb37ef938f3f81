// Campaigns: who reads enough chapters of a title gets an item of it. And links that bring a present.

#include "core/net/encrypt_utility.h"
#include "sample/server/line/page_facts.h"
#include "sample/server/readers/reading.h"

namespace {

using namespace Sample;

struct Campaign : Json::Record {
    int id = Needed("id"), title = Needed("title");
    std::string name = Needed("name"), start = Needed("start"), end = Needed("end");
    int chapters = Needed("chapters");  // that have to be read
};
struct RewardLink : Json::Record {
    std::string code = Needed("code"), page = Needed("page");
    int hearts = Needed("hearts");
};

std::vector<Campaign> Campaigns(const Request& request) {
    return request.catalogue.Read<std::vector<Campaign>>("campaigns");
}

int ChaptersRead(Request& request, int title) {
    return static_cast<int>(std::ranges::count_if(Part(request.user, kRead), [&](const auto& entry) {
        const auto place = request.catalogue.FindScenario(std::stoi(entry.key()));
        return place && place->title->id == title;
    }));
}

// When the reader got the item; empty while they haven't. It is theirs from the first time that this is
// asked.
std::string DateOfItem(Request& request, const Campaign& campaign) {
    Json::Object& items = Part(request.user, "campaign_items");
    const std::string key = std::to_string(campaign.id), now = Dates::Text(request.now);
    const bool isRunning = campaign.start <= now && now <= campaign.end;
    if (!items.contains(key) && isRunning && ChaptersRead(request, campaign.title) >= campaign.chapters)
        items[key] = now;
    const Json::Value* date = items.if_contains(key);
    return date ? Json::TextOf(*date) : "";
}

Json::Object Titles(Request& request) {
    Json::Object byTitle;
    const std::string now = Dates::Text(request.now);
    for (const Campaign& each : Campaigns(request)) {
        const std::string got = DateOfItem(request, each);
        Json::Value& list = byTitle[std::to_string(each.title)];
        if (!list.is_array()) list.emplace_array();
        list.get_array().push_back({{"campaign_id", each.id},
                                    {"title_id", each.title},
                                    {"name", each.name},
                                    {"enable_flag", each.start <= now && now <= each.end ? 1 : 0},
                                    {"release_flag", got.empty() ? 0 : 1},
                                    {"start_date", each.start},
                                    {"end_date", each.end},
                                    {"get_date", got}});
    }
    return {{"campaign_list", byTitle}};
}
const Call titles(CairnConfig::API_GET_CAMPAIGN_TITLE, Titles);
const Addition menu(CairnConfig::API_GET_MYPAGE, Titles);

Json::Object Newest(Request& request) {
    std::string newest;
    for (const Campaign& each : Campaigns(request)) newest = std::max(newest, each.start);
    if (newest.empty()) return {};
    return {{"home", {{"campaign_latest_date", newest}}}};
}
const Addition older(CairnConfig::API_GET_HOME, Newest);
const Addition renewed(CairnConfig::API_GET_HOME_RENWEAL, Newest);

// The page of an item, whose number comes scrambled.
const PageFacts item("/webview/campaign_item.php", [](Request& request) -> Json::Object {
    const std::string id = EncryptUtility::Decode(request.Text("ca")).value_or("");
    for (const Campaign& each : Campaigns(request)) {
        if (std::to_string(each.id) != id) continue;
        const int left = std::max(1, each.chapters - ChaptersRead(request, each.title));
        return {{"id", each.id}, {"name", each.name}, {"left", DateOfItem(request, each).empty() ? left : 0}};
    }
    return {};
});

// Each link counts once for a reader.
const Call reward(CairnConfig::API_CAMPAIGN_URL_REWARD, [](Request& request) -> Json::Object {
    const std::string code = request.Text("url_parameter");
    const auto links = request.catalogue.Read<std::vector<RewardLink>>("reward_links");
    const auto link = std::ranges::find(links, code, &RewardLink::code);
    Json::Object& used = Part(request.user, "reward_links");
    const bool isAgain = request.Number("retry_count") > 0;  // the answer may have been lost
    if (link == links.end() || (used.contains(code) && !isAgain))
        return {{"result", 0}, {"webview", nullptr}};
    if (!used.contains(code)) Grant(request, Currency::Heart, link->hearts, "リンクからの贈りもの");
    used[code] = 1;
    return {{"result", 1}, {"webview", link->page}};
});

}  // namespace
