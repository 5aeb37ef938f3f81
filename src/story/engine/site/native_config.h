// A configuration that stores the reader's position on this device, separately for each story.
#pragma once

#include "story/engine/site/config.h"

namespace ScriptEngine {

class NativeConfig : public Config {
public:
    void SaveLocal() const;  // saves the script, its current sheet and the choices
    // Loads the stored position. Null if nothing is stored, or if it can't be read.
    static std::shared_ptr<Config> LoadLocal(std::string_view gstoryType);
    static void ClearLocal(std::string_view gstoryType);
};

}  // namespace ScriptEngine
