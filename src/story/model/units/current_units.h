// All that the story shows at its current step. The player updates it; the stage and the scrolling views read
// it.
#pragma once

#include "story/model/units/articles.h"

namespace ScriptEngine {

struct CurrentUnits {
    static constexpr std::size_t LAYERS = 10;         // indexed by FarType
    static constexpr std::size_t SOUND_CHANNELS = 3;  // indexed by SoundSourceType

    std::shared_ptr<ArticleText> CurrentText;
    std::array<std::shared_ptr<ArticleImage>, LAYERS> CurrentImages;
    std::shared_ptr<ArticleImage> ParticlesImage;
    std::array<std::shared_ptr<ArticleAnimation>, LAYERS> CurrentAnimations;
    std::array<std::shared_ptr<ArticlePrefab>, LAYERS> CurrentPrefabs;
    std::array<std::shared_ptr<ArticleSound>, SOUND_CHANNELS> Sounds;
    std::shared_ptr<ArticleCamera> CurrentCamera;
    std::shared_ptr<ArticleMovie> CurrentMovie;
    std::shared_ptr<ArticleAlarm> CurrentAlarm;
    std::shared_ptr<ArticlePlayer> CurrentPlayer;
    std::shared_ptr<ArticleSelector> CurrentSelector;
};

}  // namespace ScriptEngine
