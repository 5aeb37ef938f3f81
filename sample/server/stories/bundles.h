// Stories and things for the reader's room that are sold together for less than each alone.
#pragma once

#include "sample/server/stories/offers.h"

namespace Sample {

struct Bundle : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name");
    std::string caption = Needed("caption");
    std::string picture = Needed("picture");  // a file that the server hands out
    int off = Optional("off");                // points less for who has nothing of it yet

    struct Part : Json::Record {
        int story = Optional("story");  // or
        int thing = Optional("thing");
    };
    std::vector<Part> parts = Needed("parts");

    int Point(const Request& request) const;  // what its parts cost alone
    // Without what the reader has already.
    int PointFor(const Request& request) const;
    int PriceFor(const Request& request) const;       // of the bundle
    std::string Label(const Request& request) const;  // says what that saves; empty where it saves nothing
    int ItemId() const;                               // among what the server sells for points
};

std::vector<Bundle> Bundles(const Catalogue& catalogue);

}  // namespace Sample
