// The reader's text box: a grid of cells, one for each letter.
#pragma once

namespace StoryPacker {

// What keeps the lines from the box; none when they fit.
std::optional<std::string> CheckFit(const std::vector<std::string>& lines);

// A word in braces that the reader would see as it is typed.
std::optional<std::string> UnknownNameIn(std::string_view line);

// A word in square brackets that the app would take for a name, a colour or a line's end.
std::optional<std::string> MarkIn(const std::string& line);

// The lines as one text for the box: its words for names and colours, each line filled up to the box's edge.
std::string TextOf(const std::vector<std::string>& lines);

// A chapter's title behind its number, if it has one: alone in the middle of the box.
std::string TitleTextOf(const std::string& number, const std::string& title);

// The same for a page, which breaks lines by itself. What somebody says stands in brackets.
std::string PageTextOf(const std::vector<std::string>& lines, bool isSpeech);

// As in print: it begins with a wide space, unless with a bracket.
std::string ParagraphOf(const std::string& text);

// What keeps the text from a choice's plate.
std::optional<std::string> CheckChoiceFit(const std::string& text);

}  // namespace StoryPacker
