// The introduction for new readers: pages about the app, and titles or genres to choose.
#include "sample/server/calls/first_steps.h"

#include "core/net/api_paths.h"
#include "sample/server/readers/belongings.h"
#include "sample/server/text_in.h"

namespace {

using namespace Sample;

constexpr char kGenres[] = "genres";  // key in the user's state: genres that the reader or the app has chosen

// On unless the setting is 0. When off, the lists of pages, titles and genres are sent empty.
bool HasIntroduction(const Request& request) { return request.Setting("first_steps", 1) != 0; }

const CallHandler introduction(
    CairnConfig::API_GET_TUTORIAL_INTRODUCTION, [](Request& request) -> Json::Object {
        const auto& introductions = request.catalogue.Read<Json::Object>("introductions");
        // The catalogue's keys are the tutorial types as text. An unknown type gives a null
        // pointer here, and the reply then has an empty list.
        const Json::Value* files = introductions.if_contains(std::to_string(request.Number("tutorial_type")));
        Json::Array pages;
        if (files && HasIntroduction(request))
            for (const Json::Value& file : files->as_array()) pages.push_back({{"item_file_name", file}});
        return {{"tutorial_info_list", pages}};
    });

// Returns a list in the app's format: an object whose keys are numbers from 1.
Json::Object Numbered(const Request& request, std::string_view key) {
    Json::Object members;
    if (!HasIntroduction(request)) return members;
    // The size is taken before the new member is added, so the first entry gets the key "1", the
    // second "2", and so on.
    for (const Json::Object& each : request.catalogue.Read<std::vector<Json::Object>>(key))
        members[std::to_string(members.size() + 1)] = each;
    return members;
}

const CallHandler titles(CairnConfig::API_GET_TUTORIAL_TITLE_LIST_API, [](Request& request) -> Json::Object {
    return {{"tutorial_title_list", Numbered(request, "first_titles")}};
});

const CallHandler genres(CairnConfig::API_GET_TUTORIAL_SELECT_API, [](Request& request) -> Json::Object {
    return {{"tutorial_select", Numbered(request, "first_genres")}};
});

const CallHandler chosen(CairnConfig::API_TUTORIAL_SELECT_REGIST, [](Request& request) -> Json::Object {
    // Both lists must be in the request. They replace the earlier choice, and PrependLikedStories
    // later reads them as arrays.
    for (const char* list : {"selected_id", "auto_selected_id"})
        StatePart(request.user, kGenres)[list] = request.fields.at(list);
    SetTutorialSeen(request.user, 0, request.Number("tutorial_id"), true);
    return ReplyWithUserData(request, "u_tutorial");
});

// Readers who have opened a story no longer need the tutorials that lead to one.
const ReplyAddition reading(CairnConfig::API_GET_SCRIPT, [](Request& request) -> Json::Object {
    constexpr int kFirstLaunch = 1, kFreeStories = 3;  // numbers of tutorials
    // Only the reader's state changes; the reply to the script call gets no additional members.
    for (const int tutorial : {kFirstLaunch, kFreeStories}) SetTutorialSeen(request.user, 0, tutorial, true);
    return {};
});

// The setting "first_choice" decides which functions are switched on in the master data. With
// "prologues", the entry in m_function_s refers to the one in m_function_l by the number 15, so
// the two must agree. Any other text adds nothing.
const ReplyAddition choice(CairnConfig::API_GET_MASTER_CHECK, [](Request& request) -> Json::Object {
    const std::string kind = TextIn(request.settings, "first_choice");
    if (kind == "genres")
        return {{"common_master_data",
                 {{"m_function_l", Json::Array{{{"m_function_l_id", 19}, {"enable_flag", 1}}}}}}};
    if (kind != "prologues") return {};
    return {{"common_master_data",
             {{"m_function_l", Json::Array{{{"m_function_l_id", 15}, {"enable_flag", 1}}}},
              {"m_function_s",
               Json::Array{{{"m_function_s_id", 5}, {"m_function_l_id", 15}, {"enable_flag", 1}}}}}}};
});

}  // namespace

// Puts the stories of the chosen genres first and keeps the order of the rest. If stories 7 and 3
// are liked and the list is 5, 3, 9, the result is 3, 7, 5, 9: liked ones by ascending number, and
// 3 not repeated. Without a choice, the list comes back unchanged.
std::vector<int> Sample::PrependLikedStories(const Request& request, std::vector<int> stories) {
    // A set, because the reader's list and the app's list can both contain a genre, and several
    // genres can lead to the same story.
    std::set<int> liked;
    for (const Json::Object& genre : request.catalogue.Read<std::vector<Json::Object>>("first_genres"))
        for (const auto& [list, ids] : StatePart(request.user, kGenres))
            if (std::ranges::count(ids.as_array(), genre.at("m_tutorial_select_id")) > 0)
                liked.insert(Json::To<int>(genre.at("m_gstory_id")));
    std::vector<int> all(liked.begin(), liked.end());
    for (const int story : stories)
        if (!liked.contains(story)) all.push_back(story);
    return all;
}
