/*
 * Lays out the choices of an IMAGE question as pictures in a scroll view, takes one tap, and fades
 * the pictures while the chosen one blinks. selector_ marks the view as busy from Show() until
 * Destory(), and selectedIndex_ blocks further taps. A choice whose picture can't be found gets no
 * item, so each item keeps its choice, from which Hiding() finds the index for
 * NSelectorController.
 */
#include "story/engine/views/selector/selector_image_dialog.h"

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/content_bounds.h"
#include "story/engine/resources/texture_manager.h"
#include "story/engine/views/selector/selector_controller.h"

namespace ScriptEngine {
namespace {

constexpr float LIFE = 1.5f;  // seconds for the pictures to fade out
constexpr float DIPS = 2;     // how often the chosen picture blinks

}  // namespace

void NSelectorImageDialog::OnCreate() {
    Host().SetPosition(Vec3(0));
    scroll_ = Host().First<ScrollView>();
    grid_ = Host().First<Grid>();
    // Read before CentrePictures() narrows the window, so that it remains the limit for later
    // questions.
    maxScrollViewWidth_ = scroll_->Get<Panel>()->ClipSize().x;
    Destory();
}

bool NSelectorImageDialog::Show(const std::shared_ptr<ArticleSelector>& selector) {
    if (IsShown() || selector->Style != SelectorStyleType::IMAGE) return false;
    selector_ = selector;
    // Destory() leaves the last answer in place. With it, OnPressItem() would ignore each tap.
    selectedIndex_.reset();
    Host().SetShown(true);
    for (const auto& choice : selector->SearchUnits<ArticleChoice>()) MakeItem(choice);
    // selector_ is already set, so the view has to be emptied again, or it would count as shown.
    // The controller then falls back to text buttons.
    if (items_.empty()) {
        Destory();
        return false;
    }
    CentrePictures();
    return true;
}

// A scroll view shows its content from the left edge. To centre the pictures, the scroll view is made no
// wider than they are.
void NSelectorImageDialog::CentrePictures() {
    // The grid must place the new items before their bounds are measured.
    grid_->Reposition();
    const auto pictures = ContentBounds(grid_->Host(), grid_->Host());
    auto* window = scroll_->Get<Panel>();
    if (!pictures) return;
    // If the limit is 800, pictures 500 wide get a window of 500. Pictures 1200 wide get 800 and
    // can be scrolled, starting from the middle.
    window->SetClipSize({std::min(pictures->width, maxScrollViewWidth_), window->ClipSize().y});
    scroll_->ScrollToShare(0.5f);
}

void NSelectorImageDialog::MakeItem(const std::shared_ptr<ArticleChoice>& choice) {
    const PictureRef picture = TextureManager::Get(choice->Image.value_or(""));
    if (!picture) return;
    Object* item = ScrollItemPrefab->Make(&grid_->Host());
    item->SetName(fmt::format("item_{}", items_.size()));
    item->First<Texture>()->SetPicture(picture);
    item->First<Button>()->tap.Add(this, [this] { OnPressItem(); });
    TweenAlpha::Begin(*item, 0, 1, {.duration = CHOICE_FADE, .curve = Curve::EaseInOut});
    items_.push_back({choice, item});
}

void NSelectorImageDialog::OnPressItem() {
    const auto pressed = PressedChoiceIndex();
    if (selectedIndex_ || !pressed || *pressed >= items_.size()) return;
    selectedIndex_ = *pressed;
    Start(Hiding());
}

Task<> NSelectorImageDialog::Hiding() {
    for (const Item& item : items_) item.object->First<Button>()->SetEnabled(false);
    for (float left = LIFE; left > 0; left -= Clock::Delta()) {
        Fade(1 - left / LIFE);
        co_await NextFrame{};
    }
    // Needs the question and the items, which Destory() clears.
    const int index = IndexOf(*selector_, items_[*selectedIndex_].choice);
    Destory();  // first, because the answer may show the next question immediately
    if (auto* controller = NSelectorController::Singleton()) controller->SelectChoice(index);
}

void NSelectorImageDialog::Fade(float share) {
    // Goes from 1 down to 0 and back twice: it is 0 at the shares 0.25 and 0.75, and 1 at 0, 0.5
    // and 1. So the chosen picture is fully visible at the end, when the others are gone.
    const float dip = std::cos(DIPS * 2 * std::numbers::pi_v<float> * share) / 2 + 0.5f;
    for (std::size_t i = 0; i < items_.size(); ++i)
        items_[i].object->First<Texture>()->SetColor(
            kWhite.WithAlpha(i == *selectedIndex_ ? dip : 1 - share));
}

void NSelectorImageDialog::Hide() {
    if (IsShown()) Destory();
}

void NSelectorImageDialog::Destory() {
    selector_ = nullptr;
    for (const Item& item : std::exchange(items_, {})) {
        if (item.object) item.object->Destroy();
    }
    Host().SetShown(false);
}

static const auto type = ComponentType<NSelectorImageDialog>("ScriptEngine.NSelectorImageDialog")
                             .Field("ScrollItemPrefab", &NSelectorImageDialog::ScrollItemPrefab);

}  // namespace ScriptEngine
