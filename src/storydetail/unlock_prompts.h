// The prompts that open chapters for points, a video or a bundle. None is built yet: the popup leaves out the
// buttons that need one, and chapters that have to be unlocked take no taps. Who builds a prompt derives from
// this class, and puts his in place with SetService at the start of the app.
#pragma once

#include "platform/device/service.h"
#include "storydetail/rules/story_action.h"

class UnlockPrompts {
public:
    virtual ~UnlockPrompts() = default;
    virtual bool Has([[maybe_unused]] const StoryAction& action) const { return false; }
    // `closed` shows what the prompt has changed.
    virtual void Open([[maybe_unused]] const StoryAction& action,
                      [[maybe_unused]] std::function<void()> closed) {}
};
