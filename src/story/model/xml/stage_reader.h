// Sets the stage for one TEXT element: its pictures with their motions, animations, models and particles.
#pragma once

#include <pugixml.hpp>

#include "story/model/settings.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

void GenerateLayerImage(pugi::xml_node node, ArticleBlock& block);
void GenerateLayerAnimation(pugi::xml_node node, ArticleBlock& block);
void GenerateLive2D(pugi::xml_node node, ArticleBlock& block);
void GenerateParticles(pugi::xml_node node, const StorySettings& settings, ArticleBlock& block);

}  // namespace ScriptEngine
