/*
 * Holds the server's config and builds the URLs of resources from it. CheckConfigData fills the
 * shared config, which the other functions read. SetPathUrl adds the cache parameter, then puts
 * the folder before a bare file name, and the domain before everything. The folders are templates,
 * chosen by KEY and SUB_KEY, whose placeholders are filled with the title's domain name or the
 * vote's id, and with the story's id.
 */
#include "state/master/config.h"

#include <boost/algorithm/string/predicate.hpp>
#include <boost/algorithm/string/replace.hpp>

#include "core/json/record.h"
#include "platform/enum_names.h"
#include "platform/log.h"
#include "platform/run_state.h"
#include "state/master/master_dao.h"

using boost::algorithm::contains;
using boost::algorithm::replace_all_copy;

namespace MasterDao {

namespace {

struct Config {
    std::string srcDomain;
    std::string footerVipMessage;
    int cacheKeepDays = 0;
    int cacheStoryResourceKeepDays = 0;
    std::int64_t cacheSizeLimit = 0;
    // Without this name no cache parameter is added to URLs.
    std::optional<std::string> cacheTypeParamName;
    Json::Object cacheType;    // KEY -> SUB_KEY -> number
    Json::Object srcFilePath;  // KEY -> SUB_KEY -> folder, with the placeholders "xxx" and "yyy"
    int showZephTransferButton = 0;
    std::string policyVersion;
};
RunState<Config> config;

// The names of the enum constants serve as JSON keys, so they must be spelled as in the server's
// reply. Null if either level is missing.
const Json::Value* Find(const Json::Object& map, KEY key, SUB_KEY subKey) {
    const Json::Value* inner = map.if_contains(EnumName(key));
    return inner && inner->is_object() ? inner->get_object().if_contains(EnumName(subKey)) : nullptr;
}

// Fills in only "xxx": with the owner "abc", "xxx/img/yyy/" becomes "abc/img/yyy/". A kind without
// a folder gives an empty string.
std::string Folder(KEY key, SUB_KEY subKey, std::string_view owner) {
    const Json::Value* folder = Find(config->srcFilePath, key, subKey);
    return folder ? replace_all_copy(Json::To<std::string>(*folder), "xxx", owner) : "";
}

}  // namespace

void CheckConfigData(const Json::Value& data) {
    constexpr std::string_view kFailure = "コンフィグデータ取得失敗（インターフェースが異なる）";
    const Json::Object* reply = data.if_object();
    const Json::Value* configData = reply ? reply->if_contains("config_data") : nullptr;
    // Replies without a config are normal and leave the current one as it is.
    if (!configData || !configData->is_object()) return;
    const Json::Value* other = configData->get_object().if_contains("other");
    if (!other) return Log::Error("{}: KeyNotFoundException", kFailure);

    // The values go straight into the shared config. An error is logged at the end, without
    // restoring earlier values.
    Json::Reader reader(*other, "config_data");
    reader.Optional("src_domain").Into(config->srcDomain);
    reader.Optional("footer_vip_message").Into(config->footerVipMessage);
    reader.Optional("cache_keep_days").Into(config->cacheKeepDays);
    reader.Optional("cache_story_resource_keep_days").Into(config->cacheStoryResourceKeepDays);
    reader.Optional("cache_size_limit").Into(config->cacheSizeLimit);
    reader.Optional("cache_type_param_name").Into(config->cacheTypeParamName);
    reader.Optional("cache_type", Json::Rule::OrBlank).Into(config->cacheType);
    reader.Optional("src_file_path", Json::Rule::OrBlank).Into(config->srcFilePath);
    reader.Optional("show_zeph_transfer_button").Into(config->showZephTransferButton);
    reader.Optional("m_policy_version").Into(config->policyVersion);
    if (!reader.Ok()) Log::Error("{}: FormatException: {}", kFailure, reader.Error());
}

std::string SetPathUrl(std::string_view path, KEY key, SUB_KEY subKey, int titleId, int gstoryId,
                       int voteId) {
    if (path.empty() || contains(path, "UNKNOWN")) return {};
    std::string url(path);
    // With the parameter "ct", type 2 and folder "img/", "a.png" becomes "a.png?ct=2" and then
    // "img/a.png?ct=2".
    if (key != KEY::none && subKey != SUB_KEY::none) {
        const auto& cacheName = config->cacheTypeParamName;
        // A path that already contains the parameter's name doesn't get it a second time.
        if (!cacheName || !contains(path, *cacheName)) url = SetCacheType(key, subKey, url);
        // A slash means that the path already names its folder.
        if (!contains(url, "/")) {
            // A vote's id takes precedence over a title's. A story's id counts only together with
            // a title; otherwise "yyy" becomes "0".
            url.insert(0, voteId ? GetVoteSrcFilePath(key, subKey, voteId)
                                 : GetSrcFilePath(key, subKey, titleId, titleId ? gstoryId : 0));
        }
    }
    // The domain ends in a slash, so a leading one would be doubled.
    if (url.starts_with('/')) url.erase(0, 1);
    return config->srcDomain + url;
}

std::string GetSrcFilePath(KEY key, SUB_KEY subKey, int titleId, int gstoryId) {
    // An unknown title leaves "xxx" empty: "xxx/img/" becomes "/img/", and SetPathUrl removes the
    // leading slash.
    const auto title = MTitleDao()->GetDto(titleId);
    return replace_all_copy(Folder(key, subKey, title ? title->domainName : ""), "yyy",
                            std::to_string(gstoryId));
}

std::string GetVoteSrcFilePath(KEY key, SUB_KEY subKey, int voteId) {
    return Folder(key, subKey, std::to_string(voteId));
}

std::string SetCacheType(KEY key, SUB_KEY subKey, std::string_view url) {
    const Json::Value* type = Find(config->cacheType, key, subKey);
    if (url.empty() || !type || !config->cacheTypeParamName) return std::string(url);
    // Extends an existing query: "a.png?v=1" becomes "a.png?v=1&ct=2".
    return fmt::format("{}{}{}={}", url, contains(url, "?") ? '&' : '?', *config->cacheTypeParamName,
                       Json::To<int>(*type));
}

const std::string& SRC_DOMAIN() { return config->srcDomain; }
// The message contains line breaks as a backslash and an "n", which become real ones here.
std::string FooterVipMessage() { return replace_all_copy(config->footerVipMessage, "\\n", "\n"); }
const std::string& MPolicyVersion() { return config->policyVersion; }
int MCacheKeepDays() { return config->cacheKeepDays; }
int MCacheStoryResourceKeepDays() { return config->cacheStoryResourceKeepDays; }
std::int64_t MCacheSizeLimit() { return config->cacheSizeLimit; }
std::string MCacheTypeParamName() { return config->cacheTypeParamName.value_or(""); }
int MShowZephTransferButton() { return config->showZephTransferButton; }

}  // namespace MasterDao
