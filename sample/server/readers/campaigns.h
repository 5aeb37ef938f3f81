// Campaigns: who reads enough chapters of a title gets an item of it.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample {

struct Campaign : Json::Record {
    int id = Needed("id"), title = Needed("title");
    std::string name = Needed("name");
    int began = Needed("began");        // days before the reader's first one
    int days = Needed("days");          // from that until its end
    int chapters = Needed("chapters");  // that have to be read

    std::string StartFor(const Request& request) const;
    std::string EndFor(const Request& request) const;
    bool IsRunning(const Request& request) const;
};
const std::vector<Campaign>& Campaigns(const Request& request);

// When the reader got the item; empty while they haven't. Chapters from before the campaign count from its
// start on, later ones only until its end.
std::string DateOfItem(const Request& request, const Campaign& campaign);
int ChaptersLeft(const Request& request, const Campaign& campaign);  // 0: the item is theirs

// Part of the state, of what goes by post: item -> date, number of the address, texts.
inline constexpr char kMailed[] = "mailed";

}  // namespace Sample
