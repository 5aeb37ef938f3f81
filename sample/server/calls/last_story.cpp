// The home screen offers to continue the story that the reader started last and hasn't finished.

#include "sample/server/stories/offers.h"
#include "sample/server/stories/reading.h"

namespace {

using namespace Sample;

const ReplyAddition begun(CairnConfig::API_STORY_START, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindScenario(request.Number("scenario_id"));
    if (place) SaveStartedStory(request.user, place->story->id);
    return {};
});

const HomeReplyAddition lastStory([](Request& request) -> Json::Object {
    // Sent even if the reader has no story to continue, so that the app forgets the previous one.
    Json::Object last{{"m_gstory_id", 0}, {"m_scenario_id", 0}, {"story_name", ""}};
    const std::vector<int> begun = StartedStories(request.user);
    for (auto id = begun.rbegin(); id != begun.rend(); ++id) {
        const auto story = request.catalogue.FindStory(*id);
        if (!story || IsFinished(request, *story)) continue;
        const StoryPosition next = Bookmark(request, *story);
        if (AccessTo(request, next) == Access::Locked) continue;
        last = {{"m_gstory_id", next.story->id},
                {"m_scenario_id", next.GetChapter().scenarioId},
                {"story_name", next.story->name}};
        break;
    }
    return {{"common_user_data", {{"continue_story_data", std::move(last)}}}};
});

}  // namespace
