// Shows choices as a row of pictures.
#pragma once

#include "platform/scene/layout.h"
#include "platform/scene/scene_singleton.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"
#include "story/engine/views/selector/choices.h"

namespace ScriptEngine {

class NSelectorImageDialog : public Component, public SceneSingleton<NSelectorImageDialog> {
public:
    // Shows the question. Returns false if its style needs another view, if a question is already shown, or
    // if all of its pictures are missing.
    bool Show(const std::shared_ptr<ArticleSelector>& selector);
    void Hide();
    bool IsShown() const { return selector_ != nullptr; }

    void OnPressItem();

    Ref<Template> ScrollItemPrefab;  // a button with a texture

protected:
    void OnCreate() override;

private:
    struct Item {
        std::shared_ptr<ArticleChoice> choice;
        Ref<Object> object;
    };

    void MakeItem(const std::shared_ptr<ArticleChoice>& choice);
    void CentrePictures();
    void Fade(float share);  // `share`: 0 shows all pictures, 1 only the chosen one
    void Destory();          // "Destroy": deletes the pictures
    Task<> Hiding();         // also passes on the answer

    std::shared_ptr<ArticleSelector> selector_;
    std::optional<std::size_t> selectedIndex_;  // index in items_
    Ref<Grid> grid_;
    Ref<ScrollView> scroll_;
    std::vector<Item> items_;
    float maxScrollViewWidth_ = 0;
};

}  // namespace ScriptEngine
