// Where a line of Japanese or English text may end.
#pragma once

namespace LineBreak {

// The character at a byte of the text, and how many bytes it has. Broken UTF-8 counts byte by byte.
struct Character {
    char32_t code;
    std::size_t length;
};
Character Read(std::string_view text, std::size_t at);

// Between two characters that follow each other.
bool IsAllowed(char32_t before, char32_t after);
// Of these places, those that no word is cut by: Japanese words end in hiragana, and seldom begin with it.
bool IsBetweenPhrases(char32_t before, char32_t after);
// "ご了" after a particle: the phrase begins with its ご.
bool IsPoliteWord(char32_t before, char32_t first, char32_t second);

}  // namespace LineBreak
