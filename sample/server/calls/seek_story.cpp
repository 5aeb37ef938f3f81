// When the app requests a chapter's script, tells it which games the story's chapters have.

#include "platform/files/files.h"
#include "sample/server/stories/scripts.h"

namespace {

using namespace Sample;

// The packer writes these records.
struct Game : Json::Record {
    // Links the game to chapters: it belongs to each chapter of the story whose scriptId is equal.
    std::int64_t script = Needed("script");
    std::string archive = Needed("archive");
    bool isAfter = Needed("isAfter");
    std::string music = Needed("music");
};

constexpr int kSocialNetwork = 1;  // the only "seek_type": the reader searches a social network

// One archive serves as the resource and as both data files, so the same name goes into three
// fields.
Json::Object RecordOf(const Request& request, const Game& game, const StoryPosition& chapter) {
    return {{"m_scenario_id", chapter.GetChapter().scenarioId},
            {"script_id", Scripts::NumberOf(request, chapter)},
            {"seek_type", kSocialNetwork},
            {"play_timing", game.isAfter ? 1 : 0},
            {"resource_archive_name", game.archive},
            {"data_file_name_1", game.archive},
            {"data_file_name_2", game.archive},
            {"bgm_file_name", game.music}};
}

const ReplyAddition games(CairnConfig::API_GET_SCRIPT, [](Request& request) -> Json::Object {
    // A scenario number of 0 means that the app names the story instead. Either way the whole
    // story is looked up, not only the requested chapter.
    const int scenario = request.Number("scenario_id");
    const auto place = scenario != 0 ? request.catalogue.FindScenario(scenario)
                                     : request.catalogue.FindStory(request.Number("gstory_id"));
    // The games are in one file per story, named by its id. If the story is unknown or has no such
    // file, the reply gets no addition.
    const auto notes =
        place ? Files::Read(request.contentFolder / fmt::format("seek/{}.json", place->story->id))
              : std::nullopt;
    const Json::Tree known = notes ? Json::Parse(*notes) : nullptr;
    if (!known) return {};
    Json::Array records;
    const auto games = Json::To<std::vector<Game>>(*known);
    // A game gives one record for each chapter with its script, so two chapters that share a
    // script get a record each.
    for (const Game& game : games) {
        for (const StoryPosition& chapter : place->Chapters())
            if (chapter.GetChapter().scriptId == game.script)
                records.emplace_back(RecordOf(request, game, chapter));
    }
    // The evidence comes from the archive of the first game in the file, which relies on the file
    // listing at least one.
    return {{"seek_play_data_list", records},
            {"seek_evidence_data",
             {{"resource_archive_name", games.front().archive}, {"data_file_name", games.front().archive}}}};
});

}  // namespace
