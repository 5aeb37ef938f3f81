/*
 * Blocks or allows the system's screen saver through SDL.
 */
#include "platform/device/screen_light.h"

#include <SDL.h>

void ScreenLight::KeepOn(bool on) {
    if (on)
        SDL_DisableScreenSaver();
    else
        SDL_EnableScreenSaver();
}
