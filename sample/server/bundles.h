// Stories that are sold together for less than each alone.
#pragma once

#include "sample/server/offers.h"

namespace Sample {

struct Bundle : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name");
    std::string label = Optional("label");
    std::string caption = Needed("caption");
    std::string picture = Needed("picture");  // a file that the server hands out
    int off = Optional("off");                // points less, in a sale

    struct Part : Json::Record {
        int story = Needed("story");
        int point = Needed("point");  // its share of the price
    };
    std::vector<Part> stories = Needed("stories");

    // Without what the reader has already.
    int PointFor(const User& user) const;
    int PriceFor(const User& user) const;  // in the sale; never below 0
    int ItemId() const;                    // among what the server sells for points
};

std::vector<Bundle> Bundles(const Catalogue& catalogue);

}  // namespace Sample
