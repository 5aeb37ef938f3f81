// The story that costs less for a while, as the content files tell of it.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct Sale : Json::Record {
    int story = Needed("story");
    int days = Needed("days");                // from the reader's first one
    int hours = Needed("hours");              // ... or from their first call, where the setting "sale" is 1
    std::string picture = Needed("picture");  // of the button at home, where the app writes the end on it
    std::string olderPicture = Needed("older_picture");  // ... and where it doesn't
};

}  // namespace Sample
