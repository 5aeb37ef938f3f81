#include "shell/popups/loading_panel.h"

#include <random>

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "shell/names/story_scenes.h"
#include "shell/popups/overlay_parent.h"
#include "state/master/master_dao.h"

namespace {

RunState<Ref<LoadingPanel>> mLoadingPanel;  // the current scene's panel

constexpr int kDepthBelowPopups = 501;
// kPatience: seconds until the panel begins to appear, because most calls end earlier. kFadeIn: seconds until
// it is fully visible.
constexpr float kPatience = 0.5f, kFadeIn = 0.2f;
constexpr double kBreath = 0.1;  // seconds; if it was hidden for less, the panel appears again at once
constexpr const char* kBirds[] = {"bird-letter", "bird-book", "bird-plain", "bird-sleep"};

// Returns a picture that was chosen at random. Another one is chosen after the next successful call for which
// the reader waits.
const char* ChooseBird() {
    if (*MasterDao::tibiIconNum == 0) {
        std::random_device random;
        MasterDao::tibiIconNum =
            std::uniform_int_distribution(1, static_cast<int>(std::size(kBirds)))(random);
    }
    return kBirds[*MasterDao::tibiIconNum - 1];
}

}  // namespace

void LoadingPanel::OnCreate() {
    Host().Child("Icon_tibi")->Get<Texture>()->SetPictureName(ChooseBird());
    if (StoryScenes::IsReading()) ShowSmallIcon();  // so that the story's picture stays visible
    Host().SetShown(false);
}

void LoadingPanel::ShowSmallIcon() {
    constexpr Vec2 kSize{50, 50};
    constexpr float kTurn = 1;  // seconds
    Host().Child("Icon_tibi")->SetShown(false);
    const Object& icon = *Host().Child("Icon");
    icon.Get<Sprite>()->SetPictureName("Common/loading_icon");
    icon.Get<Widget>()->SetSize(kSize);
    icon.Get<TweenRotation>()->SetDuration(kTurn);
}

void LoadingPanel::Visible(int panelDepth, const std::string& message) {
    const bool hasPopups = Object::Find("PopupCamera") != nullptr;
    Host().SetLayer(hasPopups ? "Popup" : "UI", true);
    Get<Panel>()->SetDepth(hasPopups ? panelDepth : kDepthBelowPopups);
    Host().Child("Message")->Get<Label>()->SetText(message);
    if (Host().IsShown()) return;
    Host().SetShown(true);
    if (Clock::Now() < hiddenSince_ + kBreath) return;
    for (const auto& sign : Host().ChildList())
        TweenAlpha::Begin(*sign, 0, 1, {.duration = kFadeIn, .delay = kPatience});
}

void LoadingPanel::Invisibul() {
    if (Host().IsShown()) hiddenSince_ = Clock::Now();
    Host().SetShown(false);
}

LoadingPanel* CommonWebRequest::GetLoadingPanel() {
    if (!*mLoadingPanel) {
        Object* panel = Layout::Load("Parts/LoadingPanel")->Instantiate(OverlayParent());
        panel->SetName("LoadingPanel");
        mLoadingPanel = panel->Get<LoadingPanel>();
    }
    return mLoadingPanel->Get();
}

static const auto type = ComponentType<LoadingPanel>("LoadingPanel");
