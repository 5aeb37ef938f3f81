// Units to fill a stage with.
#pragma once

#include "platform/scene/geometry.h"
#include "story/model/units/articles.h"
#include "story/model/units/placements.h"

namespace ScriptEngine {

// With children.
template <class T>
std::shared_ptr<T> Make(std::initializer_list<std::shared_ptr<Unit>> units = {}) {
    const auto unit = std::make_shared<T>();
    for (const auto& child : units) unit->UnitsAdd(child);
    return unit;
}

// As large as its picture, unless scales say how much of the stage it fills.
std::shared_ptr<ActFix> MakeFix(AnchorType origin = AnchorType::CENTER, Vec2 scale = Vec2(0));
std::shared_ptr<ArticleImage> MakeImage(const std::string& name,
                                        std::initializer_list<std::shared_ptr<Unit>> acts = {MakeFix()});
std::shared_ptr<ArticleCamera> MakeCamera(CameraEffectType effect);

}  // namespace ScriptEngine
