// Functions for UTF-8 text.
#pragma once

namespace StringUtility {

using Query = std::vector<std::pair<std::string, std::string>>;  // names and values, in order

// Reads "?a=1&b=x%20y", with or without "?". If a name occurs twice, its first value counts.
Query ParseQueryString(std::string_view query);
std::string ToQueryString(const Query& query);  // escapes the values
std::string PercentDecode(std::string_view text);
std::string PercentEncode(std::string_view text);

// Converts "10.1.2" to 10001002, so that versions can be compared as numbers.
int ToIntSeparateVersion(std::string_view version);

bool IsNumeric(std::string_view text);  // also true for "-1,200.5" and "¥300"

// Splits the text at each character that is in `delimiters`. Keeps empty pieces.
std::vector<std::string> StringToList(std::string_view text, std::string_view delimiters);

std::size_t CharacterCount(std::string_view text);
// Splits the text into pieces of `count` characters. The last one may be shorter.
std::vector<std::string> SubstringAtCount(std::string_view text, std::size_t count);

}  // namespace StringUtility
