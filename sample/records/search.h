// Tags and recommendations of the story search, as defined in the content files.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct Search : Json::Record {
    struct Tag : Json::Record {
        int id = Needed("id");
        std::string name = Needed("name");  // including the "#"
        std::vector<int> titleIds = Needed("titles");
    };

    std::vector<Tag> tags = Nullable("tags");
    std::vector<int> recommendedStoryIds = Nullable("recommended");  // a few unread ones are shown
};

}  // namespace Sample
