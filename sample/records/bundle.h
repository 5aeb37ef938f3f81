// What is sold together, as the content files tell of it.
#pragma once

#include "core/json/record.h"
#include "sample/records/id_ranges.h"

namespace Sample {

struct Bundle : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name");
    std::string caption = Needed("caption");
    std::string picture = Needed("picture");  // a file that the server hands out
    int off = Optional("off");                // points less for readers who have nothing of it yet

    struct Part : Json::Record {
        int story = Optional("story");  // or
        int thing = Optional("thing");
    };
    std::vector<Part> parts = Needed("parts");

    int ItemId() const { return IdRanges::kBundleItems + id; }
};

}  // namespace Sample
