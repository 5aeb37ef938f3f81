// What a reader takes for one letter may be many characters: a family of emoji, an accent on its letter. And
// not all letters follow each other to the right.
#pragma once

namespace Graphemes {

// The bytes at which letters begin, and the text's end.
std::vector<std::size_t> Edges(std::string_view text);

// Whether it is meant to be a picture in colour.
bool IsEmoji(std::string_view letter);

// How deep each byte of the text lies in others that run the other way: what is odd runs to the left. Empty
// where everything runs to the right.
std::vector<std::uint8_t> BidiLevels(std::string_view text);

// The order in which such a line is seen, from left to right.
std::vector<int> OrderOnLine(std::span<const std::uint8_t> levels);

}  // namespace Graphemes
