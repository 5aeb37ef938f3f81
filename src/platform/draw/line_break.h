// Decides where a line of Japanese or English text may break.
#pragma once

namespace LineBreak {

struct Character {
    char32_t code;
    std::size_t length;  // in bytes
};
// Reads the character that begins at byte `at`. Each byte of invalid UTF-8 counts as a character.
Character ReadCharacter(std::string_view text, std::size_t at);

bool IsAllowed(char32_t before, char32_t after);
// Whether a phrase ends between these two characters: Japanese words end in hiragana, and seldom begin with
// it.
bool IsBetweenPhrases(char32_t before, char32_t after);
// Whether `first` begins a polite word such as ご了承. `before` must be a particle.
bool IsPoliteWord(char32_t before, char32_t first, char32_t second);

}  // namespace LineBreak
