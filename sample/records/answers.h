// The answers of a chapter that cost hearts. The packer writes these records, and the server reads them.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct PricedAnswer : Json::Record {
    int sheet = Needed("sheet");
    int answer = Needed("answer");  // counted from 1
    int hearts = Needed("hearts");
    // the label in the script to which it leads; its id within the chapter
    std::string label = Needed("label");
};
using PricedAnswers = std::vector<PricedAnswer>;
Json::Value ToJson(const PricedAnswers& answers);

// Hearts by label. An answer that is in several sheets counts once.
std::map<std::string, int> PricesOf(const PricedAnswers& answers);

}  // namespace Sample
