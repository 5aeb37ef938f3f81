// What the search asks the server for, and what it finds.
#pragma once

#include "core/json/record.h"
#include "platform/enum_names.h"

struct SearchResultDto {
    enum class Category { all, title, gstory, chara };
    BOOST_DESCRIBE_NESTED_ENUM(Category, all, title, gstory, chara)
    enum class SortType { hit, view_count, review, release_date };
    enum class OrderType { desc, asc };

    // One page of one search.
    struct Send {
        Category category = Category::all;
        SortType sort_type = SortType::hit;
        OrderType order_type = OrderType::desc;
        int limit_min = 0;              // the position of its first result
        int limit_max = 0;              // how many it has at most
        std::vector<std::string> tags;  // with their "#"
        std::vector<std::string> free_words;

        // Splits what the reader has typed. Wide blanks and wide number signs count as the plain ones.
        void SetWords(std::string_view text);
        bool HasWords() const { return !tags.empty() || !free_words.empty(); }
        std::string org_search_words() const;  // all of them, the tags first
        Json::Object ToDic() const;            // the fields of the call
    };

    // A title, a story or a character. Screens that show it ask whether the catalogue has it.
    struct Result : Json::Record {
        int m_title_id = Optional("m_title_id");    // of titles
        int m_gstory_id = Optional("m_gstory_id");  // of stories, and the story of a character
        int m_chara_id = Optional("m_chara_id");    // of characters
        std::string caption = Optional("caption", AsText);
        int total_rating_count = Optional("total_rating_count");
        float rating_avg = Average(Optional("total_rating_avg", AsText));  // 0 to 5

    private:
        static float Average(const std::string& text);
    };
};
