/*
 * Connects a LazyLoadTexture with the objects around the picture. FadeInPicture gives it a
 * callback that hides the loading object, sets the picture, lets `fit` adjust the size and starts
 * the fade. The event loadFailed covers the other outcome: it hides a spinner, and for a framed
 * picture it also leads to Drop, which takes the frame's height out of the card.
 */
#include "shell/widgets/fade_in.h"

#include "platform/ui/lists/arrangement.h"
#include "shell/popups/grow_sheet.h"

namespace {
constexpr float kFadeIn = 0.3f;  // seconds
constexpr char kSpinner[] = "loading";

// Hides the frame. The card around it becomes shorter, and lists close the gap.
void Drop(Object& frame) {
    Object& card = *frame.Parent();
    frame.SetShown(false);
    if (card.Get<Widget>()) GrowSheet(card, frame.Position().y, -frame.Get<Widget>()->Size().y, &frame);
    ArrangeTablesAround(frame);
}

}  // namespace

void HideSpinnerOnFailure(LazyLoadTexture& picture, Ref<Object> spinner) {
    picture.loadFailed.Set([spinner](bool) {
        const auto* sprite = spinner ? spinner->Get<Sprite>() : nullptr;
        if (sprite && sprite->PictureName() == kSpinner) spinner->SetShown(false);
    });
}

void FadeInPicture(Object& texture, std::string url, Ref<Object> loading,
                   std::function<void(Texture& place)> fit) {
    const auto show = [place = Ref<Texture>(texture.Get<Texture>()), loading, fit](PictureRef picture) {
        if (loading) loading->SetShown(false);
        place->SetPicture(std::move(picture));
        place->SetWhole(true);
        if (fit) fit(*place);
        TweenAlpha::Begin(place->Host(), 0, 1, {.duration = kFadeIn});
    };
    auto* lazy = texture.GetOrAdd<LazyLoadTexture>();
    HideSpinnerOnFailure(*lazy, loading);
    lazy->SetUrl(std::move(url), show);
}

void FadeInFramedPicture(Object& frame, Object& texture, const std::string& url, Ref<Object> loading,
                         std::function<void(Texture& place)> fit) {
    frame.SetShown(true);
    FadeInPicture(texture, url, loading, std::move(fit));
    // Without an address there is nothing to wait for, so the frame goes at once and not when the
    // picture is first seen.
    if (url.empty()) return Drop(frame);
    // Added after FadeInPicture, which calls Set on the same event. If isLost is true, the loader
    // tries again, so the frame stays for the picture that may still arrive.
    texture.Get<LazyLoadTexture>()->loadFailed.Add([frame = Ref<Object>(&frame)](bool isLost) {
        if (!isLost && frame) Drop(*frame);
    });
}
