// Finds a story's speakers by the placeholders in its texts.
#pragma once

#include <unordered_set>

#include "story/model/units/story_body.h"

namespace ScriptEngine {

class SpeakerIndex {
public:
    struct Member {
        OptionalText name;
        std::unordered_set<std::string> pictures;
    };

    explicit SpeakerIndex(const StoryBody& story) {
        for (const auto& [index, speaker] : story.Speakers) {
            members_[fmt::format("[{}]", index)] = {speaker.Name,
                                                    {speaker.Images.begin(), speaker.Images.end()}};
        }
    }

    // The speaker for a placeholder such as "[2]", or null.
    const Member* Find(const std::string& placeholder) const {
        const auto found = members_.find(placeholder);
        return found == members_.end() ? nullptr : &found->second;
    }

private:
    std::unordered_map<std::string, Member> members_;
};

}  // namespace ScriptEngine
