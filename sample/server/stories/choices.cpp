/*
 * Reads the prices of a chapter's paid answers from its file in the content folder, and keeps in
 * the user's state how many hearts a reader has spent on each story.
 */
#include "sample/server/stories/choices.h"

#include "platform/files/files.h"
#include "sample/server/stories/reading.h"

namespace Sample {

PricedAnswers AnswersOf(const Request& request, const Chapter& chapter) {
    const auto text = Files::Read(request.contentFolder / fmt::format("hearts/{}.json", chapter.scriptId));
    const Json::Tree answers = text ? Json::Parse(*text) : nullptr;
    // A missing file counts as a chapter without paid answers.
    return answers ? Json::To<PricedAnswers>(*answers) : PricedAnswers();
}

bool HasBoughtAllAnswers(const Request& request, const Story& story) {
    return IsMarked(request.user, kAllAnswers, story.id);
}

int LoveOf(const Request& request, const Story& story) {
    const Json::Value* love = StatePart(request.user, kLove).if_contains(std::to_string(story.id));
    return love ? love->to_number<int>() : 0;
}

void AddLove(Request& request, const Story& story, int hearts) {
    // LoveOf runs before the brackets create an entry, because an assignment evaluates its right
    // side first. Otherwise the first call would find a null there instead of no entry.
    if (hearts > 0)
        StatePart(request.user, kLove)[std::to_string(story.id)] = LoveOf(request, story) + hearts;
}

}  // namespace Sample
