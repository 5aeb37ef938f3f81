// An animation that shows pictures in turn, like the pages of a flip book.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/sprite.h"

namespace ScriptEngine {

// A flip book: shows pictures in turn. The icon that asks for a tap is ReadyDialog.
class NReadyDialog : public Component, public SceneSingleton<NReadyDialog> {
public:
    void Show() { WidgetObject->SetShown(true); }
    void Hide() { WidgetObject->SetShown(false); }

    // Set by the layout.
    Ref<Object> WidgetObject;        // the whole flip book
    Ref<Sprite> SpriteBooks;         // shows the pictures in turn
    std::vector<std::string> Books;  // names of the pictures

protected:
    void OnCreate() override { Hide(); }
    void OnUpdate() override;
};

}  // namespace ScriptEngine
