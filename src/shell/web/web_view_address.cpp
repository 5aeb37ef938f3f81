// Adds the reader's identity to the addresses of our own server, and of no other.

#include "core/device/tc_plugin.h"
#include "core/net/encrypt_utility.h"
#include "core/net/parsed_url.h"
#include "core/net/tc_app_config.h"
#include "core/net/tc_config.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/calls/event_log.h"
#include "shell/web/web_view_popup.h"

namespace {

using namespace Tacet;

// A relative address is a path on our own server.
ParsedUrl Resolve(const std::string& url) { return ParsedUrl(url, TcAppConfig::API_DOMAIN); }

void Put(StringUtility::Query& query, const std::string& name, const std::string& value) {
    const auto found = std::ranges::find(query, name, &StringUtility::Query::value_type::first);
    if (found == query.end())
        query.emplace_back(name, value);
    else
        found->second = value;
}

}  // namespace

std::string WebViewPopup::GetWebViewUrl(const std::string& url) {
    const ParsedUrl address = Resolve(url);
    if (!CheckOwnServer(address.Origin())) return url;
    return address.Origin() + address.path + GetRequestParamsToString(address.query);
}

bool WebViewPopup::CheckOwnServer(const std::string& domain) { return domain == Resolve("/").Origin(); }

// Checks the page that is visible now, because links may have led to another server.
bool WebViewPopup::IsOurs() const {
    return mWebView && mWebView->Address().starts_with(Resolve("/").Origin() + "/");
}

std::string WebViewPopup::GetRequestParamsToString(std::string_view queryString) {
    return StringUtility::ToQueryString(GetRequestParams(StringUtility::ParseQueryString(queryString)));
}

StringUtility::Query WebViewPopup::GetRequestParams(StringUtility::Query param) {
    using EncryptUtility::Encode;
    for (auto& [name, value] : param) {
        const bool isEncrypted = !EncryptUtility::Decode(value).value_or("").empty();
        if (!StringUtility::IsNumeric(value) && !isEncrypted) value = Encode(value);
    }
    using TcPermanentData::KEY;
    Put(param, Core::TcConfig::POST_KEY_UID, TcPermanentData::GetData(KEY::UID));
    Put(param, "install_token", Encode(TcPermanentData::GetData(KEY::INSTALL_TOKEN)));
    Put(param, "platform_id", Encode(std::to_string(TcPlugin::GetPlatformID())));
    Put(param, "appli_version", Encode(TcPlugin::GetAppliVersion()));
    Put(param, "integrate_flag", Encode("True"));
    Put(param, EventLogConfig::SCREEN, Encode(EventLogDao::CurrentScreenName()));
    return param;
}
