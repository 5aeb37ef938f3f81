#include "story/engine/stage/player_effect.h"

#include "story/engine/loop/story_handler.h"
#include "story/model/units/acts.h"

namespace ScriptEngine {

void PlayerEffect::Setup(const std::shared_ptr<ArticlePlayer>& player) {
    Release();
    if (player) acting_ = Start(Acting(player));
}

// A piece that is gone has no orders any more: once the story has gone on, the next piece's count.
Task<> PlayerEffect::Acting(std::shared_ptr<const ArticlePlayer> player) {
    for (const std::shared_ptr<Unit>& unit : player->Units) {
        const auto* sleep = unit->As<ActSleep>();
        const auto* order = unit->As<ActPlayerOrder>();
        if (sleep) co_await Seconds{sleep->Span};
        if (!order || order->Order != PlayerOrderType::NEXT) continue;
        do {
            co_await NextFrame{};  // the piece is still being shown
        } while (StoryHandler::Singleton() && !StoryHandler::Singleton()->ReadyToNext());
        co_return;
    }
}

}  // namespace ScriptEngine
