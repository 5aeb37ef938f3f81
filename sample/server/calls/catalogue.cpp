/*
 * Builds the master data from which the app learns about titles, characters and stories. The
 * handler walks the catalogue once, turns each entry into a record with the field names the app
 * expects, and finally merges in the catalogue's own "master" tables. Records refer to each other
 * by id: stories and characters carry the id of their title, and a story also names a character.
 * Stories include ratings and links that depend on the request, so the reply is put together anew
 * for every call.
 */
#include "sample/server/stories/reviews.h"

namespace {

using namespace Sample;

constexpr char kCover[] = "cover.png";  // in the folder of each title and story
constexpr int kMainGenre = 1, kOtherGenre = 2;

// The cover of the title's first story, because the title's own picture only shows its name.
std::string PictureOf(const Title& title) {
    // A title without stories has no first cover, and front() must not be called on an empty list.
    // For folder "abc" and first story 12, the path is contents/abc/gstory/12/cover.png.
    return title.stories.empty()
               ? ""
               : fmt::format("contents/{}/gstory/{}/{}", title.folder, title.stories.front().id, kCover);
}

Json::Object TitleRecord(const Title& title) {
    Json::Object record{{"tid", title.id},
                        {"name", title.name},
                        {"kana", title.kana},
                        {"img", kCover},
                        {"intro", PictureOf(title)},
                        {"cptn", title.caption},
                        {"release_date", title.releaseDate},
                        {"domain", title.folder},
                        {"dlgrid", title.id},
                        {"common_flag", 0}};
    // The app numbers colours from 1, so the first one goes to bg_color1. A title with fewer
    // colours simply gets fewer fields.
    for (std::size_t i = 0; i < title.backgroundColours.size(); ++i)
        record[fmt::format("bg_color{}", i + 1)] = title.backgroundColours[i];
    for (std::size_t i = 0; i < title.textColours.size(); ++i)
        record[fmt::format("text_color{}", i + 1)] = title.textColours[i];
    return record;
}

// The story must have at least one chapter, because fcid is the id of the first. A story without a
// character of its own gets the title's main character, and an empty link stays empty instead of
// turning into the bare server address.
Json::Object StoryRecord(const Request& request, const Title& title, const Story& story) {
    const Rating rating = RatingOf(request, story);
    return {{"gsid", story.id},
            {"link", story.link.empty() ? "" : request.address + story.link},
            {"tid", title.id},
            {"geid", story.genre},
            {"cid", story.characterId.value_or(title.mainCharacter.id)},
            {"st", story.type},
            {"name", story.name},
            {"sort", story.id},
            {"num", story.beginsGroup},
            {"detail", title.CaptionOf(story)},
            {"message", story.message},
            {"img", kCover},
            {"fcid", story.chapters.front().id},
            {"rc", rating.count},
            {"ra", rating.average}};
}

// A missing drawing gives an empty text rather than a path without a name. The drawing "a1" gives
// contents/chara/a1.png.
std::string PortraitOf(const std::string& drawing) {
    return drawing.empty() ? "" : fmt::format("contents/chara/{}.png", drawing);
}

Json::Object CharacterRecord(const Title& title, const Character& character) {
    return {{"cid", character.id},
            {"tid", title.id},
            {"name", character.name},
            {"img", PortraitOf(character.picture)},
            {"intro_img1", PortraitOf(character.card)},
            {"intro_img2", PortraitOf(character.cardBack)},
            {"secret", 0}};
}

const CallHandler master(CairnConfig::API_GET_MASTER_CHECK, [](Request& request) -> Json::Object {
    Json::Array titles, characters;
    Json::Object stories;
    for (const Title& title : request.catalogue.Titles()) {
        titles.push_back(TitleRecord(title));
        characters.push_back(CharacterRecord(title, title.mainCharacter));
        for (const Character& other : title.otherCharacters)
            characters.push_back(CharacterRecord(title, other));
        // Stories go into an object with their ids as keys, unlike titles and characters, which
        // are arrays.
        for (const Story& story : title.stories)
            stories[std::to_string(story.id)] = StoryRecord(request, title, story);
    }
    const Json::Array genres{{{"id", kMainGenre}, {"type", 1}, {"sort", 1}},
                             {{"id", kOtherGenre}, {"type", 2}, {"sort", 2}}};
    Json::Object tables{
        {"m_title", titles},     {"m_gstory", stories},           {"m_genre", genres},
        {"m_chara", characters}, {"m_function_l", Json::Array()}, {"m_function_s", Json::Array()}};
    // Merge writes its first argument into its second, so this must come after the tables are
    // built and before they are sent.
    Merge(request.catalogue.Read<Json::Object>("master"), tables);
    return {{"common_master_data", tables}};
});

}  // namespace
