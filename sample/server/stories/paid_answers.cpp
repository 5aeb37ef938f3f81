#include "sample/server/stories/paid_answers.h"

namespace {

using namespace Sample;

constexpr char kChosen[] = "chosen_answers";  // scenario -> label -> 1
constexpr char kTold[] = "told_answers";      // scenario -> its paid answers when the reader last started it

std::optional<PricedAnswers> FindShown(const Request& request, const Chapter& chapter) {
    const Json::Value* told = StatePart(request.user, kTold).if_contains(std::to_string(chapter.scenarioId));
    if (!told) return std::nullopt;
    return Json::To<PricedAnswers>(*told);
}

}  // namespace

namespace Sample {

bool HasPaidForAnswer(const Request& request, const Chapter& chapter, const std::string& label) {
    const Json::Value* chosen =
        StatePart(request.user, kChosen).if_contains(std::to_string(chapter.scenarioId));
    return chosen && chosen->get_object().contains(label);
}

void SavePaidAnswer(Request& request, const Chapter& chapter, const std::string& label) {
    Json::Value& chosen = StatePart(request.user, kChosen)[std::to_string(chapter.scenarioId)];
    if (!chosen.is_object()) chosen = Json::Object();
    chosen.get_object()[label] = 1;
}

void SaveShownAnswers(Request& request, const StoryPosition& place, const PricedAnswers& answers) {
    const Chapter& chapter = place.GetChapter();
    const auto before = HeartsByLabel(FindShown(request, chapter).value_or(answers));
    // Paid answers add their price to the affection that special endings need. If a price has risen, readers
    // who paid the old one get the difference. Otherwise they couldn't reach the ending.
    for (const auto& [label, hearts] : HeartsByLabel(answers))
        if (const auto once = before.find(label);
            once != before.end() && HasPaidForAnswer(request, chapter, label))
            AddLove(request, *place.story, hearts - once->second);
    StatePart(request.user, kTold)[std::to_string(chapter.scenarioId)] = ToJson(answers);
}

PricedAnswers ShownAnswers(const Request& request, const Chapter& chapter) {
    return FindShown(request, chapter).value_or(AnswersOf(request, chapter));
}

}  // namespace Sample
