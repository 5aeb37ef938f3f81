// The message box, in two sizes. CommonPopupManager opens and fills it.
#pragma once

#include "platform/ui/ui.h"

class MessagePopup : public Component {
public:
    static constexpr int DEFAULT_FONT_SIZE = 20;

    // The buttons that take something from the reader, or that can't be undone. They get a TapDelay.
    enum class DelayedButton { None, Left, Right, Both };
    BOOST_DESCRIBE_NESTED_ENUM(DelayedButton, None, Left, Right, Both)

    // The box's buttons: one or two; by default only "はい" (yes), which closes the box. Only the first tap
    // on a button counts. The button's action doesn't close the box, unless it calls
    // CommonPopupManager::ClosePopup.
    class Format {
    public:
        using Action = std::function<void()>;

        Format() = default;
        Format(std::string label, Action click) { SetButton(std::move(label), std::move(click)); }
        Format(std::string labelLeft, Action clickLeft, std::string labelRight, Action clickRight,
               DelayedButton delayed = DelayedButton::None)
            : delayedButton(delayed) {
            SetButton(std::move(labelLeft), std::move(clickLeft), std::move(labelRight),
                      std::move(clickRight));
        }

        void SetButton(std::string label, Action click);
        void SetButton(std::string labelLeft, Action clickLeft, std::string labelRight, Action clickRight);

        // Button 1 is the left one, or the only one. Button 2 is the right one.
        const std::string& ButtonLabel1() const { return buttonLabel1_; }
        const Action& ButtonClick1() const { return buttonClick1_; }
        const std::string& ButtonLabel2() const { return buttonLabel2_; }
        const Action& ButtonClick2() const { return buttonClick2_; }

        DelayedButton delayedButton = DelayedButton::None;

    private:
        std::string buttonLabel1_, buttonLabel2_;
        Action buttonClick1_, buttonClick2_;
    };

    // The balloons advertise an offer at the right or the left button.
    void SetData(const std::string& message, int fontsize, Format format, bool closeButton,
                 bool rightBalloonFlag, bool leftBaloonFlag);

    void AddSmallPrint(const std::string& text);

    void OnCenterButton();  // called if the box has one button
    void OnLeftButton();
    void OnRightButton();
    void OnCloseButton();  // closes the box without an answer
    void ClosePopup();     // closes the top popup

private:
    void RunButtonAction(const Format::Action& action);
    void MakeRoomFor(const Object& balloon);
    void FitToText(Label& label);
    void MakeScrollable(Label& label);
    void ShowButton(const char* name, const std::string& caption);

    Format format_;
    bool isActionDone_ = false;
    bool isClose_ = false;
};
