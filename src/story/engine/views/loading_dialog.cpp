#include "story/engine/views/loading_dialog.h"

#include "story/engine/site/site_config.h"
#include "story/engine/stage/display_manager.h"

namespace ScriptEngine {
namespace {

constexpr float SIZE = 60;
constexpr float PLACE = 0.4f;  // distance from the stage's centre, as a share of the stage's size
constexpr float FADE = 1;      // seconds; a slow fade, so that the spinner hardly shows during a short wait
constexpr int ANGLE_LIMIT = 360, ANGLE_STEP = 9, ANGLE_SHOWN = 45;

}  // namespace

void NLoadingDialog::OnStart() { Start(Starting()); }

Task<> NLoadingDialog::Starting() {
    while (!DisplayManager::Singleton()) co_await NextFrame{};
    Object* spinner = Object::Create("loading", &Host());
    const Rect stage = Site::DisplayConfig::Instance().BasicSize;
    spinner->SetLayer(Host().Layer());
    spinner->SetPosition(PLACE * stage.width, -PLACE * stage.height);
    texture_ = spinner->Add<Texture>();
    texture_->SetPicture(Picture::Find("_loading"));
    texture_->SetSize(Vec2(SIZE));
}

void NLoadingDialog::OnUpdate() {
    if (!texture_) return;
    angle_ = (angle_ + ANGLE_STEP) % ANGLE_LIMIT;
    const int shown = angle_ / ANGLE_SHOWN * ANGLE_SHOWN;
    texture_->Host().SetRotation({0, 0, static_cast<float>(shown)});
}

// Hide() stops the task that creates the spinner. If the task hadn't finished, Show() starts it again.
void NLoadingDialog::Show() {
    if (Host().IsActive()) return;
    Host().SetShown(true);
    TweenAlpha::Begin(Host(), 0, 1, {.duration = FADE});
    if (!texture_) Start(Starting());
}

void NLoadingDialog::Hide() { Host().SetShown(false); }

}  // namespace ScriptEngine
