/*
 * Asks the device in JSON, with title ids as keys, and reads the missing titles from the keys of
 * the answer; its values are ignored.
 */
#include "shell/startup/other_apps.h"

#include "core/json/number.h"
#include "platform/device/installed_apps.h"

std::optional<std::set<int>> FindMissingApps(const std::map<int, std::string>& schemes) {
    Json::Object question;
    for (const auto& [title, scheme] : schemes) question[std::to_string(title)] = scheme;
    const Json::Tree answer =
        Json::Parse(Service<InstalledApps>().FindMissing(boost::json::serialize(question)));
    // An empty object is a valid answer: it gives an empty set, not nullopt.
    if (!answer || !answer->is_object()) return std::nullopt;
    std::set<int> missing;
    for (const auto& [title, scheme] : answer->get_object()) missing.insert(Json::Number(title));
    return missing;
}
