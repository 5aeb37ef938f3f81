// Formats texts for the reader's text box, which is a grid with a cell for each letter.
#pragma once

namespace StoryPacker {

// Returns a message if the lines don't fit into the box or use the sign * wrongly, otherwise nothing.
std::optional<std::string> CheckFit(const std::vector<std::string>& lines);

// Returns a message if a word in braces isn't one of the reader's names, otherwise nothing.
std::optional<std::string> CheckBraces(std::string_view line);

// Returns a message if the app would take a word in square brackets for a placeholder or tag, otherwise
// nothing.
std::optional<std::string> CheckSquareBrackets(const std::string& line);

// Joins the lines to one text with the app's placeholders and colour tags, and fills each line except the
// last up to the box's edge.
std::string FormatText(const std::vector<std::string>& lines);

// The chapter's number and title as a text, centred in the box.
std::string FormatTitle(const std::string& number, const std::string& title);

// Joins the lines for novels and chats, which break lines automatically. Speech is put in brackets.
std::string FormatPageText(const std::vector<std::string>& lines, bool isSpeech);

// Indents a novel's paragraph by a wide space, unless it starts with a bracket.
std::string FormatParagraph(const std::string& text);

// Returns a message if the text doesn't fit on the button of a choice or contains markup, otherwise nothing.
std::optional<std::string> CheckChoiceFit(const std::string& text);

}  // namespace StoryPacker
