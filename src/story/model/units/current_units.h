// All that the story shows at its current step. The player updates it; the stage and the scrolling views read
// it.
#pragma once

#include "story/model/units/articles.h"

namespace ScriptEngine {

struct CurrentUnits {
    static constexpr std::size_t LAYER_COUNT = 10;         // the index in the arrays is a FarType
    static constexpr std::size_t SOUND_CHANNEL_COUNT = 3;  // the index is a SoundSourceType

    std::shared_ptr<ArticleText> CurrentText;
    std::array<std::shared_ptr<ArticleImage>, LAYER_COUNT> CurrentImages;
    std::shared_ptr<ArticleImage> ParticlesImage;
    std::array<std::shared_ptr<ArticleAnimation>, LAYER_COUNT> CurrentAnimations;
    std::array<std::shared_ptr<ArticlePrefab>, LAYER_COUNT> CurrentPrefabs;
    std::array<std::shared_ptr<ArticleSound>, SOUND_CHANNEL_COUNT> Sounds;
    std::shared_ptr<ArticleCamera> CurrentCamera;
    std::shared_ptr<ArticleMovie> CurrentMovie;
    std::shared_ptr<ArticleAlarm> CurrentAlarm;
    std::shared_ptr<ArticlePlayer> CurrentPlayer;
    std::shared_ptr<ArticleSelector> CurrentSelector;
};

}  // namespace ScriptEngine
