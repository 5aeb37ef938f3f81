// Reads and writes stories in their XML dialect.
#pragma once

#include "story/model/settings.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

class Adapter {
public:
    explicit Adapter(StorySettings settings = {}) : settings_(std::move(settings)) {}

    Result<std::shared_ptr<StoryBody>> LoadXml(std::string_view text) const;

    // Has a word for all that LoadXml makes. What only a JSON script can say (labels of other kinds, free
    // motions) is left out.
    std::string SaveXml(const StoryBody& story) const;

private:
    StorySettings settings_;
};

}  // namespace ScriptEngine
