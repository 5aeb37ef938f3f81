// Writes the pictures, animations, models and particles of a block: the counterpart of stage_reader.h.
#pragma once

#include <pugixml.hpp>

#include "story/model/settings.h"
#include "story/model/units/articles.h"

namespace ScriptEngine {

// Add a picture, animation or model to `node`, a TEXT element.
void AppendStoryImage(const ArticleImage& image, const StorySettings& settings, pugi::xml_node node);
void AppendStoryAnimation(const ArticleAnimation& animation, pugi::xml_node node);
void AppendStoryModel(const ArticleLive2D& model, pugi::xml_node node);

}  // namespace ScriptEngine
