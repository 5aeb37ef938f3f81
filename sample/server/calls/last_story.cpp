// The home offers to go on with the chapter that was begun last.

#include "sample/server/belongings.h"

namespace {

using namespace Sample;

const Addition begun(CairnConfig::API_STORY_START, [](Request& request) -> Json::Object {
    Part(request.user, "last_story")["scenario"] = request.Number("scenario_id");
    return {};
});

Json::Object LastStory(Request& request) {
    const Json::Value* scenario = Part(request.user, "last_story").if_contains("scenario");
    const auto place = scenario ? request.catalogue.FindScenario(Json::To<int>(*scenario)) : std::nullopt;
    if (!place) return {};
    const Json::Object last{{"m_gstory_id", place->story->id},
                            {"m_scenario_id", place->GetChapter().scenario},
                            {"story_name", place->story->name}};
    return {{"common_user_data", {{"continue_story_data", last}}}};
}
const Addition older(CairnConfig::API_GET_HOME, LastStory);
const Addition renewed(CairnConfig::API_GET_HOME_RENWEAL, LastStory);

}  // namespace
