// A button as wide as its text, which can be chosen: tags, names to filter by. Ready to include:
// Parts/LabelButton; in rows that wrap: the list Flow, whose width it doesn't exceed.
#pragma once

#include "platform/ui/ui.h"

class LabelButton : public Component {
public:
    void SetText(const std::string& text);
    void SetChosen(bool chosen);
    bool IsChosen() const { return isChosen_; }

    void SetLabel(Ref<Label> label) { label_ = label; }
    float padding = 14;  // units before and after the text
    Color chosenColor = kWhite, chosenTextColor = kWhite;

private:
    Ref<Label> label_;
    bool isChosen_ = false;
    Color color_, textColor_;  // while it isn't chosen
};
