/*
 * Turns a chapter's priced answers into JSON records and into a table of prices.
 */
#include "sample/records/answers.h"

namespace Sample {

// The keys must stay those that PricedAnswer reads.
Json::Value ToJson(const PricedAnswers& answers) {
    Json::Array list;
    for (const PricedAnswer& each : answers)
        list.push_back({{"sheet", each.sheetNumber},
                        {"answer", each.answerNumber},
                        {"hearts", each.hearts},
                        {"label", each.label}});
    return list;
}

std::map<std::string, int> HeartsByLabel(const PricedAnswers& answers) {
    std::map<std::string, int> prices;
    // If a label occurs twice, the later price replaces the earlier one.
    for (const PricedAnswer& each : answers) prices[each.label] = each.hearts;
    return prices;
}

}  // namespace Sample
