/*
 * Keeps a button as wide as its label and swaps its colours when it is chosen.
 */
#include "platform/ui/controls/label_button.h"

#include "platform/scene/component_types.h"
#include "platform/ui/fit_text.h"
#include "platform/ui/lists/flow.h"

void LabelButton::SetText(const std::string& text) {
    constexpr float kLeast = 50;  // units: large enough for a finger, with the gap next to it
    label_->SetText(text);
    // The label gets the line's width without the padding: with a padding of 14, a line of 300
    // units leaves 272 for the text.
    if (const auto* line = Host().Nearest<Flow>()) FitText(*label_, line->Width() - 2 * padding);
    Get<Widget>()->SetWidth(std::max(kLeast, std::ceil(label_->TextSize().x) + 2 * padding));
}

void LabelButton::SetChosen(bool chosen) {
    // Without this return, choosing the button twice would save the chosen colours as the normal
    // ones, and they could not be restored.
    if (chosen == isChosen_) return;
    isChosen_ = chosen;
    auto* face = Get<Widget>();
    if (chosen) {
        color_ = face->GetColor();
        textColor_ = label_->GetColor();
    }
    face->SetColor(chosen ? chosenColor : color_);
    label_->SetColor(chosen ? chosenTextColor : textColor_);
}

static const auto type = ComponentType<LabelButton>("LabelButton")
                             .Field("label", &LabelButton::SetLabel)
                             .Field("padding", &LabelButton::padding)
                             .Field("chosenColor", &LabelButton::chosenColor);
