#include "story/engine/stage/player_effect.h"

#include "story/engine/loop/story_handler.h"
#include "story/model/units/acts.h"

namespace ScriptEngine {

void PlayerEffect::Setup(const std::shared_ptr<ArticlePlayer>& player) {
    Release();
    if (player) acting_ = Start(Acting(player));
}

Task<> PlayerEffect::Acting(std::shared_ptr<const ArticlePlayer> player) {
    for (const std::shared_ptr<Unit>& unit : player->Units) {
        if (const auto* sleep = unit->As<ActSleep>()) co_await Seconds{sleep->Span};
        const auto* order = unit->As<ActPlayerOrder>();
        if (!order || order->Order != PlayerOrderType::NEXT) continue;
        co_await NextFrame{};  // the current step isn't completely shown yet
        co_await Until([] {
            StoryHandler* story = StoryHandler::Singleton();
            return !story || story->ReadyToNext();
        });
        co_return;  // the next step is shown now, so the remaining orders don't apply
    }
}

}  // namespace ScriptEngine
