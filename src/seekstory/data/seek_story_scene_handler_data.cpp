/*
 * Keeps what a server reply says about a chapter's search games, lists the archives they need and
 * finds the game for a script. ApplyGetScriptApiResponse fills the two fields that the other
 * methods read, so it has to run before them.
 */
#include "seekstory/data/seek_story_scene_handler_data.h"

#include "core/json/lenient_reader.h"

void SeekStorySceneHandlerData::ApplyGetScriptApiResponse(const Json::Object& reply) {
    if (const Json::Value* evidence = reply.if_contains("seek_evidence_data"))
        evidenceData = Json::RepairedRecord<MChapterSeekEvidence>(*evidence);
    const Json::Value* games = reply.if_contains("seek_play_data_list");
    if (!games || !games->is_array()) return;
    for (const Json::Value& each : games->get_array())
        if (auto game = Json::RepairedRecord<MScenarioSeekPlay>(each))
            playDataList.push_back(std::move(*game));
}

std::vector<std::string> SeekStorySceneHandlerData::GetRequiredArchiveNames() const {
    std::vector<std::string> names;
    const auto add = [&names](const std::string& name) {
        // The evidence and several games can share an archive, so a name that is already in the
        // list is skipped, as is an empty one.
        if (!name.empty() && std::ranges::count(names, name) == 0) names.push_back(name);
    };
    if (evidenceData) add(evidenceData->resource_archive_name);
    for (const MScenarioSeekPlay& game : playDataList) add(game.resource_archive_name);
    return names;
}

const SeekStorySceneHandlerData::MScenarioSeekPlay* SeekStorySceneHandlerData::Find(
    const std::string& scriptId, SeekStorySceneHandler::SeekPlayTiming timing) const {
    const auto script = Json::To<std::int64_t>(Json::Value(scriptId));
    const auto game = std::ranges::find_if(playDataList, [&](const MScenarioSeekPlay& each) {
        return each.script_id == script && each.Timing() == timing;
    });
    // An id that converts to 0 gives null, so it can't match a record whose script_id is 0.
    return script == 0 || game == playDataList.end() ? nullptr : &*game;
}
