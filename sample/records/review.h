// Reviewers of the sample's own with their reviews and pictures, as the content files tell of them.
#pragma once

#include "core/json/record.h"
#include "sample/records/id_ranges.h"

namespace Sample {

struct Reviewer : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name");
    int icon = Needed("icon");
    std::string introduction = Needed("introduction");
    bool isPrivate = Optional("private");

    // Beside her comments.
    std::string ShownName() const { return isPrivate ? "No Name" : name; }
};

struct Review : Json::Record {
    int id = Needed("id");
    int story = Needed("story");
    int reviewer = Needed("reviewer");
    std::string title = Needed("title");
    std::string comment = Needed("comment");
    std::string date = Needed("date");
    int likes = Needed("likes");
    int rating = Needed("rating");
    bool isRecommended = Optional("recommended");  // by the search
    bool isPicked = Optional("picked");            // marked in the story's list
    bool isSpoiler = Optional("spoiler");
    bool isJudged = Optional("judged");  // somebody has reported it
    bool isPrivate = Optional("private");
};

// A picture that stands for a reader. Some cost points.
struct Icon : Json::Record {
    static constexpr int kPrice = 50;

    int id = Needed("id");
    int title = Needed("title");
    std::string name = Needed("name");
    std::string caption = Needed("caption");
    bool isSold = Optional("sold");

    int Item() const { return IdRanges::kIconItems + id; }  // as it is bought
};

}  // namespace Sample
