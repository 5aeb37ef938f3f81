// Kinds of chat messages, told apart by the brackets in their text.
#pragma once

enum class ChatMessageKind { Speech, Thought, Stamp, Narration };

ChatMessageKind KindOf(std::string_view message);
std::string RemoveKakko(std::string_view text);  // the text without the brackets of speech and thought

// Picture files of a chat message, told apart by the ends of their names. The last file of each kind counts.
struct ChatPictures {
    std::string icon;     // icon of the speaker
    std::string heroine;  // icon of the reader's own character
    std::string stamp;    // picture that is shown instead of the text

    explicit ChatPictures(const std::vector<std::string>& names);
};
