// The prompts that open chapters and stories: for points, for a video, before their time. Tests put
// prompts of their own in place with SetService.
#pragma once

#include "platform/device/service.h"
#include "shared/story/story_action.h"

class UnlockPrompts {
public:
    virtual ~UnlockPrompts() = default;
    // `closed` shows what the prompt has changed.
    virtual void Open(const StoryAction& action, std::function<void()> closed);
};
