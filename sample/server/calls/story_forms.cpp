// Novels, chats and comics: what the app needs to know to show them in portrait.

#include "core/net/crypt.h"
#include "platform/files/files.h"
#include "sample/records/id_ranges.h"
#include "sample/server/stories/reading.h"

namespace {

using namespace Sample;

constexpr int kNovelMode = 2;

const ReplyAddition types(CairnConfig::API_GET_MASTER_CHECK, [](Request& request) -> Json::Object {
    Json::Object comics;
    Json::Array novels;
    for (const Title& title : request.catalogue.Titles()) {
        for (const Story& story : title.stories) {
            if (story.form == "novel")
                novels.push_back(Json::Object{{"nid", story.id}, {"ngsid", story.id}, {"sgsid", story.id}});
            if (story.form == "comic")
                comics[std::to_string(story.id)] = Json::Object{{"dlgrid", IdRanges::kComicsGroupId}};
        }
    }
    return {{"common_master_data", Json::Object{{"m_gstory", comics}, {"m_novel", novels}}}};
});

// The call has the id of a scenario, of a chapter, or only of the story.
const Story* RequestedStory(Request& request) {
    auto place = request.catalogue.FindScenario(request.Number("scenario_id"));
    if (!place) place = request.catalogue.FindChapter(request.Number("chapter_id"));
    if (!place) place = request.catalogue.FindStory(request.Number("gstory_id"));
    return place ? place->story : nullptr;
}

constexpr int kDial = 1;    // the "score_display_type" that shows the score as a circle
constexpr int kBranch = 9;  // the score at which the story branches

// Chats show the character's affection between chapters.
const ReplyAddition love(CairnConfig::API_GET_SCRIPT, [](Request& request) -> Json::Object {
    const Story* story = RequestedStory(request);
    return story && story->form == "chat" ? Json::Object{{"score_display_type", kDial}} : Json::Object();
});
const ReplyAddition score(CairnConfig::API_STORY_END, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindScenario(request.Number("scenario_id"));
    if (!place || place->story->form != "chat" || !place->NextChapter()) return {};
    return {{"score", 7}, {"branch_score", kBranch}};
});

Json::Object Mode(Request& request) {
    const Story* story = RequestedStory(request);
    return story && story->form == "novel" ? Json::Object{{"play_mode", kNovelMode}} : Json::Object();
}
const ReplyAddition scriptMode(CairnConfig::API_GET_SCRIPT, Mode);
const ReplyAddition startMode(CairnConfig::API_STORY_START, Mode);

// The story's page also needs to know that a novel is shown in portrait.
const ReplyAddition detailMode(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindStory(request.Number("gstory_id"));
    if (!place || place->story->form != "novel") return {};
    return {{"gstory_info", Json::Object{{"play_mode", kNovelMode}}}};
});

// Lists the files in the folder `root` of "dlc", or only those in its subfolder `folder`. The app stores them
// without `root` in their path.
void AddPackage(const Request& request, int group, const std::string& root, const std::string& folder,
                Json::Array& files) {
    const std::filesystem::path from = request.contentFolder / "dlc" / root;
    std::error_code none;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(from / folder, none)) {
        if (!entry.is_regular_file()) continue;
        files.push_back(Json::Object{{"file_path", entry.path().lexically_relative(from).string()},
                                     {"file_dir", root},
                                     {"hash", Crypt::CalcMD5(Files::Read(entry.path()).value_or(""))},
                                     {"download_group", group}});
    }
}

// The app finds the sounds and films of a story's first chapter in its script. Those of later chapters must
// be in the title's package.
const ReplyAddition packages(
    Tacet::TcAppConfig::TACET_DOWNLOAD_API_URL, [](Request& request) -> Json::Object {
        const Json::Value* groups = request.fields.if_contains("download_group_list");
        Json::Array files;
        for (const Json::Value& wanted : groups && groups->is_array() ? groups->get_array() : Json::Array()) {
            const int group = Json::To<int>(wanted);
            if (group == IdRanges::kComicsGroupId)
                AddPackage(request, group, "pages/", "", files);
            else
                AddPackage(request, group, "common/1.0.0/", std::to_string(group), files);
        }
        if (files.empty()) return {};
        return {{"dlc_list", files}};
    });

}  // namespace
