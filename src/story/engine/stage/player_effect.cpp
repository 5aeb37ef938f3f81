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
        co_await NextFrame{};  // this piece is still being assigned
        co_await Until([] {
            StoryHandler* story = StoryHandler::Singleton();
            return !story || story->ReadyToNext();
        });
        co_return;  // the story shows the next piece now: the remaining orders are void
    }
}

}  // namespace ScriptEngine
