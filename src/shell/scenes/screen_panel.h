// Covers a scene until it is ready, and again before it is left. It takes all touches meanwhile.
#pragma once

#include "platform/ui/ui.h"
#include "shell/names/scene_name.h"

class ScreenPanel : public Component {
public:
    static ScreenPanel* Create();

    Task<> FadeIn();   // shows the scene
    Task<> FadeOut();  // covers it
    void CoverAll();   // the header and the footer too

protected:
    void OnCreate() override;
    void OnUpdate() override;

private:
    Vec2 Whole() const;  // reaches beyond any screen
    void AddPictures();
    void ColorFor(SceneName scene);  // a story keeps one picture from the tap to its first scene
    void Dye(const std::optional<Color>& color);
    void ShowPicture(SceneName scene, float fadeIn);  // over the cover
    void FitPortrait();
    void FitPage();
    void ForgetStory();
    void SetCoverSize(Vec2 size);
    void AnchorBetween(Object& header, Object& footer);

    Ref<Sprite> screenTexture_, screenTextureDot_;
    Ref<Object> loading_;  // a caption, on the title's cover only
    Ref<TouchArea> screenCollider_;
    Ref<Object> picture_;
    bool isLeaving_ = false;
};
