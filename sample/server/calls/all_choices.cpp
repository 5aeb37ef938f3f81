// Sells all paid answers of a story together. The offer starts when the reader has finished the story before
// it, and ends when they have read a chapter with paid answers. Only the answers that they choose count for
// the special ending.

#include "sample/server/stories/paid_answers.h"
#include "sample/server/stories/reading.h"

namespace {

using namespace Sample;

struct Bundle {
    int story = 0, firstScenario = 0;  // firstScenario: the first chapter with paid answers
    // The price of the answers that aren't paid for yet. FindBundle never returns a bundle with 0
    // here.
    int hearts = 0;
};

// Finishing the story `from` opens the offer for `story`.
struct Way : Json::Record {
    int from = Needed("from"), story = Needed("story");
};

std::optional<StoryPosition> FindStory(const Request& request) {
    // This setting names the story directly and skips the checks of progress below.
    if (const Json::Value* wanted = request.settings.if_contains("all_choices"))
        return request.catalogue.FindStory(wanted->to_number<int>());
    const std::vector<int> begun = StartedStories(request.user);
    for (const Way& way : request.catalogue.Read<std::vector<Way>>("all_choices")) {
        const auto from = request.catalogue.FindStory(way.from);
        // `way.story` counts too, so that the offer stays when the reader starts that story. If
        // the last entry is any other story, this way is passed over.
        const bool isOnWay = !begun.empty() && (begun.back() == way.from || begun.back() == way.story);
        if (from && isOnWay && IsFinished(request, *from)) return request.catalogue.FindStory(way.story);
    }
    return std::nullopt;
}

std::optional<Bundle> FindBundle(const Request& request) {
    const auto place = FindStory(request);
    if (!place || HasBoughtAllAnswers(request, *place->story)) return std::nullopt;
    Bundle bundle{place->story->id};
    // Say the first chapter has no paid answers, and the second has two, for 3 and 5 hearts, with
    // the first of them already paid for. Then `firstScenario` is the second chapter, and `hearts`
    // is 5.
    for (const Chapter& chapter : place->story->chapters) {
        const auto prices = HeartsByLabel(AnswersOf(request, chapter));
        if (bundle.firstScenario == 0 && !prices.empty()) bundle.firstScenario = chapter.scenarioId;
        // Chapters before the first one with paid answers may be read. A read chapter from there
        // on ends the offer.
        if (bundle.firstScenario != 0 && IsMarked(request.user, kRead, chapter.scenarioId))
            return std::nullopt;
        for (const auto& [label, hearts] : prices)
            if (!HasPaidForAnswer(request, chapter, label)) bundle.hearts += hearts;
    }
    return bundle.hearts > 0 ? std::optional(bundle) : std::nullopt;
}

const ReplyAddition offer([](Request& request) -> Json::Object {
    const auto bundle = FindBundle(request);
    if (!bundle) return {};
    return {{"common_user_data",
             {{"exchange_all_choice_info",
               {{"m_gstory_id", bundle->story},
                {"chapter_min_scenario_id", bundle->firstScenario},
                {"is_exchange_all_choice_flag", 1},
                {"all_choice_heart_number", bundle->hearts}}}}}};
});

const CallHandler exchange(CairnConfig::API_POST_EXCHANGE_ALL_CHOICE, [](Request& request) -> Json::Object {
    const int story = request.Number("m_gstory_id"), hearts = request.Number("all_choice_heart_number");
    // Works out the offer again. The app's story and price must both match it, so that an outdated
    // price isn't charged.
    const auto bundle = FindBundle(request);
    if (!bundle || bundle->story != story || bundle->hearts != hearts)
        return request.Fail(kNoSuchStory, "この内容では交換できません。");
    if (!Pay(request, Currency::Heart, hearts, "すべての選択肢"))
        return request.Fail(kNoSuchStory, "ハートが足りません。");
    // This comes after the payment, so that a reader with too few hearts doesn't get the answers.
    StatePart(request.user, kAllAnswers)[std::to_string(story)] = 1;
    return {};
});

}  // namespace
