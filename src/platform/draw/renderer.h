// Shows frames in a window.
#pragma once

#include "platform/draw/draw_list.h"

struct SDL_Window;

class Renderer {
public:
    // Draws with the graphics processor if there is one, otherwise in memory.
    static std::unique_ptr<Renderer> Make(SDL_Window* window);
    virtual ~Renderer() = default;
    virtual void Show(const Frame& frame) = 0;
};
