// A chapter's answers that cost hearts. The packer writes these records, and the server reads them.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct PricedAnswer : Json::Record {
    int sheetNumber = Needed("sheet");    // the part of the script with the question, from 1
    int answerNumber = Needed("answer");  // number of the answer to that question, from 1
    int hearts = Needed("hearts");
    // The label in the script to which the answer leads. It identifies the answer within the chapter.
    std::string label = Needed("label");
};
using PricedAnswers = std::vector<PricedAnswer>;
Json::Value ToJson(const PricedAnswers& answers);

// Returns each answer's price in hearts, by its label. Answers with the same label are the same answer, even
// if several questions offer it.
std::map<std::string, int> HeartsByLabel(const PricedAnswers& answers);

}  // namespace Sample
