#include "sample/records/answers.h"

namespace Sample {

Json::Value Written(const PricedAnswers& answers) {
    Json::Array list;
    for (const PricedAnswer& each : answers)
        list.push_back({{"sheet", each.sheet},
                        {"answer", each.answer},
                        {"hearts", each.hearts},
                        {"label", each.label},
                        {"words", each.words},
                        {"line", each.line}});
    return list;
}

bool IsStill(const AnswerName& once, const PricedAnswer& answer, const PricedAnswers& answers) {
    std::set<AnswerName> names;  // the same answer may stand in several sheets
    for (const PricedAnswer& each : answers) names.insert(each.Name());
    if (names.contains(once)) return answer.Name() == once;
    const auto leading = std::ranges::count(names, once.label, &AnswerName::label);
    if (leading > 0) return leading == 1 && answer.label == once.label;
    return answer.words == once.words && std::ranges::count(names, once.words, &AnswerName::words) == 1;
}

}  // namespace Sample
