#include "sample/packer/catalogue/catalogue.h"

#include "core/json/witness.h"
#include "platform/files/files.h"
#include "sample/packer/catalogue/content_check.h"
#include "sample/packer/screenplay/statement.h"
#include "sample/records/feed.h"
#include "sample/records/numbers.h"
#include "sample/records/offer.h"
#include "story/model/utf.h"

namespace StoryPacker {
namespace {

using Sample::Content;

const std::map<std::string_view, Form> FORMS{
    {"", Form::Stage}, {"novel", Form::Novel}, {"chat", Form::Chat}, {"comic", Form::Comic}};

// The home's blocks: the packer needs only their pictures.
void ReadFeed(const std::vector<Sample::FeedBlock>& feed, Catalogue& catalogue) {
    for (const Sample::FeedBlock& block : feed) {
        catalogue.icons.insert(block.icon);
        catalogue.banners.insert({block.picture, block.background});
        for (const auto& banner : block.banners) catalogue.banners.insert(banner.picture);
        for (const auto& tile : block.tiles) catalogue.banners.insert(tile.picture);
    }
}

class Reader {
public:
    Reader(const Content& content, Mistakes& mistakes) : content_(content), mistakes_(mistakes) {}

    Catalogue Read() && {
        for (const auto& [name, file] : content_.Read<Json::Object>("sounds", mistakes_))
            catalogue_.sounds.emplace(name, Json::TextOf(file));
        Each("titles", catalogue_.titles, [this](Title& title, const Json::Object& from) {
            CheckPlace(from, "domain");
            CheckNumber(from, Sample::Numbers::kLastTitle);
            for (const auto& [key, drawing] :
                 {std::pair("jacket", title.jacket), std::pair("logo", title.logo)})
                if (drawing.empty()) Complain(&from.at(key), fmt::format("a title needs a {}", key));
            title.source = content_.MistakeAt(&from, "").file;
            CheckCast(from.at("cast").get_object());
            for (std::size_t i = 0; i < title.stories.size(); ++i)
                CheckStory(title.stories[i], title.source.parent_path(),
                           from.at("stories").at(i).get_object());
        });
        Each("pictures", catalogue_.prints, [this](const Print& print, const Json::Object& from) {
            CheckPlace(from, "file");
            for (const auto& [key, size] :
                 {std::pair("width", print.width), std::pair("height", print.height)})
                if (size < 1) Complain(&from.at(key), fmt::format("a picture needs a {}", key));
        });
        Each("films", catalogue_.films, [this](const FilmPlan& film, const Json::Object& from) {
            CheckPlace(from, "file");
            if (film.seconds < 1) Complain(&from.at("seconds"), "a film lasts a second at least");
            if (film.drawings.empty()) Complain(&from.at("drawings"), "a film needs a drawing");
        });
        for (const auto& ending : content_.Read<std::vector<Sample::Ending>>("endings", mistakes_))
            catalogue_.soldEndings.insert(ending.chapter);
        if (const Json::Value* feeds = content_.All().if_contains("feeds"); feeds && feeds->is_object()) {
            for (const auto& [tab, blocks] : feeds->get_object())
                ReadFeed(content_.Take<std::vector<Sample::FeedBlock>>(blocks, tab, mistakes_), catalogue_);
        }
        catalogue_.icons.erase("");
        catalogue_.banners.erase("");
        return std::move(catalogue_);
    }

private:
    // Calls `check` with each record that could be read, and what it was read from.
    template <class T, class Check>
    void Each(std::string_view key, std::vector<T>& records, Check check) {
        const Json::Value* list = content_.All().if_contains(key);
        if (!list || !list->is_array()) return;
        for (const Json::Value& element : list->get_array()) {
            auto record = content_.TakePart<T>(element, key, mistakes_);
            if (!record) continue;
            check(*record, element.get_object());
            records.push_back(std::move(*record));
        }
    }

    void CheckCast(const Json::Object& cast) {
        for (const auto& [name, member] : cast)
            if (ScriptEngine::Utf16Length(name) > LONGEST_SPEAKER)
                Complain(&member, fmt::format("the screenplays call somebody by {} letters at most: {}",
                                              LONGEST_SPEAKER, std::string_view(name)));
    }
    // Where something is written: below the target.
    void CheckPlace(const Json::Object& from, std::string_view key) {
        const Json::Value& place = from.at(key);
        if (!Files::Inside("target", Json::TextOf(place)))
            Complain(&place, fmt::format("\"{}\" leads out of the target: {}", key, Json::TextOf(place)));
    }
    // Those that are sold have numbers that follow from it.
    void CheckNumber(const Json::Object& from, int last) {
        const Json::Value& number = from.at("id");
        if (!number.is_int64() || number.get_int64() <= 0 || number.get_int64() > last)
            Complain(&number, fmt::format("\"id\" must be a whole number from 1 to {}", last));
    }
    void CheckStory(Story& story, const std::filesystem::path& folder, const Json::Object& from) {
        if (!FORMS.contains(story.form))
            Complain(from.if_contains("form"),
                     fmt::format("no such form: {}; there are novel, chat and comic", story.form));
        CheckNumber(from, Sample::Numbers::kLastStory);
        const Json::Value& chapters = from.at("chapters");
        if (story.chapters.empty()) return Complain(&chapters, "a story needs a chapter");
        if (std::ranges::all_of(story.chapters, [](const Chapter& chapter) { return chapter.love > 0; }))
            Complain(&chapters, "a story needs a chapter that asks for no \"love\"");
        for (std::size_t i = 0; i < story.chapters.size(); ++i) {
            Chapter& chapter = story.chapters[i];
            const Json::Object& entry = chapters.at(i).get_object();
            chapter.line = content_.MistakeAt(&entry, "").line;
            CheckNumber(entry, Sample::Numbers::kLastChapter);
            if (!std::filesystem::is_regular_file(folder / chapter.screenplay))
                Complain(entry.if_contains("screenplay"),
                         fmt::format("no such screenplay: {}", chapter.screenplay));
        }
    }
    void Complain(const void* part, std::string what) {
        mistakes_.insert(content_.MistakeAt(part, std::move(what)));
    }

    const Content& content_;
    Mistakes& mistakes_;
    Catalogue catalogue_;
};

}  // namespace

Form Story::GetForm() const {
    const auto known = FORMS.find(form);
    return known == FORMS.end() ? Form::Stage : known->second;
}

Cast Title::GetCast() const {
    Cast cast;
    for (const Member& member : members)
        cast.emplace(member.key, CastMember{member.name, member.picture, member.looks == "right"});
    return cast;
}

Catalogue ReadCatalogue(const std::filesystem::path& source, Mistakes& all) {
    Mistakes mistakes;
    const Content content(source, mistakes);
    mistakes.merge(content.RepeatedKeys());
    if (!CheckNumbers(content, mistakes)) {
        all.merge(mistakes);
        return {};
    }
    const Json::Witness witness;
    Catalogue catalogue = Reader(content, mistakes).Read();
    CheckRecords(content, mistakes);
    // What can't be read is missing elsewhere, too: one mistake would be told as many.
    if (mistakes.empty()) NameUnknownKeys(content, witness, mistakes);
    if (mistakes.empty()) CheckSense(content, source / DRAWINGS, mistakes);
    if (mistakes.empty()) CheckReach(content, catalogue, mistakes);
    all.merge(mistakes);
    return catalogue;
}

}  // namespace StoryPacker
