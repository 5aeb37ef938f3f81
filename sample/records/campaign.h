// A campaign, which rewards reading, as defined in the content files.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct Campaign : Json::Record {
    int id = Needed("id"), title = Needed("title");  // title: id of the title whose chapters count
    std::string name = Needed("name");
    int began = Needed("began");        // how many days before the reader's first day it began
    int days = Needed("days");          // from the reader's first day to the campaign's last day
    int chapters = Needed("chapters");  // number of chapters to read for the reward
};

}  // namespace Sample
