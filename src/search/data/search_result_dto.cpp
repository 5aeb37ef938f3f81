/*
 * Turns the reader's input into the fields of a search request, and those into the log text and
 * the JSON for the server.
 */
#include "search/data/search_result_dto.h"

#include <boost/algorithm/string.hpp>

namespace {

void AddOnce(std::vector<std::string>& words, const std::string& word) {
    if (std::ranges::find(words, word) == words.end()) words.push_back(word);
}

}  // namespace

// Replaces any earlier words. "#cat dog  #cat" gives the tag "#cat" once and the word "dog"; the
// empty piece between the two spaces is skipped.
void SearchResultDto::Send::SetWords(std::string_view typed) {
    tags.clear();
    free_words.clear();
    std::string text(typed);
    // Has to come before the split, which looks at single chars, while a full-width space takes
    // several.
    boost::replace_all(text, "\u3000", " ");
    boost::replace_all(text, "＃", "#");
    std::vector<std::string> words;
    boost::split(words, text, [](char letter) { return letter == ' '; });
    for (const std::string& word : words)
        if (!word.empty()) AddOnce(word.starts_with('#') ? tags : free_words, word);
}

// Tags come first, whatever the order in which they were typed.
std::string SearchResultDto::Send::org_search_words() const {
    std::vector<std::string> words = tags;
    words.insert(words.end(), free_words.begin(), free_words.end());
    return boost::join(words, " ");
}

Json::Object SearchResultDto::Send::ToDic() const {
    // Enums are sent as numbers, gstory as 2, so their order must not change.
    return {{"category", static_cast<int>(category)},
            {"sort_type", static_cast<int>(sort_type)},
            {"order_type", static_cast<int>(order_type)},
            {"free_words", boost::json::value_from(free_words)},
            {"tags", boost::json::value_from(tags)},
            {"limit_min", limit_min},
            {"limit_max", limit_max}};
}

float SearchResultDto::Result::Average(const std::string& text) {
    return static_cast<float>(Json::To<double>(Json::Value(text)));
}
