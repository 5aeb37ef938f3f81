// Sample reviewers, their reviews and profile pictures, as defined in the content files.
#pragma once

#include "core/json/record.h"
#include "sample/records/id_ranges.h"

namespace Sample {

struct Reviewer : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name");
    int iconId = Needed("icon");
    std::string introduction = Needed("introduction");
    bool isPrivate = Optional("private");  // hides the name from other readers

    std::string ShownName() const { return isPrivate ? "No Name" : name; }
};

struct Review : Json::Record {
    int id = Needed("id");
    int storyId = Needed("story");
    int reviewerId = Needed("reviewer");
    std::string title = Needed("title");
    std::string comment = Needed("comment");
    std::string date = Needed("date");
    int likes = Needed("likes");
    int rating = Needed("rating");  // 1 to 5 stars
    bool isRecommended = Optional("recommended");
    bool isHighlighted = Optional("picked");
    bool isSpoiler = Optional("spoiler");
    bool isHidden = Optional("judged");  // hidden after a reader reported it
    bool isPrivate = Optional("private");
};

// A profile picture. Some cost points.
struct Icon : Json::Record {
    static constexpr int kPrice = 50;  // in points

    int id = Needed("id");
    int titleId = Needed("title");
    std::string name = Needed("name");
    std::string caption = Needed("caption");  // shown when the reader asks about the picture
    bool isSold = Optional("sold");           // if false, every reader has it

    int ItemId() const { return IdRanges::kIconItemOffset + id; }
};

}  // namespace Sample
