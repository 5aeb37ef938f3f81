// An address taken apart. One without a server, such as "/a.png", belongs to that of `base`.
#pragma once

struct WebAddress {
    explicit WebAddress(const std::string& text, const std::string& base = "");

    std::string Domain() const;  // "https://example.com", with the port where it isn't the usual one

    // All empty where the text can't be read.
    std::string scheme, host, port, path;
    std::string query;  // "?a=1", as it was written
};
