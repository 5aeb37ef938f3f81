/*
 * Places the pictures side by side in one container and moves that container, so that the selected
 * picture is in the centre. SetTextures builds the row and must come first; ShowNext, ShowBack and
 * swipes then all go through ShowNeighbour. A drag only adds up its distance, and the row moves
 * when the drag ends.
 */
#include "catalogue/popups/img_popup.h"

#include "catalogue/popups/card_picture.h"
#include "platform/log.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"

namespace {

constexpr float kStep = 480;   // units between the centres of two pictures
constexpr float kSwipe = 100;  // units; shorter swipes are ignored
constexpr TweenTiming kTurn{.duration = 0.25f, .curve = Curve::EaseOut};

// The row moves against the index: for index 2 it stands at -960, which brings the picture at 960
// to the centre.
Vec3 PlaceOf(int index) { return {-kStep * static_cast<float>(index), 0, 0}; }

}  // namespace

void ImgPopup::SetTextures(const std::vector<std::string>& urls, std::size_t showIndex) {
    // This also stops an empty list, as index 0 isn't below size 0.
    if (showIndex >= urls.size()) return Log::Error("渡されたListの数よりshowIndexの値が大きい");
    maxIndex_ = static_cast<int>(urls.size()) - 1;
    nowIndex_ = static_cast<int>(showIndex);
    for (std::size_t i = 0; i < urls.size(); ++i) {
        Object& picture = *Host().First<Template>()->Make(&Pictures());
        picture.SetPosition(kStep * static_cast<float>(i), 0);
        FadeInPicture(*picture.Child("Texture"), urls[i], picture.Child("Loading"), FitCard);
    }
    Pictures().SetPosition(PlaceOf(nowIndex_));
}

void ImgPopup::ShowNext() { ShowNeighbour(1); }
void ImgPopup::ShowBack() { ShowNeighbour(-1); }

void ImgPopup::ShowNeighbour(int way) {
    // Stops at both ends. Before SetTextures, maxIndex_ is -1, so neither direction does anything.
    if (nowIndex_ + way < 0 || nowIndex_ + way > maxIndex_) return;
    nowIndex_ += way;
    TweenPosition::Begin(Pictures(), PlaceOf(nowIndex_), kTurn);
}

void ImgPopup::OnDragEnd() {
    if (swipeDistance_ > kSwipe) ShowBack();
    if (swipeDistance_ < -kSwipe) ShowNext();
}

static const auto type = ComponentType<ImgPopup>("ImgPopup").BasedOn<Draggable>();
