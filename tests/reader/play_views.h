// The views of the play scene over a story engine that runs, in landscape: 800 x 450 units, one pixel each.
#pragma once

#include "platform/ui/lists/arrangement.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/site/permanent_memory.h"
#include "story/engine/site/site_config.h"
#include "tests/support/screen.h"

class PlayViews : public Screen {
protected:
    PlayViews() : Screen({800, 450}) {
        Root()->Get<UIRoot>()->SetDesignSize({800, 450});
        ScriptEngine::PermanentMemory::Set(ScriptEngine::PermanentMemory::STORY, {{"language", "Japanese"}});
        const Color ink{1 / 255.0f, 1 / 255.0f, 1 / 255.0f, 1};
        ScriptEngine::Site::SelectorConfig::Instance() = {.TextColor = ink};
        ScriptEngine::Site::HistoryConfig::Instance() = {.TextColor = ink};
        ScriptEngine::Site::ErrorConfig::Instance() = {.TextColor = ink};
        handler_ = Object::Create("Story")->Add<ScriptEngine::StoryHandler>();
    }

    ScriptEngine::StoryHandler* handler_;
};
