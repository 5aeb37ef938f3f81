// A title with its stories, as the content files tell of it.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct Chapter : Json::Record {
    int id = Needed("id");
    int scenario = Needed("scenario");  // what the app asks for to read it
    int script = Needed("script");      // its file
    std::string name = Needed("name");
    std::string screenplay = Optional("screenplay");  // beside the title's file
    int love = Optional("love");  // a special ending: for those whose answers cost so many hearts
};

struct Story : Json::Record {
    int id = Needed("id");
    std::string form = Optional("form");  // "novel", "chat", "comic"; the others play on a stage
    std::string name = Needed("name");
    std::string detail = Needed("detail");
    std::string message = Needed("message");
    std::string jacket = Optional("jacket");               // a drawing; none: the title's
    std::string caption = Optional("caption");             // see Title::CaptionOf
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

    // A story without a caption of its own has the title's.
    const std::string& CaptionOf(const Story& story) const {
        return story.caption.empty() ? caption : story.caption;
    }
};

}  // namespace Sample
