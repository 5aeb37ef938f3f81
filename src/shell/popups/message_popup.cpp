/*
 * Fills the message box, fits its sheet to the text and runs the action of the tapped button.
 * SetData stores the Format, writes the text and shows the buttons and balloons first, because
 * FitToText measures what is visible by then; text that still doesn't fit moves to a scrollable
 * copy. AddSmallPrint builds on the sizes that SetData leaves, so it has to be called afterwards.
 * The action buttons share `isActionDone_`, which SetData doesn't reset: a box can be answered
 * once.
 */
#include "shell/popups/message_popup.h"

#include <regex>

#include "platform/log.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/tap_delay.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/grow_sheet.h"
#include "shell/texts/message.h"

namespace {

// Makes the letters somewhat smaller if that prevents additional line breaks.
void KeepLines(Label& label) {
    constexpr float kSmallest = 0.75f;  // share of the requested font size
    const Vec2 room = label.Size();
    const float size = label.FontSize();
    label.SetHeight(0);  // 0: no limit, so that all lines are counted
    const int wrapped = label.LineCount();
    label.SetWidth(0);  // 0: lines aren't wrapped
    const bool areWhole = label.LineCount() == wrapped;
    // Measured while wrapping is off, so the widest line decides. With 300 units of room, size 20
    // and a line of 360 units, the result is 16, which is above the limit of 15 and is used. A
    // line of 420 units would need 14, so the size stays 20 and the text wraps.
    const float fitting = std::floor(size * room.x / label.TextSize().x);
    label.SetSize(room);
    if (!areWhole && fitting >= size * kSmallest) label.SetFontSize(fitting);
}

}  // namespace

void MessagePopup::Format::SetButton(std::string label, Action click) {
    if (!click) Log::Error("ERROR");
    buttonLabel1_ = std::move(label);
    buttonClick1_ = std::move(click);
    buttonLabel2_.clear();
    buttonClick2_ = {};
}

// If either action is empty, SetData shows the single center button instead of these two.
void MessagePopup::Format::SetButton(std::string labelLeft, Action clickLeft, std::string labelRight,
                                     Action clickRight) {
    if (!clickLeft || !clickRight) Log::Error("ERROR");
    buttonLabel1_ = std::move(labelLeft);
    buttonClick1_ = std::move(clickLeft);
    buttonLabel2_ = std::move(labelRight);
    buttonClick2_ = std::move(clickRight);
}

void MessagePopup::SetData(const std::string& message, int fontsize, Format newFormat, bool closeButton,
                           bool rightBalloonFlag, bool leftBaloonFlag) {
    // Matches any six letters or digits in brackets, so [abcxyz] counts as well as [ff8800].
    static const std::regex colorTag(R"(\[[a-zA-Z0-9]{6}\])");
    format_ = std::move(newFormat);
    Label& label = *Host().Child("Label")->Get<Label>();
    if (std::regex_search(message, colorTag)) label.SetColor(kWhite);
    label.SetFontSize(static_cast<float>(fontsize));
    label.SetText(message);
    if (message.find('\n') != message.npos) KeepLines(label);
    label.Host().SetShown(true);

    if (format_.ButtonClick1() && format_.ButtonClick2()) {
        ShowButton("Buttons/LeftButton", format_.ButtonLabel1());
        ShowButton("Buttons/RightButton", format_.ButtonLabel2());
        for (const auto side : {DelayedButton::Left, DelayedButton::Right})
            if (format_.delayedButton == side || format_.delayedButton == DelayedButton::Both)
                Host().Child(fmt::format("Buttons/{}Button", EnumName(side)))->Add<TapDelay>();
        if (rightBalloonFlag)
            ShowButton("RightBalloon", Message::MessageSmallPopupBalloonLabel);
        else if (leftBaloonFlag)
            ShowButton("LeftBalloon", Message::HeartSubscriptionAppealText);
    } else {
        ShowButton("Buttons/CenterButton", format_.ButtonClick1() ? format_.ButtonLabel1() : Message::Yes);
    }
    // Must come before FitToText, which keeps more room below the box if CloseButton is shown.
    for (const char* name : {"CloseButton", "CloseZoneButton"}) Host().Child(name)->SetShown(closeButton);
    for (const char* name : {"LeftBalloon", "RightBalloon"})
        if (Host().Child(name)->IsShown()) MakeRoomFor(*Host().Child(name));
    FitToText(label);
}

void MessagePopup::ShowButton(const char* name, const std::string& caption) {
    Object* button = Host().Child(name);
    button->Child("Label")->Get<Label>()->SetText(caption);
    button->SetShown(true);
}

void MessagePopup::MakeRoomFor(const Object& balloon) {
    constexpr float kMargin = 6;  // units
    const float bottom = balloon.Position().y - balloon.Get<Widget>()->Size().y / 2;
    // The amount is how far the balloon and its margin reach beyond the sheet's lower edge. If a
    // sheet of 300 units has a balloon that ends at -160, it is 6 + 160 - 150 = 16.
    GrowSheet(Host(), bottom, kMargin - bottom - Get<Widget>()->Size().y / 2);
}

