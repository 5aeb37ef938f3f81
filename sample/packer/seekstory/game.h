// A game that is played before or after a chapter, as described in its file: see
// sample/content/seekstory/README.md.
#pragma once

#include "sample/packer/mistake.h"

namespace StoryPacker {

// A notification, a thought or a piece of evidence that appears when the reader sees a text.
struct GameEffect {
    int line;                // line in the game's file, for messages
    std::string kind;        // notice, think, find
    std::string text;        // the text to show; for "find": the id of the evidence
    std::string saveMethod;  // how the reader saves the evidence: screenshot or save; empty: it is only shown
};

// A text in the game: a post, a comment, or a line of a profile.
struct FeedEntry {
    int line;
    std::string writerOrHeading;  // name of the writer or, in a profile, the line's heading
    std::string text;
    std::vector<GameEffect> effects = {};
};

// A piece of evidence. The game ends when the reader has found all of them.
struct Clue {
    int line;
    std::string id, drawingName;
    std::string name = {}, caption = {};  // shown in the list of evidence
};

// A person in the game's social network.
struct Account {
    int line;
    std::string name, drawingName;  // the reader's own account has no drawing
    std::vector<FeedEntry> profile = {};
};

struct Post {
    std::string date = {}, place = {}, picture = {};  // `picture`: the name of a drawing
    bool playsEffectsWhenOpened = false;              // the post's effects wait until its picture is opened
    std::vector<FeedEntry> entries;                   // the post's text, then its comments
};

struct Game {
    std::filesystem::path file;
    std::string title;
    std::string chapter;          // the file of its screenplay: "monday/hat.txt"
    bool isAfterChapter = false;  // false: played before the chapter
    std::string music;            // empty: the story's music continues
    std::vector<Clue> clues;
    std::vector<Account> accounts;
    std::vector<Post> posts;
};

Game ReadGame(const std::filesystem::path& file, std::string_view text, Mistakes& mistakes);

}  // namespace StoryPacker
