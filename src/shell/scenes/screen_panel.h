// Covers a scene until it is ready, and again before the next one. Blocks touches while it is visible.
#pragma once

#include "platform/ui/ui.h"
#include "shell/names/scene_name.h"

class ScreenPanel : public Component {
public:
    static ScreenPanel* Create();

    Task<> FadeIn();   // shows the scene
    Task<> FadeOut();  // covers it
    void CoverAll();   // also covers the header and footer

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Vec2 FullSize() const;  // larger than any screen
    void AddPictures();
    void SetColorFor(SceneName scene);  // sets the cover's colour
    void SetCoverColor(const std::optional<Color>& color);
    void ShowPicture(SceneName scene, float fadeIn);  // on top of the cover
    void FitPortrait();
    void FitPage();
    void ResetColor();
    void SetCoverSize(Vec2 size);
    void AnchorBetween(Object& header, Object& footer);

    Ref<Sprite> screenTexture_, screenTextureDot_;
    Ref<Object> loading_;  // a caption, only on the title screen
    Ref<TouchArea> screenCollider_;
    Ref<Object> picture_;
    bool isLeaving_ = false;
};
