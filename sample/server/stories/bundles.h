// Stories and things for the reader's room that are sold together for less than each alone.
#pragma once

#include "sample/server/stories/offers.h"

namespace Sample {

struct Bundle : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name");
    std::string label = Optional("label");
    std::string caption = Needed("caption");
    std::string picture = Needed("picture");  // a file that the server hands out
    int off = Optional("off");                // points less, in a sale

    struct Part : Json::Record {
        int story = Optional("story");  // or
        int thing = Optional("thing");
        int point = Needed("point");  // its share of the price
    };
    std::vector<Part> parts = Needed("parts");

    int Point() const;  // of all
    // Without what the reader has already.
    int PointFor(const Request& request) const;
    int PriceFor(const Request& request) const;  // in the sale; never below 0
    int ItemId() const;                          // among what the server sells for points
};

std::vector<Bundle> Bundles(const Catalogue& catalogue);

}  // namespace Sample
