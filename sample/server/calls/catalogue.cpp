#include "sample/server/call.h"

namespace {

using namespace Sample;

constexpr char kCover[] = "cover.png";  // in the folder of each title and story
constexpr int kMainStory = 2;
constexpr int kMainGenre = 1;

// The title's own picture is its lettering: this is the one of its first story.
std::string PictureOf(const Title& title) {
    return title.stories.empty()
               ? ""
               : fmt::format("contents/{}/gstory/{}/{}", title.domain, title.stories.front().id, kCover);
}

Json::Object TitleRecord(const Title& title) {
    Json::Object record{{"tid", title.id},
                        {"name", title.name},
                        {"kana", title.kana},
                        {"img", kCover},
                        {"intro", PictureOf(title)},
                        {"cptn", title.caption},
                        {"release_date", title.released},
                        {"domain", title.domain},
                        {"dlgrid", 0},
                        {"common_flag", 0}};
    for (std::size_t i = 0; i < title.backgroundColours.size(); ++i)
        record[fmt::format("bg_color{}", i + 1)] = title.backgroundColours[i];
    for (std::size_t i = 0; i < title.textColours.size(); ++i)
        record[fmt::format("text_color{}", i + 1)] = title.textColours[i];
    return record;
}

Json::Object StoryRecord(const Title& title, const Story& story) {
    return {{"gsid", story.id},        {"tid", title.id},
            {"geid", kMainGenre},      {"cid", title.character.id},
            {"st", kMainStory},        {"name", story.name},
            {"detail", title.caption}, {"message", story.message},
            {"img", kCover},           {"fcid", story.chapters.front().id},
            {"rc", story.ratingCount}, {"ra", story.ratingAverage}};
}

Json::Object CharacterRecord(const Title& title) {
    return {{"cid", title.character.id},
            {"tid", title.id},
            {"name", title.character.name},
            {"img", ""},
            {"intro_img1", ""},
            {"intro_img2", ""},
            {"secret", 0}};
}

const Call master(CairnConfig::API_GET_MASTER_CHECK, [](Request& request) -> Json::Object {
    Json::Array titles, characters;
    Json::Object stories;
    for (const Title& title : request.catalogue.Titles()) {
        titles.push_back(TitleRecord(title));
        characters.push_back(CharacterRecord(title));
        for (const Story& story : title.stories)
            stories[std::to_string(story.id)] = StoryRecord(title, story);
    }
    const Json::Array genres{{{"id", kMainGenre}, {"type", 1}, {"sort", 1}}};
    Json::Object tables{
        {"m_title", titles},     {"m_gstory", stories},           {"m_genre", genres},
        {"m_chara", characters}, {"m_function_l", Json::Array()}, {"m_function_s", Json::Array()}};
    Merge(request.catalogue.Read<Json::Object>("master"), tables);
    return {{"common_master_data", tables}};
});

}  // namespace
