/*
 * Plays the animation between paying and the result, driven by the items in gachaPlay. StartTask
 * loads the character's two pictures and triggers "Start"; the reader's tap then reaches Choose,
 * which sends the heart off. Later the animation itself calls PlayGetAnimation and finally
 * OnAniamtionFinished, which opens the result. If the items have no animation, StartTask goes to
 * the result directly.
 */
#include "gacha/play/gacha_play_effect_controller.h"

#include "platform/scene/component_types.h"
#include "shell/calls/call_overlay.h"
#include "shell/calls/downloads.h"
#include "shell/calls/event_log.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/widgets/wiggle_effect.h"

std::string GetAnimationName(const std::vector<GetItemInfoDto>& items) {
    if (items.empty()) return "";
    // Any number above one uses the same suffix: three items with a rare one in front give
    // "GetRare_10", a single rare one "GetRare".
    const std::string many = items.size() > 1 ? "_10" : "";
    switch (items.front().rate) {
        case GACHA_RATE::NONE:
            return "";
        case GACHA_RATE::NORMAL:
            return "GetNormal" + many;
        case GACHA_RATE::RARE:
            return "GetRare" + many;
        default:
            return "GetUltraRare" + many;
    }
}

void GachaPlayEffectController::OnCreate() {
    CommonSceneManager::AwakeScene(Message::GachaEventItemListSceneName, SelectedFooterButtonType::MYROOM);
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "GachaPlayEffectScene"));
}

// Enlarges the animation so that it reaches the footer on tall phones.
void GachaPlayEffectController::OnUpdate() {
    const auto* panel = Host().Parent()->Get<Panel>();
    // A panel 1200 high and a widget 1000 high give a scale of 1.2. The lower limit of 1 keeps it
    // from shrinking on short screens.
    Host().SetScale(std::max(1.0f, panel->ClipSize().y / Get<Widget>()->Size().y));
}

Task<> GachaPlayEffectController::StartTask() {
    const std::vector<GetItemInfoDto> items = gachaPlay->getItemInfoList;
    if (GetAnimationName(items).empty()) {  // nothing to show
        OnAniamtionFinished();
        co_return;
    }
    CallOverlay overlay;
    overlay.Show();
    const auto hearts = Host().Child("GatherHearts")->Children();
    // Shows one heart per item: with three items, the first three hearts appear and the others are
    // hidden.
    for (std::size_t place = 0; place < hearts.size(); ++place) hearts[place]->SetShown(place < items.size());
    const PictureRef person = co_await CommonWebRequest::Texture(items.front().CharaImageUrl());
    Host().Child("Person1")->Get<Texture>()->SetPicture(person);
    const PictureRef gesture = co_await CommonWebRequest::Texture(items.front().PerformanceImageUrl());
    Host().Child("Person2")->Get<Texture>()->SetPicture(gesture);
    // Both pictures are in place by now, so the animation can't start with an empty character.
    overlay.Hide();
    animator->Trigger("Start");
    co_await CommonSceneManager::StartScene();
}

void GachaPlayEffectController::Choose(const std::string& color) {
    // Only the first tap counts. Another heart tapped during the flight would otherwise trigger a
    // second animation.
    if (std::exchange(isChosen_, true)) return;
    Object& heart = *Host().Child("Heart" + color);
    for (Sprite* sprite : Host().Child("GatherHearts")->All<Sprite>(SearchScope::All))
        sprite->SetPictureName(heart.Get<Sprite>()->PictureName());
    // Stops the wiggle before the position is read, so the flight starts from where the heart is
    // now and the two effects don't both move it.
    heart.Get<WiggleEffect_2>()->SetEnabled(false);
    auto* flight = heart.Get<TweenPosition>();
    flight->from = heart.Position();
    flight->Restart();
    animator->Trigger("Choose" + color);
}

void GachaPlayEffectController::PlayGetAnimation() {
    animator->Trigger(GetAnimationName(gachaPlay->getItemInfoList));
}

void GachaPlayEffectController::OnAniamtionFinished() {
    CommonSceneManager::Go(SceneName::GachaEventResultScene);
}

static const auto type = ComponentType<GachaPlayEffectController>("GachaPlayEffectController")
                             .Field("animator", &GachaPlayEffectController::animator)
                             .Method("ChoosePink", &GachaPlayEffectController::ChoosePink)
                             .Method("ChoosePurple", &GachaPlayEffectController::ChoosePurple)
                             .Method("ChooseRed", &GachaPlayEffectController::ChooseRed)
                             .Method("PlayGetAnimation", &GachaPlayEffectController::PlayGetAnimation)
                             .Method("OnAniamtionFinished", &GachaPlayEffectController::OnAniamtionFinished);
