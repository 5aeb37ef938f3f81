// A game that is played before or after a chapter, as its file tells it: sample/content/seekstory/README.md.
#pragma once

#include "sample/packer/mistake.h"

namespace StoryPacker {

struct GameEffect {
    int line;
    std::string kind;  // notice, think, find
    std::string text;  // or the evidence that is found
    std::string way;   // how the reader keeps the evidence: screenshot, save; empty: it is only shown
};

// What somebody says, or a line of their profile with its heading.
struct Note {
    int line;
    std::string who;
    std::string text;
    std::vector<GameEffect> effects = {};
};

struct Clue {
    int line;
    std::string id, drawing;
    std::string name = {}, caption = {};
};

struct Account {
    int line;
    std::string name, drawing;  // the reader has no drawing
    std::vector<Note> profile = {};
};

struct Post {
    std::string date = {}, place = {}, picture = {};
    bool playsWhenOpened = false;  // its effects wait until its picture is opened
    std::vector<Note> notes;       // the post itself, then its comments
};

struct Game {
    std::filesystem::path file;
    std::string title;
    std::string chapter;  // its screenplay: "monday/hat.txt"
    bool isAfter = false;
    std::string music;  // empty: the story's plays on
    std::vector<Clue> clues;
    std::vector<Account> people;
    std::vector<Post> posts;
};

Game ReadGame(const std::filesystem::path& file, std::string_view text, Mistakes& mistakes);

}  // namespace StoryPacker
