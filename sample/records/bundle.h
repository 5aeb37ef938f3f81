// Stories and room items that are sold together, as defined in the content files.
#pragma once

#include "core/json/record.h"
#include "sample/records/id_ranges.h"

namespace Sample {

struct Bundle : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name");
    std::string caption = Needed("caption");
    std::string picture = Needed("picture");  // path on the server
    int discount = Optional("off");           // discount in points for readers who own none of its parts

    struct Part : Json::Record {
        int storyId = Optional("story");     // 0 if the part is a room item
        int roomItemId = Optional("thing");  // 0 if the part is a story
    };
    std::vector<Part> parts = Needed("parts");

    int ItemId() const { return IdRanges::kBundleItemOffset + id; }
};

}  // namespace Sample
