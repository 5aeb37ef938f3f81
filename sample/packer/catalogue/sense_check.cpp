/*
 * Checks in two passes what the content says of itself. GiveNames enters ids, files, domains and
 * scripts in Names and reports those that are given twice. Visit then walks through the whole
 * content and lets the key above each value decide the test: mentions are looked up in Names, and
 * drawings, music, colours, dates and numbers are tested on their own. The first pass must be
 * complete before the second, since a mention may stand before the thing that it names.
 */
#include <regex>

#include "core/json/web_color.h"
#include "platform/device/date_time.h"
#include "platform/files/assets.h"
#include "sample/packer/catalogue/content_check.h"

namespace StoryPacker {
namespace {

using Sample::Content;

// Names that are given once: of two things with the same one, only the last would be found.
class Names {
public:
    Names(const Content& content, Mistakes& mistakes) : content_(content), mistakes_(mistakes) {}

    // `kind`: "story", "chapter's script".
    bool Give(const std::string& kind, const Json::Object& object, std::string_view key) {
        // A key that is left out clashes with nothing; whether it is needed isn't decided here.
        const Json::Value* name = object.if_contains(key);
        if (!name) return true;
        // The kind is part of the key, so story 12 and chapter 12 don't clash. The pointer to the
        // first value lets a later complaint tell where that one stands, so the content must not
        // move while Names is in use.
        const auto [known, isNew] = names_.try_emplace({kind, Json::TextOf(*name)}, name);
        if (isNew) return true;
        const Mistake first = content_.MistakeAt(known->second, "");
        mistakes_.insert(content_.MistakeAt(
            name,
            fmt::format("the {} {} is there already: {}:{}{}", kind, known->first.second, first.file.string(),
                        first.line, kind == "title" ? "; whichever is new needs another" : "")));
        return false;
    }
    bool Has(const std::string& kind, const Json::Value& name) const {
        // Uses TextOf as Give does, so that a mention and a given name are compared in the same
        // form. `kind` must be spelled exactly as it was there.
        return names_.contains({kind, Json::TextOf(name)});
    }

private:
    const Content& content_;
    Mistakes& mistakes_;
    std::map<std::pair<std::string, std::string>, const Json::Value*> names_;
};

class Checker {
public:
    Checker(const Content& content, const std::filesystem::path& drawings, Mistakes& mistakes)
        : content_(content), drawings_(drawings), mistakes_(mistakes), names_(content, mistakes) {}

    void Run() && {
        GiveNames();
        // This is the caller's collection, so mistakes that were in it before Run also end the
        // check here.
        if (!mistakes_.empty()) return;  // what has lost its number would be missed at each mention
        for (const auto& [key, value] : content_.All()) {
            // Set once for each top-level key, and valid for everything that Visit reaches below
            // it.
            isDrawn_ = key == "titles" || key == "feeds" || key == "pictures" || key == "films";
            Visit(key, value);
        }
    }

private:
    void GiveNames() {
        for (const auto& [list, value] : content_.All()) {
            if (list == "titles") continue;
            // Each list is a kind of its own: entry 5 of "coupons" and entry 5 of "bundles" may
            // stand side by side.
            const std::string kind = fmt::format("\"id\" of {}", std::string_view(list));
            Each(content_.All(), list, [&](const Json::Object& entry) { names_.Give(kind, entry, "id"); });
        }
        // Pictures and films share one kind, since a film with the file name of a picture would
        // clash with it. CheckText looks up paths under the same kind.
        const auto giveFile = [this](const Json::Object& file) { names_.Give("file", file, "file"); };
        Each(content_.All(), "pictures", giveFile);
        Each(content_.All(), "films", giveFile);
        // A story can have one offer only, whatever the offers' own ids are.
        Each(content_.All(), "offers",
             [this](const Json::Object& offer) { names_.Give("offer for the story", offer, "story"); });
        Each(content_.All(), "titles", [this](const Json::Object& title) {
            names_.Give("domain", title, "domain");
            // After a title that is given twice, its characters and stories stay unknown. No
            // mention is reported for that, because the mistake ends Run before the second pass.
            if (!names_.Give("title", title, "id")) return;  // so are its stories
            // The main character and the others share one kind across all titles, so a number that
            // is mentioned elsewhere means one character.
            if (const Json::Value* character = title.if_contains("character"))
                names_.Give("character", character->get_object(), "id");
            Each(title, "other_characters",
                 [this](const Json::Object& character) { names_.Give("character", character, "id"); });
            Each(title, "stories", [this](const Json::Object& story) { GiveStory(story); });
        });
    }
    void GiveStory(const Json::Object& story) {
        names_.Give("story", story, "id");
        Each(story, "chapters", [this](const Json::Object& chapter) {
            // Three separate kinds: a chapter's id may equal the scenario of another chapter, but
            // not its id.
            names_.Give("chapter", chapter, "id");
            names_.Give("scenario", chapter, "scenario");
            names_.Give("script", chapter, "script");
        });
    }

    // The same key means the same wherever it stands.
    void Visit(std::string_view key, const Json::Value& value) {
        // A member is judged by its own name, an element by the name of its list. So each text in
        // "drawings" is tested as a drawing, and a plain number in "stories" is looked up as a
        // "story". Booleans and null match no branch and pass.
        if (const Json::Object* object = value.if_object()) {
            for (const auto& [name, member] : *object) Visit(name, member);
        } else if (const Json::Array* list = value.if_array()) {
            if (key == "background_colours" && list->size() != 4)
                Complain(value, "a title has 4 background_colours");
            for (const Json::Value& element : *list) Visit(key == "stories" ? "story" : key, element);
        } else if (value.is_int64()) {
            CheckNumber(key, value);
        } else if (value.is_double()) {
            CheckFraction(key, value);
        } else if (value.is_string()) {
            CheckText(key, value, std::string(value.get_string()));
        }
    }

