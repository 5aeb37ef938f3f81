// Special endings: for those who have paid enough hearts for their answers, or who buy them.
#pragma once

#include "sample/server/readers/belongings.h"

namespace Sample {

struct Ending : Json::Record {
    int chapter = Needed("chapter");
    int point = Needed("point");

    int ItemId() const;
};

// Those of a story that the reader could still buy.
std::vector<Ending> EndingsFor(Request& request, const Place& story);

// Also true of a chapter that is no special ending.
bool HasEarned(const Request& request, const Place& chapter);

}  // namespace Sample
