#include "sample/server/stories/reviews.h"

namespace {

using namespace Sample;

constexpr char kPolicyVersion[] = "1";

// Folders of pictures. The app replaces xxx by the title's folder name, and yyy by the story's id.
Json::Object Folders() {
    return {{"m_gstory", {{"thumbnail_file_name", "contents/xxx/gstory/yyy/"}}},
            {"m_title", {{"thumbnail_file_name", "contents/xxx/title/"}}}};
}

constexpr int kWeekly = 2;  // the cache type of pictures that the app keeps for weeks
const Json::Object kKept{
    {"m_title", {{"thumbnail_file_name", kWeekly}, {"introduction_file_name", kWeekly}}},
    {"m_title_layout", {{"button_image_file_name", kWeekly}, {"file_data", kWeekly}}},
    {"m_title_announce_banner", {{"image_file_name", kWeekly}}},
    {"m_chara", {{"chara_image_file_name", kWeekly}, {"chara_introduction_image_file_name", kWeekly}}},
    {"m_gstory", {{"thumbnail_file_name", kWeekly}}},
    {"m_home_announce_banner", {{"image_file_name", kWeekly}}}};

// Returns an address that changes when the content changes. The app caches files by their address, so it then
// loads them again, and authors see their changes.
std::string ContentAddress(const Request& request) {
    std::error_code none;
    const auto packed = std::filesystem::last_write_time(request.contentFolder.string() + ".sums", none);
    const auto clock = std::chrono::file_clock::to_sys(packed).time_since_epoch();
    return fmt::format("{}/packed/{}/", request.address, clock.count());
}

Json::Object Config(const Request& request) {
    return {{"src_domain", ContentAddress(request)},
            {"m_policy_version", kPolicyVersion},
            {"cache_keep_days", 30},
            {"cache_story_resource_keep_days", 30},
            {"cache_size_limit", 200'000'000},
            {"cache_type_param_name", "ct"},
            {"cache_type", kKept},
            {"src_file_path", Folders()}};
}

const CallHandler user(CairnConfig::API_GET_COMMON_USER, [](Request& request) -> Json::Object {
    Json::Object reader = Belongings(request.user, request.catalogue);
    Merge({{"first_name", Json::TextOf(request.user.StatePartOrNull("first_name"))},
           {"last_name", Json::TextOf(request.user.StatePartOrNull("last_name"))},
           {"now_datetime", Dates::Text(request.now)},
           {"user_install_type", 1}},
          reader);
    return {{"config_data", {{"other", Config(request)}}}, {"common_user_data", reader}};
});

const CallHandler profile(CairnConfig::API_POST_PROFILE, [](Request& request) -> Json::Object {
    for (const char* name : {"first_name", "last_name"}) request.user.state[name] = request.Text(name);
    if (!request.fields.contains("nickname")) return {};  // only changes how stories address the reader
    Json::Object& shown = StatePart(request.user, kProfile);
    shown["nickname"] = request.Text("nickname");
    shown["birthday"] = request.Number("birthday");
    return {};
});

const CallHandler tutorial(CairnConfig::API_TUTORIAL_REGIST, [](Request& request) -> Json::Object {
    const int flag = request.Number("display_flag");
    SetTutorialSeen(request.user, request.Number("title_id"), request.Number("tutorial_id"), flag != 0);
    Json::Object answer = ReplyWithUserData(request, "u_tutorial");
    answer["display_flag"] = flag;
    return answer;
});

Json::Object Terms(Request&) {
    return {{"policy_text",
             "利用規約\n\n1. このアプリは見本の物語を読むためのものです。\n"
             "2. 物語は、ひとりで楽しむほか、感想を書き残すこともできます。\n"
             "3. サーバーはこの端末の中だけで動きます。"}};
}

Json::Object Privacy(Request&) {
    return {{"privacy_policy_text",
             "プライバシーポリシー\n\n1. お名前は、物語の中で呼びかけるために使います。\n"
             "2. 記録はこの端末の中にあり、外へは送られません。"}};
}

// The terms of use and the privacy policy each have a second call, for readers who aren't registered yet.
const CallHandler policies[] = {{CairnConfig::API_GET_POLICY, Terms},
                                {CairnConfig::API_GET_INITIAL_POLICY, Terms},
                                {CairnConfig::API_GET_PRIVACY_POLICY, Privacy},
                                {CairnConfig::API_GET_INITIAL_PRIVACY_POLICY, Privacy}};

}  // namespace
