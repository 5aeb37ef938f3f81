// The views of a visual novel, with a story engine but no story: the test sets what they show. In landscape
// format, 800 x 450 units.
#pragma once

#include "platform/scene/layout.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/site/permanent_memory.h"
#include "story/engine/site/site_config.h"
#include "tests/support/data_run.h"
#include "tests/support/screen.h"

class PlayScreen : public DataRun, public Screen {
protected:
    explicit PlayScreen(const char* language = "Japanese") : Screen({800, 450}) {
        using namespace ScriptEngine;
        Root()->Get<UIRoot>()->SetDesignSize({800, 450});
        // The language and the colours are set before the engine and the views exist, so these
        // find them when they start.
        PermanentMemory::Set(PermanentMemory::STORY, {{"language", language}});
        const Color ink{1 / 255.0f, 1 / 255.0f, 1 / 255.0f, 1};
        Site::SelectorConfig::Instance() = {.TextColor = ink};
        Site::HistoryConfig::Instance() = {.TextColor = ink};
        Site::ErrorConfig::Instance() = {.TextColor = ink};
        auto* room = Object::Create("Room", Root())->Add<Texture>();
        room->SetPictureName("bookshop");
        room->SetSize({800, 450});
        // The order matters: the engine comes before the views, and the play setting arrives after
        // a few frames, when the views have had time to start.
        handler_ = Object::Create("Story")->Add<StoryHandler>();
        Layout::Load("Prefabs/Reader/Views")->Instantiate(Root());
        Tick(3);
        handler_->OnReceivePlaySetting(PlaySetting::Load());
    }

    // Belongs to the handler, so the reference is valid only as long as the handler lives.
    ScriptEngine::DelegateEngine2Site& Engine() { return handler_->Engine2Site; }
    ScriptEngine::TextSpeed Speed() const { return handler_->Progress()->CurrentSpeed; }

    // Set at the end of construction, and not owned: the component belongs to the object "Story".
    ScriptEngine::StoryHandler* handler_;
};
