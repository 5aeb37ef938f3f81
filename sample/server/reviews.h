// What the sample's readers say of its stories. Several calls hand it out.
#pragma once

#include "sample/server/call.h"

namespace Sample {

struct Reader : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name");
    int icon = Needed("icon");
    std::string introduction = Needed("introduction");
    bool isPrivate = Optional("private");
};

struct Review : Json::Record {
    int id = Needed("id");
    int story = Needed("story");
    int reader = Needed("reader");
    std::string title = Needed("title");
    std::string comment = Needed("comment");
    std::string date = Needed("date");
    int likes = Needed("likes");
    int rating = Needed("rating");
    bool isRecommended = Optional("recommended");  // by the search
    bool isPicked = Optional("picked");            // marked in the story's list
    bool isSpoiler = Optional("spoiler");
    bool isJudged = Optional("judged");  // somebody has reported it
};

}  // namespace Sample
