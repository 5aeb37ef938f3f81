// Texts taken apart and put together. All of it is UTF-8.
#pragma once

namespace StringUtility {

using Query = std::vector<std::pair<std::string, std::string>>;  // in its own order

// "?a=1&b=x%20y", with or without the mark. Of a name that comes twice, the first value counts.
Query ParseQueryString(std::string_view query);
std::string ToQueryString(const Query& query);  // escapes the values
std::string PercentDecode(std::string_view text);
std::string PercentEncode(std::string_view text);

// "10.1.2" as 10001002: versions compare as numbers.
int ToIntSeparateVersion(std::string_view version);

bool IsNumeric(std::string_view text);  // "-1,200.5" and "¥300" too

// The pieces between the delimiters, empty ones included. Each character of `delimiters` is one.
std::vector<std::string> StringToList(std::string_view text, std::string_view delimiters);

std::size_t CharacterCount(std::string_view text);
// Pieces of `count` characters; the last may be shorter.
std::vector<std::string> SubstringAtCount(std::string_view text, std::size_t count);

}  // namespace StringUtility
