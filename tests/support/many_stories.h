// A catalogue with many stories, for tests of long lists. The stories have no pictures.
#pragma once

#include "core/json/json.h"

// `ofEachTitle`: number of stories in a title. Stories are numbered from 1, and a title has the number of its
// first story. The first title is the newest.
inline Json::Array ManyStories(int count, int ofEachTitle) {
    const Json::Array colours{"#1b1a48", "#3c3f8f", "#a45ba4", "#faf7f9"};
    Json::Array titles;
    for (int first = 1; first <= count; first += ofEachTitle) {
        Json::Array stories;
        for (int id = first; id < first + ofEachTitle && id <= count; ++id)
            stories.push_back({{"id", id},
                               {"name", fmt::format("夜の話{}", id)},
                               {"detail", ""},
                               {"message", "雨の夜に"},
                               {"rating_count", id},
                               {"rating_average", 3.5},
                               {"chapters", Json::Array{{{"id", id * 10},
                                                         {"scenario", 200'000 + id * 10},
                                                         {"script", 300'000 + id * 10},
                                                         {"name", "第1話"}}}}});
        titles.push_back({{"id", first},
                          {"domain", "night"},
                          {"name", fmt::format("夜の題名{}", first)},
                          {"kana", ""},
                          {"caption", "灯りを消すまで"},
                          {"introduction", ""},
                          {"released", fmt::format("2024-05-{:02}", 30 - titles.size())},
                          {"background_colours", colours},
                          {"text_colours", colours},
                          {"character", {{"id", first}, {"name", fmt::format("彼{}", first)}}},
                          {"stories", std::move(stories)}});
    }
    return titles;
}
