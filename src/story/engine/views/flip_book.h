// Pictures that follow one another like the pages of a flip book, for as long as they are shown.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/sprite.h"

namespace ScriptEngine {

class NReadyDialog : public Component, public SceneSingleton<NReadyDialog> {
public:
    void Show() { WidgetObject->SetShown(true); }
    void Hide() { WidgetObject->SetShown(false); }

    // Set by the layout.
    Ref<Object> WidgetObject;
    Ref<Sprite> SpriteBooks;
    std::vector<std::string> Books;  // at least one

protected:
    void OnCreate() override { Hide(); }
    void OnUpdate() override;
};

}  // namespace ScriptEngine
