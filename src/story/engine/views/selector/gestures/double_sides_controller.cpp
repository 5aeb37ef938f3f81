// A card that keeps turning, with a choice on each side. A tap chooses the visible side.

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/ui/sprite.h"
#include "story/engine/views/selector/gestures/gesture_selectors.h"

namespace ScriptEngine::Theater {
namespace {

constexpr float WHITENS_AFTER = 3;  // seconds from the choice until the screen starts to turn white

class SelectorDoubleSidesController : public Selector::AnswerReporter {
public:
    void OnPressHeart() {
        if (Get<Animator>()->ClipName() != "Rotation") return;
        const bool isFirst = spriteChoice1_ && spriteChoice1_->Host().IsActive();
        Get<Animator>()->Trigger(isFirst ? "OnPress1" : "OnPress2");
        selectIndex_ = isFirst ? 0 : 1;
    }

protected:
    void OnStart() override {
        for (Sprite* sprite : Host().All<Sprite>(SearchScope::All)) {
            const std::string& name = sprite->Host().Name();
            if (name == "choice1") spriteChoice1_ = sprite;
            if (name == "choice2") spriteChoice2_ = sprite;
            if (name == "white_out") spriteWhite_ = sprite;
            if (name == "tap" || name == "tap_shadow") sprite->SetPictureName("obj_tap");
        }
    }

    void OnUpdate() override {
        const std::string& state = Get<Animator>()->ClipName();
        if (state == "Fall" || state == "QuickRotation") {
            ShowSides("obj_start", "obj_osu");
        } else if (state == "Rotation") {
            ShowSides("obj_osu", "obj_hiku");
        } else if (state == "Choice1" || state == "Choice2") {
            passed_ += Clock::Delta();
            if (spriteWhite_)
                spriteWhite_->SetColor(kWhite.WithAlpha(std::clamp(passed_ - WHITENS_AFTER, 0.0f, 1.0f)));
        } else if (state == "Destroy") {
            ReportAnswer(selectIndex_);
        }
    }

private:
    void ShowSides(const char* first, const char* second) const {
        if (spriteChoice1_) spriteChoice1_->SetPictureName(first);
        if (spriteChoice2_) spriteChoice2_->SetPictureName(second);
    }

    Ref<Sprite> spriteChoice1_, spriteChoice2_, spriteWhite_;
    int selectIndex_ = 0;  // index of the chosen side; the first side is the answer if the card isn't tapped
    float passed_ = 0;     // seconds since the choice
};

const auto type = ComponentType<SelectorDoubleSidesController>("Theater.SelectorDoubleSidesController")
                      .Method("OnPressHeart", &SelectorDoubleSidesController::OnPressHeart);

}  // namespace
}  // namespace ScriptEngine::Theater
