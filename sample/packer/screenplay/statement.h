// A screenplay as a list of statements, in the order of its lines.
#pragma once

namespace StoryPacker {

// In letters. If there are more before a colon, the line has no speaker.
inline constexpr std::size_t kMaxSpeakerLength = 8;

// One box of text. Without a speaker, it is narration.
struct Speech {
    std::string speaker;
    std::vector<std::string> lines;
};

// A change on the stage: "> ren laugh".
struct Direction {
    std::vector<std::string> words;
};

struct Choice {
    int line;
    std::string text;
    std::string label;  // the label at which the story continues
    std::string mark;   // a word that later conditions test; may be empty
    int hearts = 0;     // the price
};

struct Question {
    std::vector<Choice> choices;
};

// A position to which choices and jumps lead: "== name".
struct Label {
    std::string name;
};

// Continues the story at a label: "-> name".
struct Jump {
    std::string label;
};

// "> if mark": the statements up to the next "> else" or "> end" are only shown if the reader made the choice
// with this mark.
struct Condition {
    std::string mark;
};
struct Else {};            // "> else"
struct EndOfCondition {};  // "> end"

using StatementContent =
    std::variant<Speech, Direction, Question, Label, Jump, Condition, Else, EndOfCondition>;

struct Statement {
    int line;
    StatementContent content;
};

struct Screenplay {
    std::filesystem::path file;
    std::string number;  // such as "第1話"; empty if the story has only one chapter
    std::string title;
    std::vector<Statement> statements;
};

}  // namespace StoryPacker
