// Splits texts into what readers see as letters, such as a letter with its accent or an emoji made of several
// characters, and finds right-to-left text.
#pragma once

namespace Graphemes {

// The byte offset of each letter, and of the text's end.
std::vector<std::size_t> Boundaries(std::string_view text);

bool IsEmoji(std::string_view letter);

// The embedding level of each byte: text with an odd level runs from right to left. Empty if the whole text
// runs from left to right.
std::vector<std::uint8_t> BidiLevels(std::string_view text);

// The indices of a line's letters in the order in which they are shown, from left to right.
std::vector<int> VisualOrder(std::span<const std::uint8_t> levels);

}  // namespace Graphemes
