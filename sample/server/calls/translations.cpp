// Translations of captions and of what characters say in the room. The sample has only English ones.

#include "sample/server/stories/room.h"

namespace {

using namespace Sample;

// Compared with the language a request asks for, and written into every record as its language
// code.
constexpr int kEnglish = 0;
// These numbers arrive as "translation_type" and also go into the ids that Record() makes, so
// changing one changes both.
enum Type { kTitles = 1, kStory, kComments };

struct Caption : Json::Record {
    int id = Needed("id");
    std::string words = Needed("words");
};
struct Captions : Json::Record {
    std::vector<Caption> titles = Needed("titles"), stories = Needed("stories");
};

// Titles, stories and lines may share an id, so the type is put in front of it: story 345 becomes
// 20000345, title 345 becomes 10000345. Ids must stay below 10,000,000, or they would run into the
// next type's range.
Json::Object Record(Type type, int id, const std::string& words) {
    return {{"m_translate_id", type * 10'000'000 + id},
            {"language_code", kEnglish},
            {"word", words},
            {"translation_type", static_cast<int>(type)},
            {"link_primary_id", id}};
}

Json::Array Comments(const Request& request, int person) {
    Json::Array records;
    for (const auto& [id, line] : Room::LinesOf(request, person))
        if (!line.english.empty()) records.push_back(Record(kComments, id, line.english));
    return records;
}

const CallHandler captions(CairnConfig::API_GET_TRANSLATION, [](Request& request) -> Json::Object {
    const bool isEnglish = request.Number("language_code") == kEnglish;
    const int type = request.Number("translation_type");
    const auto& known = request.catalogue.Read<Captions>("english");
    // Titles are sent all together, so the request's "id" isn't read here. For comments it means a
    // person, and for stories a single story.
    if (type == kTitles) {
        Json::Array titles;
        for (const Caption& caption : known.titles)
            if (isEnglish) titles.push_back(Record(kTitles, caption.id, caption.words));
        return {{"title_caption", titles}};
    }
    if (type == kComments)
        return {
            {"myroom_chara_comment", isEnglish ? Comments(request, request.Number("id")) : Json::Array()}};
    if (type != kStory) return {};
    const auto story = std::ranges::find(known.stories, request.Number("id"), &Caption::id);
    // A story without a caption gets the key with null, whereas an unknown type gets an empty
    // reply.
    if (!isEnglish || story == known.stories.end()) return {{"gstory_caption", nullptr}};
    return {{"gstory_caption", Record(kStory, story->id, story->words)}};
});

// Scripts aren't translated, so this returns the original's address.
const CallHandler script(CairnConfig::API_GET_TRANSLATE_STORY, [](Request& request) -> Json::Object {
    const std::string original = request.Text("src_file_path"), domain = request.address + "/";
    // The domain ends with a slash, so the rest is a relative path: for the address "A",
    // "A/b/c.txt" becomes "b/c.txt". Other addresses get an empty reply.
    if (!original.starts_with(domain)) return {};
    return {{"translated_domain", domain}, {"translated_file_path", original.substr(domain.size())}};
});

}  // namespace
