// The menu's surveys, and its links to other sites.

#include "sample/server/call.h"

namespace {

using namespace Sample;

struct Survey : Json::Record {
    std::string date = Needed("date");
};

std::vector<Survey> Surveys(const Request& request) {
    // Surveys are on by default. Only a setting of 0 turns them off, and the menu then reports a
    // count of 0.
    if (request.Setting("surveys", 1) == 0) return {};
    return request.catalogue.Read<std::vector<Survey>>("surveys");
}

const CallHandler menu(CairnConfig::API_GET_MYPAGE, [](Request& request) -> Json::Object {
    const std::vector<Survey> surveys = Surveys(request);
    // This is the answer if there are no surveys. As text, "0" also sorts before a date such as
    // "2024-05-01", so the first survey replaces it.
    std::string newest = "0";
    // Compares the dates as text. That finds the latest only if all are written alike, with the
    // year first and zeros in front of short months and days.
    for (const Survey& survey : surveys) newest = std::max(newest, survey.date);
    const std::string pages = request.address + "/webview/";
    return {{"enquate_date", newest},
            {"enquate_count", surveys.size()},
            {"subscription_end_date", nullptr},
            {"link_list",
             {{"line_link_image", "contents/menu/talk.png"},
              {"line_link_url", pages + "talk.php"},
              {"site_link_image", "contents/menu/site.png"},
              {"site_link_url", pages + "official_site.php"},
              {"twitter_link_image", "contents/menu/bird.png"},
              {"twitter_link_url", pages + "bird_diary.php"}}}};
});

}  // namespace