void MessagePopup::FitToText(Label& label) {
    // Units from the edges of the screen. `kMarginBelow` leaves room for a button below the popup.
    constexpr float kMargin = 20, kMarginBelow = 80;
    const UIRoot* root = UIRoot::Of(Host());
    const float screen = root ? root->ScreenHeight() : 0;
    const float below = Host().Child("CloseButton")->IsShown() ? kMarginBelow : kMargin;
    // On a screen of 640 units, a box with a close button may be 540 units tall. Centered, it
    // would leave 50 units at each end; the lift of (540 - 640) / 2 + 80 = 30 leaves 80 below and
    // 20 above.
    const float tallest = screen - kMargin - below;
    if (!GrowWithText(Host(), label, {.maxHeight = tallest})) MakeScrollable(label);
    // A tall popup is moved up, to make room for the button below it.
    const float lift = root ? (Get<Widget>()->Size().y - screen) / 2 + below : 0;
    if (lift > 0) Host().SetPosition(Host().Position().x, Host().Position().y + lift);
}

// Makes the text scrollable if it doesn't fit even in small letters. The visible part ends in the middle of a
// line, to show that there is more.
void MessagePopup::MakeScrollable(Label& label) {
    constexpr float kMargin = 8;  // units above the first line
    Object& list = *Host().Child("LongMessage");
    Label& text = *list.Child("Label")->Get<Label>();
    text.SetText(label.Text());
    text.SetWidth(label.Size().x);
    const float room = label.Size().y, line = text.Size().y / static_cast<float>(text.LineCount());
    if (text.Size().y <= room) return;
    // With 208 units of room and lines of 24 units, 200 / 24 rounds to 8, so 7.5 lines are visible
    // and the height is 8 + 180 = 188. The sheet then changes by 188 - 208 = -20.
    label.SetHeight(kMargin + line * (std::round((room - kMargin) / line) - 0.5f));
    GrowSheet(Host(), label.Host().Position().y, label.Size().y - room, &label.Host());
    text.SetColor(label.GetColor());
    // Though hidden, the label keeps its position and size, which AddSmallPrint reads.
    label.Host().SetShown(false);
    list.SetPosition(label.Host().Position());
    list.Get<Panel>()->SetClipSize(label.Size());
    list.SetShown(true);
    list.Get<ScrollView>()->ResetPosition();
}

void MessagePopup::AddSmallPrint(const std::string& text) {
    constexpr float kGap = 12;  // units
    const Object& message = *Host().Child("Label");
    Label& label = *Host().Child("SmallPrint")->Get<Label>();
    label.SetText(text);
    label.Host().SetShown(true);
    const float needed = label.Size().y + kGap;
    GrowSheet(Host(), message.Position().y, needed);
    const float bottom = message.Position().y - message.Get<Label>()->Size().y / 2;
    // Leaves the gap above the small print: if the message ends at -60 and the print is 28 units
    // tall, the center is at -60 - 20 - 6 = -86 and the upper edge at -72.
    label.Host().SetPosition(0, bottom - needed / 2 - kGap / 2);
}

void MessagePopup::OnCenterButton() {
    if (isActionDone_) return;
    // Set before the action runs, so that a tap during the action is ignored, too.
    isActionDone_ = true;
    if (format_.ButtonClick1())
        format_.ButtonClick1()();
    else
        ClosePopup();
}

void MessagePopup::OnLeftButton() { RunButtonAction(format_.ButtonClick1()); }
void MessagePopup::OnRightButton() { RunButtonAction(format_.ButtonClick2()); }

void MessagePopup::RunButtonAction(const Format::Action& action) {
    if (isActionDone_) return;
    if (!action) {
        Log::Error("アクションが設定されていない");
        // The flag is still unset here, so the other button keeps working.
        return;
    }
    isActionDone_ = true;
    action();
}

void MessagePopup::OnCloseButton() {
    // ClosePopup closes whichever popup is on top, so a second call could close the one below this
    // box. The flag is separate from `isActionDone_`, because a box whose action left it open can
    // still be closed.
    if (std::exchange(isClose_, true)) return;
    ClosePopup();
}

void MessagePopup::ClosePopup() { CommonPopupManager::ClosePopup(); }

static const auto type = ComponentType<MessagePopup>("MessagePopup")
                             .Method("OnCenterButton", &MessagePopup::OnCenterButton)
                             .Method("OnLeftButton", &MessagePopup::OnLeftButton)
                             .Method("OnRightButton", &MessagePopup::OnRightButton)
                             .Method("OnCloseButton", &MessagePopup::OnCloseButton)
                             .Method("ClosePopup", &MessagePopup::ClosePopup);
