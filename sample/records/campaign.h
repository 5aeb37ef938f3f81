// A campaign, which rewards reading, as defined in the content files.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct Campaign : Json::Record {
    int id = Needed("id"), title = Needed("title");
    std::string name = Needed("name");
    int began = Needed("began");        // days before the reader's first day
    int days = Needed("days");          // from the reader's first day to the campaign's last day
    int chapters = Needed("chapters");  // to be read for the reward
};

}  // namespace Sample
