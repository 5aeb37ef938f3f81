/*
 * Hands web addresses to GIO, which starts the default browser, and shares text by copying it to
 * SDL's clipboard.
 */
#include "platform/device/external_apps.h"

#include <SDL.h>
#include <gio/gio.h>

#include "platform/log.h"

namespace {
bool HasWindow() {
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::string_view(driver) != "dummy" && std::string_view(driver) != "offscreen";
}
}  // namespace

bool ExternalApps::IsWebAddress(std::string_view url) {
    return url.starts_with("https://") || url.starts_with("http://");
}

bool ExternalApps::OpenUrl(const std::string& url) {
    if (!IsWebAddress(url)) {
        Log::Warning("Not a web address: {}", url);
        return false;
    }
    // This counts as success, so a run without a window doesn't reach onNoBrowser.
    if (!HasWindow()) {
        Log::Info("A page outside the app isn't opened without a window");
        return true;
    }
    if (g_app_info_launch_default_for_uri(url.c_str(), nullptr, nullptr) != FALSE) return true;
    Log::Info("No app on this device opens web pages");
    // The function inside may be unset, and calling an empty std::function throws.
    if (*onNoBrowser) (*onNoBrowser)();
    return false;
}

bool ExternalApps::Share(const std::string& text, const std::string& url) {
    Copy(fmt::format("{}\n{}", text, url));
    return false;
}
void ExternalApps::Copy(const std::string& text) { SDL_SetClipboardText(text.c_str()); }
