// New stories with their release dates, as defined in the content files.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct Releases : Json::Record {
    struct Story : Json::Record {
        int id = Needed("story");
        std::string date = Needed("date");
    };
    struct Month : Json::Record {
        int month = Needed("month");
        std::vector<Story> stories = Needed("stories");
    };

    Story recommendedStory = Needed("picked");
    std::string comment = Needed("comment");  // what a character says about the recommended story
    std::vector<Story> latestStories = Needed("latest");
    std::vector<Month> earlierMonths = Needed("past");
};

}  // namespace Sample
