// The fields of a search request, and its results.
#pragma once

#include "core/json/record.h"
#include "platform/enum_names.h"

struct SearchResultDto {
    enum class Category { all, title, gstory, chara };
    BOOST_DESCRIBE_NESTED_ENUM(Category, all, title, gstory, chara)
    // The order of the results. `view_count`: by the number of ratings. The menu doesn't offer `hit` and
    // `review`.
    enum class SortType { hit, view_count, review, release_date };
    enum class OrderType { desc, asc };

    // The request for a page of results. Its fields have the names that the server expects.
    struct Send {
        Category category = Category::all;
        SortType sort_type = SortType::hit;
        OrderType order_type = OrderType::desc;
        int limit_min = 0;                    // position of the page's first result
        int limit_max = 0;                    // maximum number of results
        std::vector<std::string> tags;        // including the "#"
        std::vector<std::string> free_words;  // words without "#"

        // Splits the reader's input into tags and words. Full-width spaces and number signs work, too.
        void SetWords(std::string_view text);
        bool HasWords() const { return !tags.empty() || !free_words.empty(); }
        std::string org_search_words() const;  // the whole search as one text, for the log
        Json::Object ToDic() const;
    };

    // A title, a story or a character that was found. The catalogue may not have it.
    struct Result : Json::Record {
        int m_title_id = Optional("m_title_id");    // set for titles
        int m_gstory_id = Optional("m_gstory_id");  // set for stories; for characters, the story to show
        int m_chara_id = Optional("m_chara_id");    // set for characters
        std::string caption = Optional("caption", AsText);  // the text below the name
        int total_rating_count = Optional("total_rating_count");
        float rating_avg = Average(Optional("total_rating_avg", AsText));  // 0 to 5

    private:
        static float Average(const std::string& text);
    };
};
