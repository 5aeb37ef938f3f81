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
    // Of the screenplay. Before answers had names, readers paid for a line.
    int line = Optional("line");

    AnswerName Name() const { return {label, words}; }
};
using PricedAnswers = std::vector<PricedAnswer>;
Json::Value Written(const PricedAnswers& answers);

// Which answer of an earlier text each one is, by its name of now. Whatever an author changes at once, as
// many that are alike as before are the same ones, in their order.
std::map<AnswerName, PricedAnswer> FormerOf(const PricedAnswers& answers, const PricedAnswers& before);

}  // namespace Sample
