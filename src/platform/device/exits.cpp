/*
 * Passes addresses to the system's opener through SDL and puts shared text on the clipboard;
 * OpenUrl returns nothing, so a refused or failed address shows only in the log.
 */
#include "platform/device/exits.h"

#include <SDL.h>

#include "platform/log.h"

namespace {
// SDL returns null here until its video part is started. The two named drivers run without a
// visible window.
bool HasWindow() {
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver && std::string_view(driver) != "dummy" && std::string_view(driver) != "offscreen";
}
}  // namespace

void Exits::OpenUrl(const std::string& url) {
    // The address becomes an argument of the system's opener, which would take "-…" for an option.
    const bool hasScheme = !url.empty() && std::isalpha(static_cast<unsigned char>(url[0]));
    if (!hasScheme) return Log::Warning("Not an address: {}", url);
    if (!HasWindow()) return Log::Info("A page outside the app isn't opened without a window");
    if (SDL_OpenURL(url.c_str()) != 0) Log::Warning("The page can't be opened: {}", SDL_GetError());
}

void Exits::Share(const std::string& text, const std::string& url) { Copy(fmt::format("{}\n{}", text, url)); }
void Exits::Copy(const std::string& text) { SDL_SetClipboardText(text.c_str()); }
