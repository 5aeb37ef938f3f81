// Finds a story's speakers by the placeholders in its texts.
#pragma once

#include <unordered_set>

#include "story/model/units/story_body.h"

namespace ScriptEngine {

class SpeakerIndex {
public:
    struct Entry {
        OptionalText name;
        std::unordered_set<std::string> pictureNames;
    };

    explicit SpeakerIndex(const StoryBody& story) {
        for (const auto& [index, speaker] : story.Speakers) {
            entries_[fmt::format("[{}]", index)] = {speaker.Name,
                                                    {speaker.Images.begin(), speaker.Images.end()}};
        }
    }

    // The speaker for a placeholder such as "[2]", or null.
    const Entry* Find(const std::string& placeholder) const {
        const auto found = entries_.find(placeholder);
        return found == entries_.end() ? nullptr : &found->second;
    }

private:
    std::unordered_map<std::string, Entry> entries_;
};

}  // namespace ScriptEngine
