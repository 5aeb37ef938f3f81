// The answers of a chapter that cost hearts, as the packer notes them for the server.
#pragma once

#include "core/json/record.h"

namespace Sample {

// What an answer is known by, whatever an author changes around it.
struct AnswerName {
    std::string label;  // it leads there
    std::string words;
    auto operator<=>(const AnswerName&) const = default;
};

struct PricedAnswer : Json::Record {
    int sheet = Needed("sheet");
    int answer = Needed("answer");  // from 1
    int hearts = Needed("hearts");
    std::string label = Optional("label"), words = Optional("words");
    // Of the screenplay, before answers had names: who paid then has paid for a line.
    int line = Optional("line");

    AnswerName Name() const { return {label, words}; }
};
using PricedAnswers = std::vector<PricedAnswer>;
Json::Value Written(const PricedAnswers& answers);

// Whether an answer is the one that once had a name. The label says so; the words only where two answers lead
// to the same one, or where the label is gone.
bool IsStill(const AnswerName& once, const PricedAnswer& answer, const PricedAnswers& answers);

}  // namespace Sample
