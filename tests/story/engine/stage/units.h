// Creates units for tests of the stage.
#pragma once

#include "platform/scene/geometry.h"
#include "story/model/units/articles.h"
#include "story/model/units/placements.h"

namespace ScriptEngine {

template <class T>
std::shared_ptr<T> Make(std::initializer_list<std::shared_ptr<Unit>> units = {}) {
    const auto unit = std::make_shared<T>();
    for (const auto& child : units) unit->UnitsAdd(child);
    return unit;
}

// By default, a picture has its own size. `scale` gives its size as a share of the stage.
std::shared_ptr<ActFix> MakeFix(AnchorType origin = AnchorType::CENTER, Vec2 scale = Vec2(0));
std::shared_ptr<ArticleImage> MakeImage(const std::string& name,
                                        std::initializer_list<std::shared_ptr<Unit>> acts = {MakeFix()});
std::shared_ptr<ArticleCamera> MakeCamera(CameraEffectType effect);

}  // namespace ScriptEngine
