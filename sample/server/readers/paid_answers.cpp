#include "sample/server/readers/paid_answers.h"

#include "sample/server/readers/belongings.h"

namespace {

constexpr char kChosen[] = "chosen_answers";  // scenario -> the answers' names
constexpr char kLines[] = "paid_answers";     // scenario and line -> 1, of who paid before answers had names
constexpr char kTold[] = "told_answers";      // scenario -> those of the chapter that the reader is in

struct Name : Json::Record {
    std::string label = Needed("label"), words = Needed("words");
};

}  // namespace

namespace Sample {

bool HasChosen(const Request& request, const Chapter& chapter, const PricedAnswer& answer,
               const PricedAnswers& answers) {
    if (PartOf(request.user, kLines).contains(fmt::format("{}:{}", chapter.scenario, answer.line)))
        return true;
    const Json::Value* chosen = PartOf(request.user, kChosen).if_contains(std::to_string(chapter.scenario));
    const auto names = chosen ? Json::To<std::vector<Name>>(*chosen) : std::vector<Name>();
    return std::ranges::any_of(names, [&](const Name& name) {
        return IsStill({name.label, name.words}, answer, answers);
    });
}

void NoteChosen(Request& request, const Chapter& chapter, const PricedAnswer& answer) {
    Json::Value& chosen = Part(request.user, kChosen)[std::to_string(chapter.scenario)];
    if (!chosen.is_array()) chosen = Json::Array();
    const Json::Value name{{"label", answer.label}, {"words", answer.words}};
    if (std::ranges::count(chosen.get_array(), name) == 0) chosen.get_array().push_back(name);
}

void NoteTold(Request& request, const Chapter& chapter, const PricedAnswers& answers) {
    for (const PricedAnswer& answer : answers)
        if (HasChosen(request, chapter, answer, answers)) NoteChosen(request, chapter, answer);
    request.user.state[kTold] = Json::Object{{std::to_string(chapter.scenario), Written(answers)}};
}

PricedAnswers ToldAnswers(const Request& request, const Chapter& chapter) {
    const Json::Value* told = PartOf(request.user, kTold).if_contains(std::to_string(chapter.scenario));
    return told ? Json::To<PricedAnswers>(*told) : AnswersOf(request, chapter);
}

}  // namespace Sample
