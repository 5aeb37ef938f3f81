#include "sample/server/readers/paid_answers.h"

#include "sample/server/readers/belongings.h"

namespace {

using namespace Sample;

// Payments have been noted in two ways. The older one is only read, so that nobody pays again.
constexpr char kLines[] = "paid_answers";     // scenario and line -> 1, before answers had names
constexpr char kChosen[] = "chosen_answers";  // scenario -> the answers' names
constexpr char kTold[] = "told_answers";      // scenario -> all that it had when the reader last began it

struct Name : Json::Record {
    std::string label = Needed("label"), words = Needed("words");
};

PricedAnswers ChosenIn(const Request& request, const Chapter& chapter) {
    PricedAnswers answers;
    const Json::Value* chosen = PartOf(request.user, kChosen).if_contains(std::to_string(chapter.scenario));
    if (!chosen) return answers;
    for (const Name& name : Json::To<std::vector<Name>>(*chosen)) {
        PricedAnswer& answer = answers.emplace_back();
        answer.label = name.label;
        answer.words = name.words;
    }
    return answers;
}

std::optional<PricedAnswers> ToldIn(const Request& request, const Chapter& chapter) {
    const Json::Value* told = PartOf(request.user, kTold).if_contains(std::to_string(chapter.scenario));
    if (!told) return std::nullopt;
    return Json::To<PricedAnswers>(*told);
}

}  // namespace

namespace Sample {

bool HasChosen(const Request& request, const Chapter& chapter, const PricedAnswer& answer) {
    return PartOf(request.user, kLines).contains(fmt::format("{}:{}", chapter.scenario, answer.line)) ||
           std::ranges::count(ChosenIn(request, chapter), answer.Name(), &PricedAnswer::Name) > 0;
}

void NoteChosen(Request& request, const Chapter& chapter, const PricedAnswer& answer) {
    Json::Value& chosen = Part(request.user, kChosen)[std::to_string(chapter.scenario)];
    if (!chosen.is_array()) chosen = Json::Array();
    const Json::Value name{{"label", answer.label}, {"words", answer.words}};
    if (std::ranges::count(chosen.get_array(), name) == 0) chosen.get_array().push_back(name);
}

void NoteTold(Request& request, const Place& place, const PricedAnswers& answers) {
    const Chapter& chapter = place.GetChapter();
    const auto told = ToldIn(request, chapter);
    for (const auto& [name, once] : FormerOf(answers, told ? *told : ChosenIn(request, chapter))) {
        if (!HasChosen(request, chapter, once)) continue;
        const PricedAnswer& answer = *std::ranges::find(answers, name, &PricedAnswer::Name);
        NoteChosen(request, chapter, answer);
        // A payment at an earlier, lower price counts towards the special ending like one at today's.
        if (told) AddLove(request, *place.story, std::max(0, answer.hearts - once.hearts));
    }
    for (const PricedAnswer& answer : answers)
        if (HasChosen(request, chapter, answer)) NoteChosen(request, chapter, answer);
    Part(request.user, kTold)[std::to_string(chapter.scenario)] = Written(answers);
}

PricedAnswers ToldAnswers(const Request& request, const Chapter& chapter) {
    return ToldIn(request, chapter).value_or(AnswersOf(request, chapter));
}

}  // namespace Sample
