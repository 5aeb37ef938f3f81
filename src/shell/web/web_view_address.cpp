// Which pages learn who is reading, and how.

#include <curl/curl.h>

#include "core/device/tc_plugin.h"
#include "core/net/encrypt_utility.h"
#include "core/net/tc_app_config.h"
#include "core/net/tc_config.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/calls/event_log.h"
#include "shell/web/web_view_popup.h"

namespace {

using namespace Tacet;

// An address taken apart; relative ones are paths of our own server.
class Address {
public:
    explicit Address(const std::string& text) {
        curl_url_set(parts_.get(), CURLUPART_URL, TcAppConfig::API_DOMAIN.Get().c_str(), 0);
        isValid_ = curl_url_set(parts_.get(), CURLUPART_URL, text.c_str(), 0) == CURLUE_OK;
        const std::string whole = text.substr(0, text.find('#'));
        if (const std::size_t mark = whole.find('?'); mark != whole.npos) query_ = whole.substr(mark);
    }
    bool IsValid() const { return isValid_; }

    std::string Domain() const {  // "https://example.com", with the port where it isn't the usual one
        const std::string port = Part(CURLUPART_PORT, CURLU_NO_DEFAULT_PORT);
        std::string host = Part(CURLUPART_HOST);
        std::ranges::transform(host, host.begin(), [](unsigned char letter) { return std::tolower(letter); });
        return Part(CURLUPART_SCHEME) + "://" + host + (port.empty() ? "" : ":" + port);
    }
    std::string Path() const { return Part(CURLUPART_PATH); }
    const std::string& Query() const { return query_; }  // as it was written

private:
    std::string Part(CURLUPart part, unsigned flags = 0) const {
        char* text = nullptr;
        if (curl_url_get(parts_.get(), part, &text, flags) != CURLUE_OK) return "";
        const std::unique_ptr<char, decltype(&curl_free)> owner(text, curl_free);
        return text;
    }

    std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts_{curl_url(), curl_url_cleanup};
    std::string query_;
    bool isValid_;
};

void Put(StringUtility::Query& query, const std::string& name, const std::string& value) {
    const auto found = std::ranges::find(query, name, &StringUtility::Query::value_type::first);
    if (found == query.end())
        query.emplace_back(name, value);
    else
        found->second = value;
}

}  // namespace

std::string WebViewPopup::GetWebViewUrl(const std::string& url) {
    const Address address(url);
    if (!address.IsValid() || !CheckOwnServer(address.Domain())) return url;
    return address.Domain() + address.Path() + GetRequestParamsToString(address.Query());
}

bool WebViewPopup::CheckOwnServer(const std::string& domain) { return domain == Address("/").Domain(); }

// Of what is shown, not of what was opened: pages lead to others.
bool WebViewPopup::IsOurs() const {
    return mWebView && mWebView->Address().starts_with(Address("/").Domain() + "/");
}

std::string WebViewPopup::GetRequestParamsToString(std::string_view queryString) {
    return StringUtility::ToQueryString(GetRequestParams(StringUtility::ParseQueryString(queryString)));
}

StringUtility::Query WebViewPopup::GetRequestParams(StringUtility::Query param) {
    using EncryptUtility::Encode;
    for (auto& [name, value] : param) {
        const bool isCode = !EncryptUtility::Decode(value).value_or("").empty();
        if (!StringUtility::IsNumeric(value) && !isCode) value = Encode(value);
    }
    using TcPermanentData::KEY;
    Put(param, Core::TcConfig::POST_KEY_UID, TcPermanentData::GetData(KEY::UID));
    Put(param, "install_token", Encode(TcPermanentData::GetData(KEY::INSTALL_TOKEN)));
    Put(param, "platform_id", Encode(std::to_string(TcPlugin::GetPlatformID())));
    Put(param, "appli_version", Encode(TcPlugin::GetAppliVersion()));
    Put(param, "integrate_flag", Encode("True"));
    Put(param, EventLogConfig::SCREEN, Encode(EventLogDao::Screen()));
    return param;
}
