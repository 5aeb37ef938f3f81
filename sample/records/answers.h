// The answers of a chapter that cost hearts, as the packer notes them for the server.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct PricedAnswer : Json::Record {
    int sheet = Needed("sheet");
    int answer = Needed("answer");  // from 1
    int hearts = Needed("hearts");
    std::string label = Needed("label");  // leads there, and is what the answer is known by in its chapter
};
using PricedAnswers = std::vector<PricedAnswer>;
Json::Value ToJson(const PricedAnswers& answers);

// By their labels, each once: the same answer may stand in several sheets.
std::map<std::string, int> PricesOf(const PricedAnswers& answers);

}  // namespace Sample
