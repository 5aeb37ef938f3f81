// Stories that aren't visual novels: what the app needs to know to read them upright.

#include "core/net/crypt.h"
#include "platform/files/files.h"
#include "sample/records/id_ranges.h"
#include "sample/server/stories/reading.h"

namespace {

using namespace Sample;

constexpr int kNovelMode = 2;

const Addition types(CairnConfig::API_GET_MASTER_CHECK, [](Request& request) -> Json::Object {
    Json::Object comics;
    Json::Array novels;
    for (const Title& title : request.catalogue.Titles()) {
        for (const Story& story : title.stories) {
            if (story.form == "novel")
                novels.push_back(Json::Object{{"nid", story.id}, {"ngsid", story.id}, {"sgsid", story.id}});
            if (story.form == "comic")
                comics[std::to_string(story.id)] = Json::Object{{"dlgrid", IdRanges::kComicPages}};
        }
    }
    return {{"common_master_data", Json::Object{{"m_gstory", comics}, {"m_novel", novels}}}};
});

// A list names only the story, and leaves its chapter to the server.
const Story* Asked(Request& request) {
    auto place = request.catalogue.FindScenario(request.Number("scenario_id"));
    if (!place) place = request.catalogue.FindChapter(request.Number("chapter_id"));
    if (!place) place = request.catalogue.FindStory(request.Number("gstory_id"));
    return place ? place->story : nullptr;
}

constexpr int kDial = 1;    // how the reader is shown how far love has got
constexpr int kBranch = 9;  // the score at which a story's ways part

// Chats tell how far love has got between their chapters.
const Addition love(CairnConfig::API_GET_SCRIPT, [](Request& request) -> Json::Object {
    const Story* story = Asked(request);
    return story && story->form == "chat" ? Json::Object{{"score_display_type", kDial}} : Json::Object();
});
const Addition score(CairnConfig::API_STORY_END, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindScenario(request.Number("scenario_id"));
    if (!place || place->story->form != "chat" || !place->Next()) return {};
    return {{"score", 7}, {"branch_score", kBranch}};
});

Json::Object Mode(Request& request) {
    const Story* story = Asked(request);
    return story && story->form == "novel" ? Json::Object{{"play_mode", kNovelMode}} : Json::Object();
}
const Addition scriptMode(CairnConfig::API_GET_SCRIPT, Mode);
const Addition startMode(CairnConfig::API_STORY_START, Mode);

// The story's own record says it, too.
const Addition detailMode(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindStory(request.Number("gstory_id"));
    if (!place || place->story->form != "novel") return {};
    return {{"gstory_info", Json::Object{{"play_mode", kNovelMode}}}};
});

// The files in a folder below "dlc", or in one folder of it. The app keeps them without the first one's name.
void AddPackage(const Request& request, int group, const std::string& root, const std::string& folder,
                Json::Array& files) {
    const std::filesystem::path from = request.content / "dlc" / root;
    std::error_code none;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(from / folder, none)) {
        if (!entry.is_regular_file()) continue;
        files.push_back(Json::Object{{"file_path", entry.path().lexically_relative(from).string()},
                                     {"file_dir", root},
                                     {"hash", Crypt::CalcMD5(Files::Read(entry.path()).value_or(""))},
                                     {"download_group", group}});
    }
}

// A script fetches its own sounds and films, but only the one that a story begins with: those of the chapters
// behind it come in the package of their title.
const Addition packages(Tacet::TcAppConfig::TACET_DOWNLOAD_API_URL, [](Request& request) -> Json::Object {
    const Json::Value* groups = request.fields.if_contains("download_group_list");
    Json::Array files;
    for (const Json::Value& wanted : groups && groups->is_array() ? groups->get_array() : Json::Array()) {
        const int group = Json::To<int>(wanted);
        if (group == IdRanges::kComicPages)
            AddPackage(request, group, "pages/", "", files);
        else
            AddPackage(request, group, "common/1.0.0/", std::to_string(group), files);
    }
    if (files.empty()) return {};
    return {{"dlc_list", files}};
});

}  // namespace
