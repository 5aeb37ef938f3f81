// Reads and writes story scripts in XML.
#pragma once

#include "story/model/settings.h"
#include "story/model/units/story_body.h"

namespace ScriptEngine {

class Adapter {
public:
    explicit Adapter(StorySettings settings = {}) : settings_(std::move(settings)) {}

    Result<std::shared_ptr<StoryBody>> LoadXml(std::string_view text) const;

    // Writes everything that LoadXml can read. What only JSON scripts support is left out or simplified: for
    // example, a label in another form than "s2.t5" is reduced to the first number in it.
    std::string SaveXml(const StoryBody& story) const;

private:
    StorySettings settings_;
};

}  // namespace ScriptEngine
