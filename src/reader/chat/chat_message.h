// What a line of a chat is, by the brackets that its text has.
#pragma once

enum class ChatMessage { Speech, Thought, Stamp, Narration };

ChatMessage KindOf(std::string_view message);
std::string RemoveKakko(std::string_view text);  // the text without the brackets of speech and thought

// The pictures that go with a line, by their names' endings; of several the last one counts.
struct ChatPictures {
    std::string icon;     // the speaker's
    std::string heroine;  // the reader's own
    std::string stamp;    // shown instead of the words

    explicit ChatPictures(const std::vector<std::string>& names);
};
