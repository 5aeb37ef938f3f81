// An animation that shows pictures in turn, like the pages of a flip book.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/sprite.h"

namespace ScriptEngine {

// In spite of its name, this isn't the icon that asks for a tap: that is ReadyDialog.
class NReadyDialog : public Component, public SceneSingleton<NReadyDialog> {
public:
    void Show() { WidgetObject->SetShown(true); }
    void Hide() { WidgetObject->SetShown(false); }

    Ref<Object> WidgetObject;
    Ref<Sprite> SpriteBooks;
    std::vector<std::string> Books;  // names of the pictures

protected:
    void OnCreate() override { Hide(); }
    void OnUpdate() override;
};

}  // namespace ScriptEngine
