/*
 * Lets libcurl's URL API parse the base first and the URL on top of it, then copies out the parts;
 * only the query is cut from the text by hand.
 */
#include "core/net/parsed_url.h"

#include <curl/curl.h>

#include <boost/algorithm/string/replace.hpp>

ParsedUrl::ParsedUrl(const std::string& written, const std::string& base)
    : text(boost::replace_all_copy(written, " ", "%20")) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    curl_url_set(parts.get(), CURLUPART_URL, base.c_str(), 0);
    if (curl_url_set(parts.get(), CURLUPART_URL, text.c_str(), 0) != CURLUE_OK) return;
    const auto get = [&parts](CURLUPart part) -> std::string {
        char* found = nullptr;
        // With this flag, an https URL with port 443 gives an empty port, and one with port 8443
        // gives "8443".
        if (curl_url_get(parts.get(), part, &found, CURLU_NO_DEFAULT_PORT) != CURLUE_OK) return "";
        const std::unique_ptr<char, decltype(&curl_free)> owner(found, curl_free);
        return found;
    };
    scheme = get(CURLUPART_SCHEME);
    host = get(CURLUPART_HOST);
    std::ranges::transform(host, host.begin(), [](unsigned char letter) { return std::tolower(letter); });
    port = get(CURLUPART_PORT);
    path = get(CURLUPART_PATH);
    // The fragment goes first, so that "/a#b?c" has no query.
    const std::string whole = text.substr(0, text.find('#'));
    if (const std::size_t mark = whole.find('?'); mark != whole.npos) query = whole.substr(mark);
}

std::string ParsedUrl::Origin() const { return scheme + "://" + host + (port.empty() ? "" : ":" + port); }
