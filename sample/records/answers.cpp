#include "sample/records/answers.h"

namespace Sample {
namespace {

// What an author may have kept of an answer.
struct Traits {
    bool label = false, words = false, hearts = false;

    using Value = std::tuple<std::string, std::string, int>;
    Value Of(const PricedAnswer& answer) const {
        return {label ? answer.label : "", words ? answer.words : "", hearts ? answer.hearts : 0};
    }
};

constexpr Traits kSurestFirst[] = {{.label = true, .words = true},
                                   {.label = true, .hearts = true},
                                   {.label = true},
                                   {.words = true, .hearts = true},
                                   {.words = true},
                                   {.hearts = true},
                                   {}};

// The same answer may stand in several sheets.
PricedAnswers EachOnce(const PricedAnswers& answers) {
    PricedAnswers all;
    for (const PricedAnswer& each : answers)
        if (std::ranges::count(all, each.Name(), &PricedAnswer::Name) == 0) all.push_back(each);
    return all;
}

}  // namespace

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

std::map<AnswerName, PricedAnswer> FormerOf(const PricedAnswers& answers, const PricedAnswers& before) {
    PricedAnswers left = EachOnce(answers), leftBefore = EachOnce(before);
    std::map<AnswerName, PricedAnswer> former;
    for (const Traits& kept : kSurestFirst) {
        std::map<Traits::Value, std::pair<PricedAnswers, PricedAnswers>> alike;
        for (const PricedAnswer& each : left) alike[kept.Of(each)].first.push_back(each);
        for (const PricedAnswer& each : leftBefore) alike[kept.Of(each)].second.push_back(each);
        const auto isFound = [&](const PricedAnswer& answer) {
            const auto& [now, once] = alike.at(kept.Of(answer));
            return now.size() == once.size();
        };
        for (const auto& [value, both] : alike) {
            const auto& [now, once] = both;
            if (now.size() != once.size()) continue;
            for (std::size_t i = 0; i < now.size(); ++i) former.emplace(now[i].Name(), once[i]);
        }
        std::erase_if(left, isFound);
        std::erase_if(leftBefore, isFound);
    }
    return former;
}

}  // namespace Sample
