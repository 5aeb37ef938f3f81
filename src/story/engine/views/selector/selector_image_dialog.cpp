#include "story/engine/views/selector/selector_image_dialog.h"

#include "platform/scene/clock.h"
#include "platform/scene/types.h"
#include "platform/ui/lists/content_bounds.h"
#include "platform/ui/to_be_read.h"
#include "story/engine/resources/texture_manager.h"
#include "story/engine/views/selector/selector_controller.h"

namespace ScriptEngine {
namespace {

constexpr float LIFE = 1.5f;  // seconds in which the pictures vanish
constexpr float DIPS = 2;     // of the chosen one

}  // namespace

void NSelectorImageDialog::OnCreate() {
    Host().SetPosition(Vec3(0));
    Scroll_ = Host().First<ScrollView>();
    Grid_ = Host().First<Grid>();
    windowWidth_ = Scroll_->Get<Panel>()->ClipSize().x;
    Destory();
}

bool NSelectorImageDialog::Show(const std::shared_ptr<ArticleSelector>& selector) {
    if (IsShown() || selector->Style != SelectorStyleType::IMAGE) return false;
    Selector_ = selector;
    SelectedIndex_.reset();
    Host().SetShown(true);
    for (const auto& choice : selector->SearchUnits<ArticleChoice>()) MakeItem(choice);
    if (Items_.empty()) {
        Destory();
        return false;
    }
    PlaceStrip();
    return true;
}

// Lists begin at the edge of their window, so the window is no wider than the pictures: they stand in the
// middle.
void NSelectorImageDialog::PlaceStrip() {
    Grid_->Reposition();
    const auto pictures = ContentBounds(Grid_->Host(), Grid_->Host());
    auto* window = Scroll_->Get<Panel>();
    if (!pictures) return;
    window->SetClipSize({std::min(pictures->width, windowWidth_), window->ClipSize().y});
    Scroll_->SetDragAmount(0.5f);
}

void NSelectorImageDialog::MakeItem(const std::shared_ptr<ArticleChoice>& choice) {
    const PictureRef picture = TextureManager::Get(choice->Image.value_or(""));
    if (!picture) return;
    Object* item = ScrollItemPrefab->Make(&Grid_->Host());
    item->SetName(fmt::format("item_{}", Items_.size()));
    item->Add<ToBeRead>();
    item->Add<Harmless>();
    item->First<Texture>()->SetPicture(picture);
    item->First<Button>()->tap.Add(this, [this] { OnPressItem(); });
    TweenAlpha::Begin(*item, 0, 1, {.duration = CHOICE_FADE, .curve = Curve::EaseInOut});
    Items_.push_back({choice, item});
}

void NSelectorImageDialog::OnPressItem() {
    const auto pressed = NumberOfPressed();
    if (SelectedIndex_ || !pressed || *pressed >= Items_.size()) return;
    SelectedIndex_ = *pressed;
    Start(Hiding());
}

Task<> NSelectorImageDialog::Hiding() {
    for (const Item& item : Items_) item.object->First<Button>()->SetEnabled(false);
    for (float left = LIFE; left > 0; left -= Clock::Delta()) {
        Fade(1 - left / LIFE);
        co_await NextFrame{};
    }
    const int index = IndexOf(*Selector_, Items_[*SelectedIndex_].choice);
    Destory();  // first: the answer may lead to the next choices at once
    if (auto* controller = NSelectorController::Singleton()) controller->SelectChoice(index);
}

void NSelectorImageDialog::Fade(float share) {
    const float dip = std::cos(DIPS * 2 * std::numbers::pi_v<float> * share) / 2 + 0.5f;
    for (std::size_t i = 0; i < Items_.size(); ++i)
        Items_[i].object->First<Texture>()->SetColor(
            kWhite.WithAlpha(i == *SelectedIndex_ ? dip : 1 - share));
}

void NSelectorImageDialog::Hide() {
    if (IsShown()) Destory();
}

void NSelectorImageDialog::Destory() {
    Selector_ = nullptr;
    for (const Item& item : std::exchange(Items_, {})) {
        if (item.object) item.object->Destroy();
    }
    Host().SetShown(false);
}

static const auto type = ComponentType<NSelectorImageDialog>("ScriptEngine.NSelectorImageDialog")
                             .Field("ScrollItemPrefab", &NSelectorImageDialog::ScrollItemPrefab);

}  // namespace ScriptEngine
