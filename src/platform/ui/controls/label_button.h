// A selectable button that is as wide as its text, such as a tag or a filter. Layouts can include
// Parts/LabelButton. In a Flow, it is never wider than a line.
#pragma once

#include "platform/ui/ui.h"

class LabelButton : public Component {
public:
    void SetText(const std::string& text);
    void SetChosen(bool chosen);
    bool IsChosen() const { return isChosen_; }

    void SetLabel(Ref<Label> label) { label_ = label; }
    float padding = 14;  // units on both sides of the text
    Color chosenColor = kWhite, chosenTextColor = kWhite;

private:
    Ref<Label> label_;
    bool isChosen_ = false;
    Color color_, textColor_;
};
