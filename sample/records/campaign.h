// A campaign, which rewards reading, as defined in the content files.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct Campaign : Json::Record {
    int id = Needed("id"), titleId = Needed("title");  // titleId: the title whose chapters count
    std::string name = Needed("name");
    int daysBeforeFirstDay = Needed("began");  // from the campaign's start to the reader's first day
    int daysUntilEnd = Needed("days");         // counted from the reader's first day
    int chapterCount = Needed("chapters");     // chapters to read for the reward
};

}  // namespace Sample
