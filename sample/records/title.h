// A title with its stories, as defined in the content files.
#pragma once

#include "core/json/record.h"

namespace Sample {

struct Chapter : Json::Record {
    int id = Needed("id");
    int scenarioId = Needed("scenario");  // the chapter's id in calls about reading
    int scriptId = Needed("script");      // id of the file that plays the chapter
    std::string name = Needed("name");
    std::string screenplayFile = Optional("screenplay");  // text file next to the title's file
    // A special ending opens when the reader's answers have cost this many hearts, or when the reader buys
    // it. 0: a normal chapter.
    int requiredLove = Optional("love");
};

struct Story : Json::Record {
    int id = Needed("id");
    std::string form = Optional("form");  // "novel", "chat", "comic", or empty for a visual novel
    std::string name = Needed("name");
    std::string description = Needed("detail");
    std::string message = Needed("message");                 // short text below the name on the home screen
    std::string coverDrawing = Optional("jacket");           // empty: the title's cover
    std::string caption = Optional("caption");               // one line about the story; empty: the title's
    std::optional<int> characterId = Nullable("character");  // null: the title's character, 0: none
    // 1 prologue, 2 usual, 5 chat, 6 comic, 7 can't be rated, 8 web page
    int type = Optional("type").Or(2);
    int genre = Optional("genre").Or(1);         // 1 main story, 2 side story, 3 hidden, 9 of an event
    int beginsGroup = Optional("number");        // 1: the story begins a new group in the title's list
    std::string link = Optional("link");         // web page of this server on which the story continues
    int ratingCount = Optional("rating_count");  // number of ratings by other readers
    double ratingAverage = Optional("rating_average");
    std::vector<Chapter> chapters = Needed("chapters");

    // The last chapter that isn't a special ending.
    const Chapter& LastChapter() const {
        return *std::ranges::find(chapters.rbegin(), chapters.rend(), 0, &Chapter::requiredLove);
    }
    const Chapter* SpecialEnding() const {
        return chapters.back().requiredLove > 0 ? &chapters.back() : nullptr;
    }
};

struct Character : Json::Record {
    int id = Needed("id");
    std::string name = Needed("name");
    std::string picture = Optional("picture");  // name of a drawing, like `card` and `cardBack`
    // Front and back of a card that introduces the character, as drawings.
    std::string card = Optional("card"), cardBack = Optional("card_back");
};

// Several stories about the same characters, under one name.
struct Title : Json::Record {
    int id = Needed("id");
    std::string folder = Needed("domain");  // name of the folder with its files
    std::string name = Needed("name");
    std::string kana = Needed("kana");  // the name as it is pronounced, for the search
    std::string caption = Needed("caption");
    std::string introduction = Needed("introduction");
    std::string releaseDate = Needed("released");  // such as "2024-04-01"
    // Four colours each, in which the app shows the title.
    std::vector<std::string> backgroundColours = Needed("background_colours");
    std::vector<std::string> textColours = Needed("text_colours");
    Character mainCharacter = Needed("character");
    std::vector<Character> otherCharacters = Nullable("other_characters");
    std::vector<Story> stories = Needed("stories");

    const std::string& CaptionOf(const Story& story) const {
        return story.caption.empty() ? caption : story.caption;
    }
};

}  // namespace Sample
