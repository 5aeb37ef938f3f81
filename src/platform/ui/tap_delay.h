// Protects the reader from paying for something that they couldn't read yet. Add it to each button that takes
// something from the reader, or that can't be undone:
//
//     <Include layout="Parts/MainButton" name="ExchangeButton" with="TapDelay" …/>
//
// The button accepts a tap only if it has been fully visible, and the reader has touched nothing, for one
// second. Until then it looks disabled; that look must be opaque.
#pragma once

#include "platform/scene/component.h"
#include "platform/ui/touches.h"

class TapDelay : public Component {
public:
    static bool AcceptsTap(const TouchArea* area);  // whether a tap that begins now counts

protected:
    void OnEnable() override;
    void OnUpdate() override;
    void OnDisable() override;
    void OnPause(bool /*paused*/) override { Interrupt(); }

private:
    void Interrupt();  // the second begins again
    void CheckVisibility();
    Task<> Delay();
    void ShowWaiting(bool waiting) const;

    bool isVisible_ = false;             // fully visible, and not covered
    std::optional<int> checkedDrawing_;  // the drawing after which isVisible_ was set
    std::vector<Touch> touchesBefore_;   // when the second began
    bool isOver_ = false;
    TaskHandle delay_;
};
