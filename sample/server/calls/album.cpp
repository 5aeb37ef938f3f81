// The reader's album: pictures that come with the end of a chapter.
#include "sample/server/reading.h"

namespace {

using namespace Sample;

constexpr int kMainGenre = 1;

struct Voice : Json::Record {
    int place = Needed("place");  // on the picture, as the app numbers them
    std::string file = Needed("file"), words = Needed("words");
};

struct AlbumPicture : Json::Record {
    int id = Needed("id"), story = Needed("story");
    int scenario = Needed("scenario");  // whose end brings it
    int kind = Optional("kind").Or(1);  // 2: a film
    std::string picture = Needed("picture"), file = Needed("file");
    std::vector<Voice> voices = Nullable("voices");
};

struct AlbumContent : Json::Record {
    std::vector<AlbumPicture> pictures = Nullable("pictures");
};

Json::Object RecordOf(Request& request, const AlbumPicture& picture) {
    Json::Object record{{"m_album_id", picture.id},
                        {"m_gstory_id", picture.story},
                        {"release_flag", IsMarked(request, kRead, picture.scenario) ? 1 : 0},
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

// The newest first.
const Call titles(CairnConfig::API_ALBUM_TITLE_LIST, [](Request& request) -> Json::Object {
    std::set<std::pair<std::string, int>, std::greater<>> titles;
    for (const AlbumPicture& picture : request.catalogue.Read<AlbumContent>("album").pictures)
        if (const auto place = request.catalogue.FindStory(picture.story))
            titles.emplace(place->title->released, place->title->id);
    Json::Array ids;
    for (const auto& [released, id] : titles) ids.push_back(id);
    return {{kList, std::move(ids)}};
});

// Those of main stories by character; the app counts the groups, so each who has such a story has one.
const Call album(CairnConfig::API_ALBUM_LIST, [](Request& request) -> Json::Object {
    const int title = request.Number("title_id");
    const auto characterOf = [](const Place& place) {
        const int character = place.story->character.value_or(place.title->character.id);
        return place.story->genre == kMainGenre ? character : 0;
    };
    Json::Object main;
    Json::Array others;
    for (const Title& each : request.catalogue.Titles()) {
        if (each.id != title) continue;
        std::vector<int> characters{each.character.id};
        for (const Character& other : each.others) characters.push_back(other.id);
        for (const int character : characters)
            for (const Story& story : each.stories)
                if (characterOf({&each, &story, 0}) == character)
                    main[std::to_string(character)] = Json::Array();
    }
    for (const AlbumPicture& picture : request.catalogue.Read<AlbumContent>("album").pictures) {
        const auto place = request.catalogue.FindStory(picture.story);
        if (!place || place->title->id != title) continue;
        Json::Value* group = main.if_contains(std::to_string(characterOf(*place)));
        (group ? group->get_array() : others).push_back(RecordOf(request, picture));
    }
    return {{"main_album_list", std::move(main)}, {"sub_album_list", std::move(others)}};
});

}  // namespace
