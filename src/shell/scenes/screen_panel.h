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
    Vec2 FullSize() const;  // size that covers the whole screen
    void CreateCover();     // creates the cover, with its dots and caption
    void SetColorFor(SceneName scene);
    // Gives the cover this colour. Without one, it is white with dots.
    void SetCoverColor(const std::optional<Color>& color);
    // Shows the picture for a change to this scene on top of the cover, if there is one.
    void ShowTransitionPicture(SceneName scene, float fadeIn);
    void FitPortrait();  // fits the cover to a portrait screen: the page or, if it is dark, everything
    void FitPage();      // covers only the page between the header and footer, if there are any
    void ResetColor();   // makes the cover white again
    void SetCoverSize(Vec2 size);                        // in units
    void AnchorBetween(Object& header, Object& footer);  // covers only the page between these two

    Ref<Sprite> screenTexture_, screenTextureDot_;  // the cover during a scene change, and its dots
    Ref<Object> loading_;                           // the caption "loading"; only on the title screen
    Ref<TouchArea> screenCollider_;                 // blocks touches
    Ref<Object> transitionPicture_;  // the picture for this scene change; null if there is none
    bool isLeaving_ = false;         // FadeOut has begun
};
