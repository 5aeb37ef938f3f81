#include <ctime>

#include "platform/device/date_time.h"
#include "sample/server/call.h"

namespace {

using namespace Sample;

constexpr char kPolicyVersion[] = "1";
constexpr int kPoints = 1250, kHearts = 38;  // that a new reader finds
constexpr int kTutorials = 34;

// Folders in which the app finds pictures: xxx stands for the title's domain, yyy for the story's number.
Json::Object Folders() {
    return {{"m_gstory", {{"thumbnail_file_name", "contents/xxx/gstory/yyy/"}}},
            {"m_title", {{"thumbnail_file_name", "contents/xxx/title/"}}}};
}

Json::Object Config(const Request& request) {
    return {{"src_domain", request.address + "/"},
            {"m_policy_version", kPolicyVersion},
            {"cache_keep_days", 30},
            {"cache_story_resource_keep_days", 30},
            {"cache_size_limit", 200'000'000},
            {"cache_type_param_name", "ct"},
            {"cache_type", Json::Object()},
            {"src_file_path", Folders()}};
}

// The app has no tutorials yet: all of them count as shown.
Json::Array ShownTutorials(const Catalogue& catalogue) {
    Json::Array shown;
    const auto add = [&](int title) {
        for (int tutorial = 1; tutorial <= kTutorials; ++tutorial)
            shown.push_back({{"title_id", title}, {"tutorial_id", tutorial}, {"display_flag", 1}});
    };
    add(0);
    for (const Title& title : catalogue.Titles()) add(title.id);
    return shown;
}

std::string NameOf(const User& user, std::string_view part) {
    const Json::Value* name = user.state.if_contains(part);
    return name ? Json::TextOf(*name) : "";
}

const Call user(CairnConfig::API_GET_COMMON_USER, [](Request& request) -> Json::Object {
    const Json::Object reader{{"first_name", NameOf(request.user, "first_name")},
                              {"last_name", NameOf(request.user, "last_name")},
                              {"free_point", kPoints},
                              {"heart", kHearts},
                              {"now_datetime", Dates::Text(Dates::FromClock(std::time(nullptr)))},
                              {"user_install_type", 1},
                              {"u_tutorial", ShownTutorials(request.catalogue)}};
    return {{"config_data", {{"other", Config(request)}}}, {"common_user_data", reader}};
});

const Call profile(CairnConfig::API_POST_PROFILE, [](Request& request) -> Json::Object {
    for (const char* name : {"first_name", "last_name"}) request.user.state[name] = request.Text(name);
    return {};
});

const Call policy(CairnConfig::API_GET_POLICY, [](Request&) -> Json::Object {
    return {{"policy_text",
             "利用規約\n\n1. このアプリは見本の物語を読むためのものです。\n"
             "2. 物語は、ひとりで楽しむほか、感想を語りあうこともできます。\n"
             "3. サーバーはこの端末の中だけで動きます。"}};
});

const Call privacy(CairnConfig::API_GET_PRIVACY_POLICY, [](Request&) -> Json::Object {
    return {{"privacy_policy_text",
             "プライバシーポリシー\n\n1. お名前は、物語の中で呼びかけるために使います。\n"
             "2. 記録はこの端末の中にあり、外へは送られません。"}};
});

}  // namespace
