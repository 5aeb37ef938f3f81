// An address taken apart, in which a space counts as "%20". One without a server, such as "/a.png", belongs
// to that of `base`.
#pragma once

struct ParsedUrl {
    explicit ParsedUrl(const std::string& written, const std::string& base = "");

    std::string Origin() const;  // "https://example.com", with the port where it isn't the usual one

    std::string text;  // as it was written, but for the spaces
    // All empty where the text can't be read.
    std::string scheme, host, port, path;
    std::string query;  // "?a=1", as in `text`
};
