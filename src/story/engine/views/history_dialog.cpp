/*
 * Joins the texts into one label inside a scroll view and opens it at the newest entry. The host
 * stays where it is, and only WidgetObject is shown and hidden.
 */
#include "story/engine/views/history_dialog.h"

#include "platform/scene/component_types.h"
#include "story/engine/site/site_config.h"

namespace ScriptEngine {

void NHistoryDialog::OnCreate() {
    Host().SetPosition(Vec3(0));
    Hide();
}

void NHistoryDialog::Show(const std::vector<std::string>& texts) {
    // Undoes a vertical shift of the widget, but keeps its horizontal position.
    WidgetObject->SetPosition(WidgetObject->Position().x, 0);
    WidgetObject->SetShown(true);
    LabelComponent->SetText(fmt::format("{}", fmt::join(texts, "\n")));
    LabelComponent->SetColor(Site::HistoryConfig::Instance().TextColor);
    // The order matters: the scroll view must know the size of the new text before it can scroll
    // to its end.
    ScrollComponent->ContentChanged();
    ScrollComponent->ScrollToShare(1);
}

void NHistoryDialog::Hide() { WidgetObject->SetShown(false); }
bool NHistoryDialog::IsShown() const { return WidgetObject && WidgetObject->IsActive(); }

void NHistoryDialog::OnPress(bool pressed) {
    // The end of a touch is ignored.
    if (pressed) Hide();
}

static const auto type = ComponentType<NHistoryDialog>("ScriptEngine.NHistoryDialog")
                             .Field("WidgetObject", &NHistoryDialog::WidgetObject)
                             .Field("ScrollView", &NHistoryDialog::ScrollComponent)
                             .Field("LabelComponent", &NHistoryDialog::LabelComponent)
                             .Method("OnClose", &NHistoryDialog::OnClose)
                             .Method("OnPress", &NHistoryDialog::OnPress);

}  // namespace ScriptEngine
