// A panel for developers over the stage, if a story comes from a test server. It loads any story, skips
// through it, shows the engine's log, and plays packages that a developer sends.
#pragma once

#include "core/settings.h"
#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "story/engine/debug/package_manager.h"
#include "story/engine/site/config.h"
#include "story/engine/site/text_progress.h"

namespace ScriptEngine {

// Parts of the addresses of test servers. Other servers' addresses contain none of them.
inline Setting<std::vector<std::string>> DEBUG_HOSTS{"DEBUG_HOSTS", {}};

class DebugDialog : public Component, public SceneSingleton<DebugDialog> {
public:
    static bool IsDebug(const Config& config);  // whether the story comes from a test server
    static void ShowLog();                      // opens the panel if necessary, and updates it

    void Dump();                          // shows memory use and the engine's log
    void Print(const std::string& text);  // replaces the text in the panel's log

    void OnPressLoad();   // starts the story whose ids are in the input fields
    void OnPressInfo();   // shows the configuration, the downloaded scripts and the log
    void OnPressError();  // shows all errors since the app started
    void OnPressListen() { packager_.Listen(); }  // starts or stops receiving packages
    void OnPressBack() { SetSpeed(TextSpeed::AUTO_BACK); }
    void OnPressSkip() { SetSpeed(TextSpeed::SKIP); }

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    static void SetSpeed(TextSpeed speed);
    std::string FieldText(std::string_view name) const;
    void ShowMemory() const;

    PackageManager packager_;
};

}  // namespace ScriptEngine
