// A configuration that keeps its place in the story on this phone, one for each kind of story.
#pragma once

#include "story/engine/site/config.h"

namespace ScriptEngine {

class NativeConfig : public Config {
public:
    void SaveLocal() const;  // script, sheet and choices
    // Null when nothing is kept, or when it can't be read.
    static std::shared_ptr<Config> LoadLocal(std::string_view gstoryType);
    static void ClearLocal(std::string_view gstoryType);
};

}  // namespace ScriptEngine
