// Lies over the stage while a story comes from a test server: loads any story, goes through it quickly, shows
// the engine's log, and plays packages that a developer sends.
#pragma once

#include "core/settings.h"
#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "story/engine/debug/package_manager.h"
#include "story/engine/site/config.h"
#include "story/engine/site/text_progress.h"

namespace ScriptEngine {

// Parts of the addresses of test servers.
inline Setting<std::vector<std::string>> DEBUG_HOSTS{"DEBUG_HOSTS", {}};

class DebugDialog : public Component, public SceneSingleton<DebugDialog> {
public:
    static bool IsDebug(const Config& config);
    static void ShowLog();  // opens the dialog where the scene has none yet

    void Dump();  // the engine's log
    void Print(const std::string& text);

    void OnPressLoad();
    void OnPressInfo();
    void OnPressError();
    void OnPressListen() { packager_.Listen(); }  // to packages, or no longer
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
