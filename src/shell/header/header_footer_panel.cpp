/*
 * Runs the header and footer: it fits them to the screen, keeps balances and the ticket's
 * countdown current, and applies the reader's skin. OnStart does the setup once; OnUpdate then
 * refreshes what can change without a call from outside. Balances come from HiddenGain, so amounts
 * still being animated are left out. The countdown is different: SetUnlimitedTicket has to fetch
 * it again after a change, and isCountDownFlag_ decides whether updates show it. On the title
 * screen most of this work is skipped.
 */
#include "shell/header/header_footer_panel.h"

#include "platform/scene/clock.h"
#include "platform/scene/component_types.h"
#include "platform/scene/scenes.h"
#include "shell/header/hidden_gain.h"
#include "shell/resident/feature_hooks.h"
#include "shell/scenes/bar_inset.h"
#include "shell/scenes/skin.h"
#include "shell/texts/message.h"
#include "state/master/function_dao.h"
#include "state/user/ticket_time.h"

namespace {

constexpr float kSelectedAlpha = 0.1f;  // alpha of the background behind the current section's button

// Kept outside the panel and replaced by each SetUnlimitedTicket; it is read only while
// isCountDownFlag_ is true.
RunState<Countdown> ticketCountdown;

// The title screen has no header and footer.
bool IsTopScene() { return Scenes::Active() == "TopScene"; }

void SetText(const Object& bar, const char* name, std::string text) {
    bar.Child(name)->Get<Label>()->SetText(std::move(text));
}

}  // namespace

void HeaderFooterPanel::OnStart() {
    FitSafeArea();
    ShowBalances();
    if (!IsTopScene()) CheckNewstopicsDate();
    if (FunctionDao::Singleton().isEnableSkin() && !IsTopScene()) SetColor();
    SetUnlimitedTicket();
    if (!IsTopScene()) featureHooks->AddPresentBox(Host());
}

void HeaderFooterPanel::OnUpdate() {
    if (IsTopScene()) return;
    ShowBalances();
    if (isCountDownFlag_) UpdateTicketCountdown();
    // At 60 frames a second, the badges are updated four times a second.
    constexpr int kFramesBetween = 15;
    if (Clock::FrameNumber() % kFramesBetween == 0) UpdateFooterBadges();
}

void HeaderFooterPanel::FitSafeArea() {
    const float inset = BarInset();
    const auto grow = [inset](Object& bar, float direction) {
        // Each bar grows by the inset, and its children move the same distance away from the
        // screen's edge: with an inset of 30, a child at y 10 goes to -20 in the header and to 40
        // in the footer. The change is relative, so a second call would add the inset again.
        auto& picture = *bar.Get<Widget>();
        picture.SetHeight(picture.Size().y + inset);
        for (Object* child : bar.Children())
            child->SetPosition(child->Position().x, child->Position().y + direction * inset);
    };
    grow(*GetHeader(), -1);
    grow(*GetFooter(), 1);
    setPosFlag = true;
}

void HeaderFooterPanel::SetSceneName(const std::string& sceneName) {
    SetText(*GetHeader(), "SceneNameLabel", sceneName);
}

void HeaderFooterPanel::ShowBalances() {
    const auto show = [this](const char* label, int& shown, int balance) {
        // This runs on every update, so the label is written only when the number differs from the
        // last one shown.
        if (shown == balance) return;
        shown = balance;
        SetText(*GetHeader(), label, std::to_string(balance));
    };
    const CurrencyAmount now = HiddenGain::VisibleBalance();
    show("PointLabel", point_, now.points);
    show("HeartLabel", heart_, now.hearts);
}

