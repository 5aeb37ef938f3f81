#include "reader/choices/select_pay_uis.h"

#include "platform/scene/component_types.h"
#include "reader/menu/menu_dialog.h"
#include "reader/options/personal_config.h"
#include "reader/script_engine_controller.h"
#include "reader/texts.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kPulse = 0.25f;  // seconds in which a number grows, and in which it shrinks again
constexpr float kLarge = 1.2f;
constexpr float kMargins = 32;   // units by which the background is wider than the score's text
constexpr float kFade = 0.5f;    // seconds in which the numbers fade in or out
constexpr float kUntilRest = 2;  // seconds until the numbers begin to fade out, so that new ones can be read

void Scale(Object& object, float from, float to) {
    TweenScale::Begin(object, Vec3(from, from, 1), Vec3(to, to, 1),
                      {.duration = kPulse, .curve = Curve::EaseOut});
}

// Enlarges the display, changes its value and shrinks it again. `rest` is how long it stays at each size, in
// seconds.
Task<> Pulse(Ref<Object> display, std::function<void()> change, float rest = 0) {
    Scale(*display, 1, kLarge);
    co_await Seconds{kPulse};
    change();
    co_await Seconds{rest};
    Scale(*display, kLarge, 1);
    co_await Seconds{kPulse + rest};
}

}  // namespace

void SelectPayUIs::OnCreate() {
    TweenAlpha::Set(Host(), 0);
    Hide();
}

void SelectPayUIs::Show(const PersonalConfig& config) {
    Hearts().SetShown(true);
    SetHearts(User().Heart());
    MissingPoints().SetShown(config.SelectPay && config.SelectPay->scenario_choice_score_flag);
    ShowMissingPoints(MissingPointsText(config));
    SetShopEnabled(true);
    isQuestionOpen_ = true;
}

void SelectPayUIs::OnAnswered() { isQuestionOpen_ = false; }

void SelectPayUIs::OnUpdate() {
    const auto* menu = NMenuDialog::Singleton();
    const bool isWanted = isQuestionOpen_ || (menu && menu->IsActive());
    TweenAlpha::FadeInOrOut(Host(), isWanted, {.duration = kFade, .delay = isWanted ? 0 : kUntilRest});
}

void SelectPayUIs::Hide() {
    Hearts().SetShown(false);
    MissingPoints().SetShown(false);
}

void SelectPayUIs::SetShopEnabled(bool isOpen) { Hearts().Get<Button>()->SetEnabled(isOpen); }

std::string SelectPayUIs::MissingPointsText(const PersonalConfig& config) {
    if (!config.SelectPay) return "";
    return fmt::format(Message::SelectPay_HeartEnd_Message, config.SelectPay->scenario_choice_story_end_name,
                       config.SelectPay->scenario_choice_score);
}

void SelectPayUIs::ShowMissingPoints(const std::string& text) {
    Label& label = *MissingPoints().Child("Label")->Get<Label>();
    label.SetText(text);
    MissingPoints().Child("Back")->Get<Widget>()->SetWidth(label.TextSize().x + kMargins);
}

void SelectPayUIs::Update(const PersonalConfig& config) {
    if (!Hearts().IsShown()) return;
    if (Hearts().Child("Label")->Get<Label>()->Text() != std::to_string(User().Heart()))
        Start(Pulse(&Hearts(), [this] { SetHearts(User().Heart()); }));
    const std::string score = MissingPointsText(config);
    if (MissingPoints().IsShown() && MissingPoints().Child("Label")->Get<Label>()->Text() != score)
        Start(Pulse(&MissingPoints(), [this, score] { ShowMissingPoints(score); }));
}

Task<> SelectPayUIs::AnimateHeartsTo(int hearts) {
    co_await Pulse(
        &Hearts(), [this, hearts] { SetHearts(hearts); }, kPulse);
}

void SelectPayUIs::SetHearts(int hearts) { SetText(Hearts(), "Label", std::to_string(hearts)); }

void SelectPayUIs::OnTap() {
    if (auto* reader = ScriptEngineController::Singleton()) reader->Button_ShowShopDialog();
}

static const auto type = ComponentType<SelectPayUIs>("SelectPayUIs").Method("OnTap", &SelectPayUIs::OnTap);
