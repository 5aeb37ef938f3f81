// Captions in other languages: the sample has them in English.

#include "sample/server/call.h"

namespace {

using namespace Sample;

constexpr int kEnglish = 0;
enum Type { kTitles = 1, kStory = 2 };

struct Caption : Json::Record {
    int id = Needed("id");
    std::string words = Needed("words");
};
struct Captions : Json::Record {
    std::vector<Caption> titles = Needed("titles"), stories = Needed("stories");
};

Json::Object Record(const Caption& caption, Type type) {
    return {{"m_translate_id", type * 10'000 + caption.id},
            {"language_code", kEnglish},
            {"word", caption.words},
            {"translation_type", static_cast<int>(type)},
            {"link_primary_id", caption.id}};
}

const Call captions(CairnConfig::API_GET_TRANSLATION, [](Request& request) -> Json::Object {
    const bool isEnglish = request.Number("language_code") == kEnglish;
    const int type = request.Number("translation_type");
    const auto known = request.catalogue.Read<Captions>("english");
    if (type == kTitles) {
        Json::Array titles;
        for (const Caption& caption : known.titles)
            if (isEnglish) titles.push_back(Record(caption, kTitles));
        return {{"title_caption", titles}};
    }
    if (type != kStory) return {};
    const auto story = std::ranges::find(known.stories, request.Number("id"), &Caption::id);
    if (!isEnglish || story == known.stories.end()) return {{"gstory_caption", nullptr}};
    return {{"gstory_caption", Record(*story, kStory)}};
});

// The scripts are there in the language in which they were written.
const Call script(CairnConfig::API_GET_TRANSLATE_STORY, [](Request& request) -> Json::Object {
    const std::string original = request.Text("src_file_path"), domain = request.address + "/";
    for (const char* name : {"lang", "contents", "gstory_id"}) request.Text(name);
    if (!original.starts_with(domain)) return {};
    return {{"translated_domain", domain}, {"translated_file_path", original.substr(domain.size())}};
});

}  // namespace
