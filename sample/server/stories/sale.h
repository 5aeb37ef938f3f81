// The story that costs less for a new reader's first days. On the last one the app counts down.
#pragma once

#include "sample/server/call.h"

namespace Sample {

struct Sale : Json::Record {
    int story = Needed("story");
    int days = Needed("days");                // from the reader's first one
    int hours = Needed("hours");              // ... or from their first call, where the setting "sale" is 1
    std::string picture = Needed("picture");  // of the button at home

    DateTime EndFor(const Request& request) const;
};
Sale SaleOf(const Request& request);

}  // namespace Sample
