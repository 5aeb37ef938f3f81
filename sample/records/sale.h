// The story that is cheaper for new readers, as defined in the content files.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct Sale : Json::Record {
    int story = Needed("story");
    int days = Needed("days");    // from the reader's first day to the end of the sale
    int hours = Needed("hours");  // the same from the reader's first call, if the setting "sale" is 1
    // of the home screen's button; the app adds the time that is left
    std::string picture = Needed("picture");
    std::string olderPicture = Needed("older_picture");  // for the older home screen, which shows no time
};

}  // namespace Sample
