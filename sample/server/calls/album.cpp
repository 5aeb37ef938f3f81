// The reader's album. Finishing a chapter unlocks its pictures.
#include "sample/server/stories/reading.h"

namespace {

using namespace Sample;

constexpr int kMainGenre = 1, kWithAlbum = 2;

struct Voice : Json::Record {
    int place = Needed("place");  // where to tap the picture, as a number that the app defines
    std::string file = Needed("file"), words = Needed("words");
};

struct AlbumPicture : Json::Record {
    int id = Needed("id"), story = Needed("story");
    int scenario = Needed("scenario");  // finishing it unlocks the picture
    int kind = Optional("kind").Or(1);  // 1: picture, 2: film
    std::string picture = Needed("picture"), file = Needed("file");
    std::vector<Voice> voices = Nullable("voices");
};

struct AlbumContent : Json::Record {
    std::vector<AlbumPicture> pictures = Nullable("pictures");
};

Json::Object RecordOf(Request& request, const AlbumPicture& picture) {
    Json::Object record{{"m_album_id", picture.id},
                        {"m_gstory_id", picture.story},
                        {"release_flag", IsMarked(request.user, kRead, picture.scenario) ? 1 : 0},
                        {"album_type", picture.kind},
                        {"thumbnail_file_name", picture.picture},
                        {"download_file_name", picture.file},
                        {"secret_flag", 0}};
    if (picture.voices.empty()) return record;
    Json::Object voices;
    for (const Voice& voice : picture.voices)
        voices[std::to_string(voice.place)] = {{"voice_file_name", voice.file},
                                               {"display_comment", voice.words}};
    record["touch_voice_info"] = std::move(voices);
    return record;
}

// A story in the form of a chat can't show the unlocked picture while it is read, so the app announces the
// picture at the end.
const ReplyAddition notice(CairnConfig::API_STORY_END, [](Request& request) -> Json::Object {
    constexpr int kPicture = 2;
    const auto place = request.catalogue.FindScenario(request.Number("scenario_id"));
    const auto& pictures = request.catalogue.Read<AlbumContent>("album").pictures;
    const bool isBrought =
        place && place->story->form == "chat" &&
        std::ranges::count(pictures, place->GetChapter().scenarioId, &AlbumPicture::scenario) > 0;
    return isBrought ? Json::Object{{"clear_dialog_type", kPicture}} : Json::Object();
});

// The ids of all titles with pictures, the latest title first.
const CallHandler titles(CairnConfig::API_ALBUM_TITLE_LIST, [](Request& request) -> Json::Object {
    std::set<std::pair<std::string, int>, std::greater<>> titles;
    for (const AlbumPicture& picture : request.catalogue.Read<AlbumContent>("album").pictures)
        if (const auto place = request.catalogue.FindStory(picture.story))
            titles.emplace(place->title->releaseDate, place->title->id);
    Json::Array ids;
    for (const auto& [released, id] : titles) ids.push_back(id);
    return {{kListKey, std::move(ids)}};
});

std::vector<AlbumPicture> PicturesOf(const Request& request, const Title& title) {
    std::vector<AlbumPicture> pictures = request.catalogue.Read<AlbumContent>("album").pictures;
    std::erase_if(pictures, [&](const AlbumPicture& picture) {
        return std::ranges::count(title.stories, picture.story, &Story::id) == 0;
    });
    return pictures;
}

// The character of a main story; 0 for other stories.
int CharacterOf(const Title& title, int id) {
    const Story& story = *std::ranges::find(title.stories, id, &Story::id);
    return story.genre == kMainGenre ? story.characterId.value_or(title.mainCharacter.id) : 0;
}

// One group for each character with a main story, even if it is empty: the app finds the groups by their
// order.
Json::Object GroupsOf(const Title& title) {
    std::vector<Character> characters{title.mainCharacter};
    characters.insert(characters.end(), title.otherCharacters.begin(), title.otherCharacters.end());
    Json::Object groups;
    for (const Character& character : characters)
        if (std::ranges::any_of(title.stories, [&](const Story& story) {
                return CharacterOf(title, story.id) == character.id;
            }))
            groups[std::to_string(character.id)] = Json::Array();
    return groups;
}

const CallHandler album(CairnConfig::API_ALBUM_LIST, [](Request& request) -> Json::Object {
    const auto& titles = request.catalogue.Titles();
    const auto title = std::ranges::find(titles, request.Number("title_id"), &Title::id);
    if (title == titles.end()) return {};
    Json::Object main = GroupsOf(*title);
    Json::Array others;
    for (const AlbumPicture& picture : PicturesOf(request, *title)) {
        Json::Value* group = main.if_contains(std::to_string(CharacterOf(*title, picture.story)));
        (group ? group->get_array() : others).push_back(RecordOf(request, picture));
    }
    return {{"main_album_list", std::move(main)}, {"sub_album_list", std::move(others)}};
});

// Adds the story's pictures, and marks the finished chapters that have unlocked them.
const ReplyAddition ofStory(CairnConfig::API_STORY_DETAIL, [](Request& request) -> Json::Object {
    const auto place = request.catalogue.FindStory(request.Number("gstory_id"));
    if (!place) return {};
    const auto& chapters = place->story->chapters;
    Json::Object items, ticks;
    for (const AlbumPicture& picture : PicturesOf(request, *place->title)) {
        if (picture.story != place->story->id) continue;
        items[std::to_string(items.size() + 1)] = RecordOf(request, picture);
        const auto chapter = std::ranges::find(chapters, picture.scenario, &Chapter::scenarioId);
        if (IsMarked(request.user, kRead, picture.scenario))
            ticks[std::to_string(chapter - chapters.begin() + 1)] = {{"chapter_clear_type", kWithAlbum}};
    }
    return {{"album_info", std::move(items)}, {"chapter_info", std::move(ticks)}};
});

}  // namespace
