// Where the frames of a window go.
#pragma once

#include "platform/draw/draw_list.h"

struct SDL_Window;

class Device {
public:
    // Draws with the graphics processor where there is one, otherwise in memory.
    static std::unique_ptr<Device> Make(SDL_Window* window);
    virtual ~Device() = default;
    virtual void Show(const Frame& frame) = 0;
};
