/*
 * Runs a question as a state machine in step_. The buttons are built and slide in while it is
 * Showing, and taps count once ResetChoicesPosition() has set Shown. A tap leads to Hiding, or
 * first to Confirm, from where No goes back to Showing and Yes goes on to Hiding. Hiding() fades
 * everything out, empties the view and then gives the answer to NSelectorController. choices_ and
 * choiceObjects_ are filled in the same order, so one index serves for both.
 */
#include "story/engine/views/selector/selector_dialog.h"

#include "core/net/colors.h"
#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/ui/tap_delay.h"
#include "story/engine/audio/audio_effect_player.h"
#include "story/engine/resources/texture_manager.h"
#include "story/engine/site/site_config.h"
#include "story/engine/views/selector/selector_controller.h"

namespace ScriptEngine {
namespace {

constexpr float NEXT_CHOICE = 0.1f;  // seconds between two choices that slide in
// Seconds from the last choice until choices can be tapped. Each choice adds NEXT_CHOICE.
constexpr float LAST_CHOICE = 0.5f;
constexpr float PAY_ANIMATION = 0.5f;  // seconds
constexpr float BLINKS = 4;
constexpr float HALO = 2;  // width of the outline that keeps the chosen text readable while its button blinks
constexpr float MARGIN = 12;    // layout units above and below the choices
constexpr float LEAST_GAP = 4;  // layout units between choices; if they still don't fit, they shrink
// Small pictures that fall over the screen after a choice.
constexpr ParticleTemplate FALLING{
    .Size = 24, .Speed = 170, .Gravity = 120, .MaxSideSpeed = 30, .Life = 2.5f, .Alpha = 1};
constexpr float FALLING_VOLUME = 24;  // pictures per second

void SlideIn(Object& object, const Vec3& from, const Vec3& to) {
    TweenPosition::Begin(
        object, from, to,
        {.duration = Site::SelectorConfig::Instance().SlideInDuration, .curve = Curve::EaseInOut});
    TweenAlpha::Begin(object, 0, 1, {.duration = CHOICE_FADE, .curve = Curve::EaseInOut});
    object.SetShown(true);
}

// The label of the choice's text, not the label of its price.
Label* TextOf(const Object& choice) {
    const Object* text = choice.Child("Label");
    return text ? text->Get<Label>() : nullptr;
}

}  // namespace

void NSelectorDialog::OnCreate() {
    Host().SetPosition(Vec3(0));
    // The layout's alpha is the full darkness. It is kept here because the fades overwrite it.
    if (shade) shadeAlpha_ = shade->Alpha();
    if (EmitParticles) {
        EmitParticles->SetTemplate(FALLING);
        EmitParticles->StartSize = EmitParticles->Gravity = 1;
        EmitParticles->PositionY = EmitParticles->Size().y / 2;
    }
    // Starts in the hidden state. step_ is still Hidden, so OnShownChanged doesn't fire.
    Destory();
}

Object* NSelectorDialog::GetChoice(int index) const {
    const bool exists = index >= 0 && index < static_cast<int>(choiceObjects_.size());
    return exists ? choiceObjects_[index].Get() : nullptr;
}

bool NSelectorDialog::Show(const std::shared_ptr<ArticleSelector>& selector) {
    // Prices need buttons, so with them this view also takes pictures and animated questions. That
    // works because the controller asks this view first.
    const auto* site = Object::FindFirst<SelectorSite>();
    const bool isForTexts = selector->Style == SelectorStyleType::DEFAULT ||
                            selector->Style == SelectorStyleType::WITH_CONFIRM || (site && site->HasPrices());
    if (IsShown() || !isForTexts) return false;
    ShowAsTextButtons(selector);
    return true;
}

// Checks neither the style nor whether a question is on the screen. The lists are appended to, so
// the view must be hidden, and its lists empty, when this is called.
void NSelectorDialog::ShowAsTextButtons(const std::shared_ptr<ArticleSelector>& selector) {
    selector_ = selector;
    selectorTextColor_ = Site::SelectorConfig::Instance().TextColor;
    step_ = StepStatus::Showing;
    // Children that aren't choices are left out, so an index in choices_ can differ from the one
    // among the question's children. Hiding() converts it back.
    for (const auto& unit : selector->Units) {
        if (unit->Is<ArticleChoice>()) choices_.push_back(std::static_pointer_cast<ArticleChoice>(unit));
    }
    // Needs the complete list, because each new button is announced to the SelectorSite together
    // with the number of choices.
    for (std::size_t i = 0; i < choices_.size(); ++i) AddChoiceButton(i);
    ShowConfirm(false);
    Host().SetShown(true);
    if (shade) TweenAlpha::Begin(shade->Host(), 0, shadeAlpha_, {.duration = CHOICE_FADE});
    Start(ResetChoicesPosition());
    OnShownChanged.Fire(true);
}

void NSelectorDialog::AddChoiceButton(std::size_t index) {
    Object* choice = ChoicePrefab->Make(&Host());
    choice->SetLayer(Host().Layer(), true);
    choice->SetName(fmt::format("choice_{}", index));
    choice->Get<Button>()->tap.Add(this, [this] { OnPressChoice(); });
    if (Label* text = TextOf(*choice)) {
        text->SetText(choices_[index]->Text.value_or(""));
        text->SetColor(selectorTextColor_);
    }
    choiceObjects_.emplace_back(choice);
    auto* site = Object::FindFirst<SelectorSite>();
    // A choice that isn't free gets a TapDelay. ShowingConfirm() later looks for this component to
    // find out whether the chosen answer has a price.
    if (site && !site->OnButtonCreated(static_cast<int>(index), static_cast<int>(choices_.size()), *choice)) {
        choice->Get<Button>()->SetDisabledTextColor(CairnConfig::COLOR_GRAY);
        // With a confirmation the delay is off here, because the Yes button gets it instead.
        choice->Add<TapDelay>()->SetEnabled(selector_->Style != SelectorStyleType::WITH_CONFIRM);
    }
    choice->SetShown(false);
}

// Moves many choices closer together and then shrinks them, so that all fit on the stage below the app's
// TopMargin.
NSelectorDialog::ChoicePositions NSelectorDialog::FitChoices() const {
    const float usual = Site::SelectorConfig::Instance().ChoiceHeight;
    const auto* root = UIRoot::Of(Host());
    const auto* face = choiceObjects_.empty() ? nullptr : choiceObjects_.front()->Get<Widget>();
    // One choice stays at y 0 in its usual size. Returning here also keeps `gaps`, a divisor
    // below, from being 0.
    if (!root || !face || choiceObjects_.size() < 2) return {0, usual};
    const auto* site = Object::FindFirst<SelectorSite>();
    const float above = std::max(MARGIN, site ? site->TopMargin() : 0);
    const float height = face->Size().y, stage = root->DesignSize().y, room = stage - above - MARGIN;
    const auto gaps = static_cast<float>(choiceObjects_.size() - 1);
    // Take a stage 640 high without a TopMargin, buttons 80 high and a usual step of 120. The room
    // is 616. 6 choices fit with a step of (616 - 80) / 5 = 107.2. For 9 choices that would be 67,
    // so the step stays at 84 and the column, 752 high, shrinks to a share of about 0.82.
    const float step = std::min(usual, std::max((room - height) / gaps, height + LEAST_GAP));
    const float share = std::min(1.0f, room / (step * gaps + height));
    for (const Ref<Object>& choice : choiceObjects_) choice->SetScale(share);
    // Centres the column on y 0, or moves it down if its top would reach into the space above.
    // With the same sizes and a TopMargin of 100, 5 choices have a step of 112. Centred they would
    // start at 224, but the limit is 320 - 100 - 40 = 180.
    return {std::min(step * gaps * share / 2, stage / 2 - above - height * share / 2), step * share};
}

Task<> NSelectorDialog::ResetChoicesPosition() {
    const auto count = static_cast<float>(choiceObjects_.size());
    // Fixed before the loop, so that late frames in the loop don't add up. For 4 choices the end
    // is 1.3 seconds away: the loop takes about 0.4 of them, and the last wait takes what is left.
    const double end = Clock::Now() + 2 * count * NEXT_CHOICE + LAST_CHOICE;
    const ChoicePositions column = FitChoices();
    for (std::size_t i = 0; i < choiceObjects_.size(); ++i) {
        const float height = column.first - column.step * static_cast<float>(i);
        SlideIn(*choiceObjects_[i], {-200, height, 0}, {0, height, 0});
        co_await Seconds{NEXT_CHOICE};
    }
    co_await Seconds{static_cast<float>(end - Clock::Now())};
    step_ = StepStatus::Shown;
}

void NSelectorDialog::OnPressChoice() {
    const auto pressed = PressedChoiceIndex();
    // Drops taps while the choices still slide in, and further taps once step_ has moved on to
    // Confirm or Hiding.
    if (step_ != StepStatus::Shown) return;
    if (!pressed || *pressed >= choices_.size()) return;
    selectedIndex_ = *pressed;
    if (LabelChoice) LabelChoice->SetText(choices_[selectedIndex_]->Text.value_or(""));
    if (auto* sounds = AudioEffectPlayer::Singleton()) sounds->PlayOnSelect();
    ShowFallingPictures(choices_[selectedIndex_]->Particle.value_or(""));
    Start(selector_->Style == SelectorStyleType::WITH_CONFIRM ? ShowingConfirm() : Hiding());
}

void NSelectorDialog::ShowFallingPictures(const std::string& picture) {
    if (!EmitParticles) return;
    EmitParticles->Clear();
    // Fade() has lowered the alpha during the last question.
    EmitParticles->SetAlpha(1);
    EmitParticles->Texture = picture.empty() ? nullptr : TextureManager::Get(picture);
    // Without a picture nothing new falls, and Clear() has already removed the old ones.
    EmitParticles->Volume = EmitParticles->Texture ? FALLING_VOLUME : 0;
}

void NSelectorDialog::ShowConfirm(bool isShown) {
    for (Object* part : {&ButtonYes->Host(), &ButtonNo->Host(), &SpriteConfirm->Host()})
        part->SetShown(isShown);
}

Task<> NSelectorDialog::ShowingConfirm() {
    step_ = StepStatus::Confirm;
    // Hidden but not destroyed, because OnPressNo() lets the same buttons slide in again and
    // Hiding() still looks at the chosen one.
    for (const Ref<Object>& choice : choiceObjects_) choice->SetShown(false);
    co_await NextFrame{};
    const bool isPaid = choiceObjects_[selectedIndex_]->Get<TapDelay>() != nullptr;
    // The Yes button stays for later questions, so its delay must also be switched off when the
    // choice is free.
    ButtonYes->GetOrAdd<TapDelay>()->SetEnabled(isPaid);
    SlideIn(ButtonYes->Host(), {-300, -30, 0}, {-100, -30, 0});
    SlideIn(ButtonNo->Host(), {300, -30, 0}, {100, -30, 0});
    SlideIn(SpriteConfirm->Host(), {0, 320, 0}, {0, 80, 0});
}

void NSelectorDialog::OnPressYes() {
    if (step_ == StepStatus::Confirm) Start(Hiding());
}

void NSelectorDialog::OnPressNo() {
    if (step_ != StepStatus::Confirm) return;
    // Back to Showing, so that taps are ignored until the choices have slid in once more. The
    // buttons and their prices are kept.
    step_ = StepStatus::Showing;
    ShowConfirm(false);
    ShowFallingPictures("");
    Start(ResetChoicesPosition());
}

Task<> NSelectorDialog::Hiding() {
    step_ = StepStatus::Hiding;
    // So that the answers don't look disabled now.
    for (const Ref<Object>& choice : choiceObjects_)
        if (auto* delay = choice->Get<TapDelay>()) delay->SetEnabled(false);
    auto* site = Object::FindFirst<SelectorSite>();
    Object& chosen = *choiceObjects_[selectedIndex_];
    // After a confirmation the choices are hidden, so IsActive() is false and the animation for
    // paying is left out.
    if (site && chosen.IsActive() && site->PlayPayAnimation(static_cast<int>(selectedIndex_), chosen))
        co_await Seconds{PAY_ANIMATION};
    if (Label* text = TextOf(chosen)) text->SetOutline(kWhite, HALO);
    const float life = Site::SelectorConfig::Instance().SelectorLife;
    for (float left = life; left >= 0; left -= Clock::Delta()) {
        Fade(1 - left / life);
        co_await NextFrame{};
    }
    // Must come before Destory(), which clears both the question and the list of choices.
    const int index = IndexOf(*selector_, choices_[selectedIndex_]);
    Destory();  // first, because the answer may show the next question immediately
    if (auto* controller = NSelectorController::Singleton()) controller->SelectChoice(index);
}

// Fades the choices out, while the chosen one blinks.
void NSelectorDialog::Fade(float share) {
    const float left = 1 - share;
    if (shade) shade->SetAlpha(shadeAlpha_ * left);
    if (EmitParticles) EmitParticles->SetAlpha(left);
    for (std::size_t i = 0; i < choiceObjects_.size(); ++i) {
        // After a confirmation the choices are hidden already and need no fading.
        if (!choiceObjects_[i]->IsActive()) continue;
        const bool isChosen = i == selectedIndex_;
        // The sine's absolute value rises from 0 to 1 and back once in each quarter of the fade.
        // The peaks are at the shares 0.125, 0.375, 0.625 and 0.875.
        const float blink = std::abs(std::sin(BLINKS * std::numbers::pi_v<float> * share));
        if (auto* face = choiceObjects_[i]->First<Sprite>())
            face->SetColor(kWhite.WithAlpha(isChosen ? blink : left));
        // The chosen text keeps its full alpha while its button blinks. The other texts fade with
        // their buttons.
        if (Label* text = TextOf(*choiceObjects_[i]))
            text->SetColor(selectorTextColor_.WithAlpha(isChosen ? selectorTextColor_.alpha : left));
    }
    for (const Object* part : {&ButtonYes->Host(), &ButtonNo->Host(), &SpriteConfirm->Host()})
        if (auto* widget = part->Get<Widget>()) widget->SetAlpha(left);
}

void NSelectorDialog::Hide() {
    if (IsShown()) Destory();
}

void NSelectorDialog::Destory() {
    // Read before step_ changes, so that the event fires just when a question really disappears.
    const bool wasShown = IsShown();
    // Empties the list before the first button is destroyed, so that it doesn't hold buttons that
    // are going away.
    for (const Ref<Object>& choice : std::exchange(choiceObjects_, {})) {
        if (choice) choice->Destroy();
    }
    choices_.clear();
    selector_ = nullptr;
    step_ = StepStatus::Hidden;
    ShowFallingPictures("");
    Host().SetShown(false);
    // Comes last, so that listeners find the view hidden and ready for another question.
    if (wasShown) OnShownChanged.Fire(false);
}

static const auto type = ComponentType<NSelectorDialog>("ScriptEngine.NSelectorDialog")
                             .Field("ChoicePrefab", &NSelectorDialog::ChoicePrefab)
                             .Field("ButtonYes", &NSelectorDialog::ButtonYes)
                             .Field("ButtonNo", &NSelectorDialog::ButtonNo)
                             .Field("SpriteConfirm", &NSelectorDialog::SpriteConfirm)
                             .Field("LabelChoice", &NSelectorDialog::LabelChoice)
                             .Field("EmitParticles", &NSelectorDialog::EmitParticles)
                             .Field("shade", &NSelectorDialog::shade)
                             .Method("OnPressYes", &NSelectorDialog::OnPressYes)
                             .Method("OnPressNo", &NSelectorDialog::OnPressNo);

}  // namespace ScriptEngine
