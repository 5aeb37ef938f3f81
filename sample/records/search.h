// What helps readers to find stories, as the content files tell of it.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct Search : Json::Record {
    struct Tag : Json::Record {
        int id = Needed("id");
        std::string name = Needed("name");  // with its "#"
        std::vector<int> titles = Needed("titles");
    };

    std::vector<Tag> tags = Nullable("tags");
    std::vector<int> recommended = Nullable("recommended");  // stories, more than are shown
};

}  // namespace Sample
