// Covers a scene until it is ready, and again before the next one. Blocks touches until it has half
// disappeared.
#pragma once

#include "platform/ui/ui.h"
#include "shell/names/scene_name.h"

class ScreenPanel : public Component {
public:
    static ScreenPanel* Create();  // covers the current scene

    Task<> FadeIn();   // shows the scene: the cover disappears
    Task<> FadeOut();  // hides the scene: the cover appears
    void CoverAll();   // also covers the header and footer

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Vec2 FullSize() const;
    void CreateCover();
    void SetColorFor(SceneName scene);
    void SetCoverColor(const std::optional<Color>& color);  // without one, the cover is white with dots
    void ShowTransitionPicture(SceneName scene, float fadeIn);
    void FitPortrait();
    void FitPage();  // covers only the page between the header and footer, if there are any
    void ResetColor();
    void SetCoverSize(Vec2 size);
    void AnchorBetween(Object& header, Object& footer);

    Ref<Sprite> screenTexture_, screenTextureDot_;
    Ref<Object> loading_;  // null except on the title screen
    Ref<TouchArea> screenCollider_;
    Ref<Object> transitionPicture_;
    bool isLeaving_ = false;
};