    void CheckNumber(std::string_view key, const Json::Value& value) {
        // From the keys that mention something to the kinds under which GiveNames has entered it:
        // "gsid": 12 passes only if there is a story 12. A new key that refers to a story,
        // chapter, title or character must be added here, or its mentions go unchecked.
        static const std::map<std::string_view, std::string> NAMED{
            {"story", "story"},     {"gsid", "story"},        {"m_gstory_id", "story"},
            {"chapter", "chapter"}, {"scenario", "scenario"}, {"title", "title"},
            {"tid", "title"},       {"m_title_id", "title"},  {"character", "character"}};
        const auto named = NAMED.find(key);
        // 0 under "character" names no single one, so it isn't looked up.
        const bool isForAll = key == "character" && value.get_int64() == 0;
        if (named != NAMED.end() && !isForAll && !names_.Has(named->second, value))
            Complain(value, fmt::format("there is no {} {}", named->second, value.get_int64()));
        // An event may be over before a reader's first day, a block stand above all others.
        if (value.get_int64() < 0 && key != "days" && key != "sort")
            Complain(value, fmt::format("\"{}\" is below 0", key));
    }

    // The server would round it.
    void CheckFraction(std::string_view key, const Json::Value& value) {
        // Averages may have decimals. Elsewhere 3.0 passes, as it loses nothing, and 3.5 is
        // reported.
        static const std::set<std::string_view> AVERAGES{"rating_average", "ra"};
        if (!AVERAGES.contains(key) && value.get_double() != std::floor(value.get_double()))
            Complain(value, fmt::format("\"{}\" must be a whole number, not {}", key, value.get_double()));
    }

    void CheckText(std::string_view key, const Json::Value& value, const std::string& text) {
        // Keys whose text is the name of a drawing. A new key of this sort must be added, or a
        // missing drawing goes unnoticed.
        static const std::set<std::string_view> DRAWN{"drawing", "drawings",   "jacket", "logo",     "icon",
                                                      "picture", "background", "card",   "card_back"};
        // Each story's "cover.png" comes from its jacket.
        if (text.starts_with("contents/") && !text.ends_with("/cover.png") && !names_.Has("file", value))
            Complain(value, fmt::format("neither \"pictures\" nor \"films\" make {}", text));
        // The test above holds for all content, those below only for the parts that the packer
        // draws. An empty text counts as left out.
        if (!isDrawn_ || text.empty()) return;
        for (const std::string_view name : {"{姓}", "{名}"})
            if (text.find(name) != text.npos)
                Complain(value,
                         fmt::format("readers would see {} as it is typed: only screenplays know their "
                                     "names, and the cast says \"[USER_FIRST_NAME]\"",
                                     name));
        CheckShape(key, value, text);
        // They are parts of addresses.
        if ((DRAWN.contains(key) || key == "file") && text.find_first_of(" #?%") != text.npos)
            return Complain(value, fmt::format("a picture's name has no space, #, ? or %: {}", text));
        // The name may contain folders: "rain/jacket" leads to rain/jacket.svg below the drawings.
        // Names with a forbidden character have returned already, so they aren't reported a second
        // time as missing.
        if (DRAWN.contains(key) && !std::filesystem::exists(drawings_ / (text + ".svg")))
            Complain(value, fmt::format("no such picture: {}", text));
        // Reached once for each colour, since the elements of the list come here under its key.
        if (key == "background_colours" && !ParseWebColor(text))
            Complain(value, fmt::format("no such colour: {}", text));
        // The name is written without its ending, and only BGM is searched, not SE.
        if (key == "music" && !Assets::Find(fmt::format("sounds/BGM/{}.ogg", text)))
            Complain(value, fmt::format("no such music: {}", text));
    }

    // The app would take another shape for none at all.
    void CheckShape(std::string_view key, const Json::Value& value, const std::string& text) {
        // regex_match wants the whole text to fit, not just a part of it. The map is static, so
        // the expressions are compiled only once.
        static const std::map<std::string_view, std::pair<std::regex, std::string_view>> SHAPES{
            {"domain", {std::regex("[A-Za-z0-9_-]+"), "rain"}},  // a part of addresses
            {"released", {std::regex("[0-9]{4}-[01][0-9]-[0-3][0-9]"), "2024-04-15"}},
            {"looks", {std::regex("left|right"), "right"}}};
        // The pattern alone would let 2024-19-39 through, so the date itself is read first. The
        // pattern is still needed afterwards, as it insists on two digits for month and day.
        if (key == "released" && !Dates::Read(text))
            return Complain(value, fmt::format("there is no day {}", text));
        const auto shape = SHAPES.find(key);
        if (shape != SHAPES.end() && !std::regex_match(text, shape->second.first))
            Complain(value,
                     fmt::format("\"{}\" reads like \"{}\", not \"{}\"", key, shape->second.second, text));
    }

    void Complain(const Json::Value& value, std::string what) {
        // Visit also meets values for which IsWritten is false, and these are passed over. Names
        // doesn't ask this and reports each clash.
        if (content_.IsWritten(&value)) mistakes_.insert(content_.MistakeAt(&value, std::move(what)));
    }

    // The content, the path and the mistakes belong to the caller and must outlive the checker.
    const Content& content_;
    const std::filesystem::path& drawings_;
    Mistakes& mistakes_;
    Names names_;
    bool isDrawn_ = false;  // the packer draws what is named there
};

}  // namespace

void CheckSense(const Content& content, const std::filesystem::path& drawings, Mistakes& mistakes) {
    Checker(content, drawings, mistakes).Run();
}

}  // namespace StoryPacker
