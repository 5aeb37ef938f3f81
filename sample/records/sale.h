// The story that is cheaper for new readers, as defined in the content files.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct Sale : Json::Record {
    int storyId = Needed("story");
    int daysUntilEnd = Needed("days");  // counted from the reader's first day
    // Counted from the full hour before the reader's first call. Used instead of `daysUntilEnd` if the
    // setting "sale" is 1.
    int hoursUntilEnd = Needed("hours");
    // The sale's button on the home screen. The app adds the time that is left.
    std::string buttonPicture = Needed("picture");
    std::string olderHomePicture = Needed("older_picture");  // for the older home screen, which shows no time
};

}  // namespace Sample
