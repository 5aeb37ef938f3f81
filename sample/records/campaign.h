// Campaigns, as the content files tell of them.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct Campaign : Json::Record {
    int id = Needed("id"), title = Needed("title");
    std::string name = Needed("name");
    int began = Needed("began");        // days before the reader's first one
    int days = Needed("days");          // from that until its end
    int chapters = Needed("chapters");  // that have to be read
};

}  // namespace Sample
