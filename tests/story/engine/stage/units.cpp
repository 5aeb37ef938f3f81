/*
 * Builds placements, images and camera effects in one call each. Acts go in as child units, so the
 * camera article that the stage receives for a step has a single child, which carries the effect.
 */
#include "tests/story/engine/stage/units.h"

namespace ScriptEngine {

std::shared_ptr<ActFix> MakeFix(AnchorType origin, Vec2 scale) {
    const auto fix = Make<ActFix>();
    fix->Origin = origin;
    fix->WidthScale = scale.x;
    fix->HeightScale = scale.y;
    return fix;
}

std::shared_ptr<ArticleImage> MakeImage(const std::string& name,
                                        std::initializer_list<std::shared_ptr<Unit>> acts) {
    const auto image = Make<ArticleImage>(acts);
    image->Name = name;
    return image;
}

std::shared_ptr<ArticleCamera> MakeCamera(CameraEffectType effect) {
    const auto act = Make<ActEffect>();
    act->Camera = effect;
    return Make<ArticleCamera>({act});
}

}  // namespace ScriptEngine
