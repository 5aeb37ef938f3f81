// Splits a URL into its parts, with spaces as "%20". A relative URL, such as "/a.png", is resolved against
// `base`.
#pragma once

struct ParsedUrl {
    explicit ParsedUrl(const std::string& written, const std::string& base = "");

    std::string Origin() const;  // such as "https://example.com", with the port if it isn't the default

    std::string text;  // the URL as given, except for the spaces
    // All empty if the URL is invalid.
    std::string scheme, host, port, path;
    std::string query;  // with the question mark, for example "?a=1"
};
