// What a screenplay is made of.
#pragma once

namespace StoryPacker {

inline constexpr std::size_t kLongestSpeaker = 8;  // letters: a colon behind more of them belongs to a text

// One box of text. Without a speaker the story itself tells.
struct Speech {
    std::string speaker;
    std::vector<std::string> lines;
};

// "> ren laugh": something changes on the stage.
struct Direction {
    std::vector<std::string> words;
};

struct Choice {
    int line;
    std::string text;
    std::string label;  // where the story goes on
    std::string mark;   // what later conditions ask for; may be empty
    int hearts = 0;     // its price
};

struct Question {
    std::vector<Choice> choices;
};

struct Label {
    std::string name;
};

struct Jump {
    std::string label;
};

// What stands between these is told only to those who made the choice with the mark.
struct Condition {
    std::string mark;
};
struct Otherwise {};
struct EndOfCondition {};

using Act = std::variant<Speech, Direction, Question, Label, Jump, Condition, Otherwise, EndOfCondition>;

struct Statement {
    int line;
    Act act;
};

struct Screenplay {
    std::filesystem::path file;
    std::string number;  // "第1話"; none where there is no other
    std::string title;
    std::vector<Statement> statements;
};

}  // namespace StoryPacker
