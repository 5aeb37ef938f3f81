// All that the story shows at its current step. The player updates it; the stage and the scrolling views read
// it.
#pragma once

#include "story/model/units/articles.h"

namespace ScriptEngine {

struct CurrentUnits {
    static constexpr std::size_t LAYERS = 10;         // the index in the arrays is a FarType
    static constexpr std::size_t SOUND_CHANNELS = 3;  // the index is a SoundSourceType

    std::shared_ptr<ArticleText> CurrentText;
    std::array<std::shared_ptr<ArticleImage>, LAYERS> CurrentImages;
    std::shared_ptr<ArticleImage> ParticlesImage;  // the picture of rain, smoke or other particles
    std::array<std::shared_ptr<ArticleAnimation>, LAYERS> CurrentAnimations;
    std::array<std::shared_ptr<ArticlePrefab>, LAYERS> CurrentPrefabs;  // the app's layouts
    std::array<std::shared_ptr<ArticleSound>, SOUND_CHANNELS> Sounds;   // music, effect and voice
    std::shared_ptr<ArticleCamera> CurrentCamera;                       // effects on the whole stage
    std::shared_ptr<ArticleMovie> CurrentMovie;
    std::shared_ptr<ArticleAlarm> CurrentAlarm;        // a message from the story to the app
    std::shared_ptr<ArticlePlayer> CurrentPlayer;      // lets the story continue without a tap
    std::shared_ptr<ArticleSelector> CurrentSelector;  // the question
};

}  // namespace ScriptEngine
