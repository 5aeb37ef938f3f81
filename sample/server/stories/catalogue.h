// The stories that the server offers, and what else the sample's content files say.
#pragma once

#include "sample/content/content.h"

namespace Sample {

struct Chapter : Json::Record {
    int id = Needed("id");
    int scenario = Needed("scenario");  // what the app asks for to read it
    int script = Needed("script");      // its file
    std::string name = Needed("name");
    int love = Optional("love");  // a special ending: for those whose answers cost so many hearts
};

struct Story : Json::Record {
    int id = Needed("id");
    std::string form = Optional("form");  // "novel", "chat", "comic"; the others play on a stage
    std::string name = Needed("name");
    std::string detail = Needed("detail");
    std::string message = Needed("message");
    std::string caption = Optional("caption");             // empty: the title's
    std::optional<int> character = Nullable("character");  // none: the title's; 0: it belongs to all
    int type = Optional("type").Or(2);                     // MGstoryDao::TYPE_... in the app
    int genre = Optional("genre").Or(1);
    int number = Optional("number");      // 1: begins a group in the title's list
    std::string link = Optional("link");  // a page of the server's, where the story goes on
    int ratingCount = Optional("rating_count");
    double ratingAverage = Optional("rating_average");
    std::vector<Chapter> chapters = Needed("chapters");

    const Chapter& LastChapter() const {
        return *std::ranges::find(chapters.rbegin(), chapters.rend(), 0, &Chapter::love);
    }
    const Chapter* SpecialEnding() const { return chapters.back().love > 0 ? &chapters.back() : nullptr; }
};

struct Character : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name");
    std::string picture = Optional("picture");  // a drawing
    std::string card = Optional("card"), cardBack = Optional("card_back");
};

struct Title : Json::Record {
    int id = Needed("id");
    std::string domain = Needed("domain");  // its folder
    std::string name = Needed("name");
    std::string kana = Needed("kana");
    std::string caption = Needed("caption");
    std::string introduction = Needed("introduction");
    std::string released = Needed("released");
    std::vector<std::string> backgroundColours = Needed("background_colours");  // four, as of the text
    std::vector<std::string> textColours = Needed("text_colours");
    Character character = Needed("character");
    std::vector<Character> others = Nullable("other_characters");
    std::vector<Story> stories = Needed("stories");
};

// A picture that leads somewhere.
struct FeedBanner : Json::Record {
    std::string picture = Needed("picture");
    int action = Optional("action");  // what a tap does, as the app numbers it, and with what
    std::string data = Optional("data");
};

// One of several that stand side by side, and what it leads to.
struct FeedTile : Json::Record {
    int line = Needed("line");
    std::string label = Needed("label"), colour = Needed("colour"), textColour = Needed("text_colour");
    std::string picture = Optional("picture");
    int action = Needed("action");  // as the app numbers those of tiles
    std::vector<std::string> data = Needed("data");
};

// A part of the home.
struct FeedBlock : Json::Record {
    int type = Needed("type");  // E_HomeLayoutType in the app
    std::string label = Optional("label");
    std::string icon = Optional("icon");  // both are drawings
    std::string picture = Optional("picture");
    std::string background = Optional("background");  // a drawing behind the stories
    std::string text = Optional("text");              // below the picture
    std::string header = Optional("header");          // above the whole list
    std::vector<int> stories = Nullable("stories");
    std::vector<FeedBanner> banners = Nullable("banners");
    std::vector<FeedTile> tiles = Nullable("tiles");
    int sort = Optional("sort");  // blocks of other files than the feed's own say where they belong
};

// Where a story or a chapter stands.
struct Place {
    const Title* title;
    const Story* story;
    std::size_t chapter;  // in the story's list

    const Chapter& GetChapter() const { return story->chapters[chapter]; }
    const Chapter* Next() const {
        return chapter + 1 < story->chapters.size() ? &story->chapters[chapter + 1] : nullptr;
    }
    Place Following() const { return {title, story, chapter + 1}; }  // where there is a next one
    std::vector<Place> Chapters() const;                             // all of the story
};

class Catalogue {
public:
    // A file, or a folder with any number of them.
    explicit Catalogue(const std::filesystem::path& source);

    const std::vector<Title>& Titles() const { return titles_; }
    std::vector<FeedBlock> Feed(std::string_view tab = "free") const;
    std::optional<Place> FindStory(int id) const;  // at its first chapter
    std::optional<Place> FindScenario(int id) const;
    std::optional<Place> FindChapter(int id) const;

    // What a feature's own files say, as a record: catalogue.Read<Packs>("shop"). Blank when there is none.
    // Every call asks for some, so each is read once.
    template <class T>
    const T& Read(std::string_view name) const {
        static const char type{};  // its address tells records apart
        std::shared_ptr<const void>& known = read_[{&type, std::string(name)}];
        if (!known) {
            Mistakes mistakes;
            known = std::make_shared<const T>(content_.Read<T>(name, mistakes));
            Complain(mistakes);
        }
        return *static_cast<const T*>(known.get());
    }

private:
    Catalogue(const std::filesystem::path& source, Mistakes mistakes);
    static void Complain(const Mistakes& mistakes);

    template <class Test>
    std::optional<Place> Find(Test test) const;

    Content content_;
    std::vector<Title> titles_;
    mutable std::map<std::pair<const char*, std::string>, std::shared_ptr<const void>> read_;
};

}  // namespace Sample