void HeaderFooterPanel::SetUnlimitedTicket() {
    ticketCountdown = TicketTime::CurrentCountdown().value_or(Countdown());
    // The old flag is needed because MakeRoomBelowTitle moves the title relative to where it is.
    // Without the comparison, a second call during the same ticket would raise the title by
    // another 5 units.
    const bool wasCounting = std::exchange(isCountDownFlag_, static_cast<bool>(*ticketCountdown));
    GetHeader()->Child("UnlimitedTicketLabel")->SetShown(isCountDownFlag_);
    if (isCountDownFlag_ != wasCounting) MakeRoomBelowTitle(isCountDownFlag_);
    if (isCountDownFlag_) GetHeader()->Child("CampaignButton/CouponBalloon")->SetShown(false);
}

// Calls have to alternate between true and false: a title at y 20 goes to 25 and then back to 20.
void HeaderFooterPanel::MakeRoomBelowTitle(bool isNeeded) {
    constexpr float kUp = 5;  // units
    Object& title = *GetHeader()->Child("SceneNameLabel");
    title.SetPosition(title.Position() + Vec3(0, isNeeded ? kUp : -kUp, 0));
}

// After the ticket ends, the time stays at zero instead of going negative. The label remains
// visible until SetUnlimitedTicket runs again, since nothing here clears the flag.
void HeaderFooterPanel::UpdateTicketCountdown() {
    SetText(*GetHeader(), "UnlimitedTicketLabel/Time",
            HoursText(Message::UnlimitedTicketCountDown,
                      std::max<std::int64_t>(0, ticketCountdown->SecondsLeft())));
}

void HeaderFooterPanel::OnPointClick() { featureHooks->OpenShop(false); }
void HeaderFooterPanel::OnHeartClick() { featureHooks->OpenShop(true); }
// If the ticket has just ended, the list of its stories says so. A beginners' ticket opens all stories, so
// there is no list while one is running.
void HeaderFooterPanel::OnTicketClick() {
    if (TicketTime::IsInUse(User().unlimitedTicketInfo) &&
        !TicketTime::IsRunning(User().usedBeginnerTicketData))
        featureHooks->ShowTicket();
}

void HeaderFooterPanel::SetColor() {
    const Skin skin = Skin::Chosen();
    const Color& color = skin.color;
    for (Object* bar : {GetHeader(), GetFooter()}) bar->Get<Sprite>()->SetPictureName(skin.Background());
    for (const char* part : {"SceneNameLabel", "NewsTopicsButton/Icon", "NewsTopicsButton/Label",
                             "CampaignButton/Icon", "CampaignButton/Label"})
        GetHeader()->Child(part)->Get<Widget>()->SetColor(color);
    // Every button found in the footer needs the children "Label" and "Selected", so a new button
    // has to bring both.
    for (Button* button : GetFooter()->All<Button>(SearchScope::All)) {
        // Disabled is included because the button of the current section is normally in that
        // state.
        for (const ButtonState state :
             {ButtonState::Normal, ButtonState::Hover, ButtonState::Pressed, ButtonState::Disabled})
            button->SetColor(state, color);
        button->Host().Child("Label")->Get<Label>()->SetColor(color);
        button->Host().Child("Selected")->Get<Widget>()->SetColor(color.WithAlpha(kSelectedAlpha));
    }
}

// The handlers are registered under these strings, so renaming a method in C++ doesn't change the
// name used to find it. OnChallengeButton isn't among them; OnButton2 calls it.
static const auto type = ComponentType<HeaderFooterPanel>("HeaderFooterPanel")
                             .Method("OnPointClick", &HeaderFooterPanel::OnPointClick)
                             .Method("OnHeartClick", &HeaderFooterPanel::OnHeartClick)
                             .Method("OnTicketClick", &HeaderFooterPanel::OnTicketClick)
                             .Method("TapNewsTopicsButton", &HeaderFooterPanel::TapNewsTopicsButton)
                             .Method("OnButton1", &HeaderFooterPanel::OnButton1)
                             .Method("OnButton2", &HeaderFooterPanel::OnButton2)
                             .Method("OnHomeButton", &HeaderFooterPanel::OnHomeButton)
                             .Method("OnBookshelfButton", &HeaderFooterPanel::OnBookshelfButton)
                             .Method("OnMypageButton", &HeaderFooterPanel::OnMypageButton);
