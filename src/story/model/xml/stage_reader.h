// Reads the pictures, animations, models and particles of a TEXT element.
#pragma once

#include <pugixml.hpp>

#include "story/model/settings.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

// Add what the element `node` describes to the block.
void GenerateLayerImage(pugi::xml_node node, ArticleBlock& block);
void GenerateLayerAnimation(pugi::xml_node node, ArticleBlock& block);
void GenerateLive2D(pugi::xml_node node, ArticleBlock& block);
void GenerateParticles(pugi::xml_node node, const StorySettings& settings, ArticleBlock& block);

}  // namespace ScriptEngine
