#include "story/engine/views/history_dialog.h"

#include "platform/draw/half_line.h"
#include "platform/scene/types.h"
#include "story/engine/site/site_config.h"

namespace ScriptEngine {
namespace {

// The first line says who speaks; it is empty where nobody does.
std::string Entry(const std::string& text) {
    const std::size_t end = text.find('\n');
    const std::string name = text.substr(0, end), words = end == text.npos ? "" : text.substr(end);
    return fmt::format("{}{}{}", kHalfLine, name.empty() ? "" : fmt::format("\n[b]{}[/b]", name), words);
}

}  // namespace

void NHistoryDialog::OnCreate() {
    Host().SetPosition(Vec3(0));
    Hide();
}

void NHistoryDialog::Show(const std::vector<std::string>& texts) {
    WidgetObject->SetPosition(WidgetObject->Position().x, 0);
    WidgetObject->SetShown(true);
    std::string all;
    for (const std::string& text : texts) all += (all.empty() ? "" : "\n") + Entry(text);
    LabelComponent->SetText(all);
    LabelComponent->SetColor(Site::HistoryConfig::Instance().TextColor);
    ScrollComponent->ContentChanged();
    ScrollComponent->SetDragAmount(1);
}

void NHistoryDialog::Hide() { WidgetObject->SetShown(false); }
bool NHistoryDialog::IsShown() const { return WidgetObject && WidgetObject->IsActive(); }

void NHistoryDialog::OnPress(bool pressed) {
    if (pressed) Hide();
}

static const auto type = ComponentType<NHistoryDialog>("ScriptEngine.NHistoryDialog")
                             .Field("WidgetObject", &NHistoryDialog::WidgetObject)
                             .Field("ScrollView", &NHistoryDialog::ScrollComponent)
                             .Field("LabelComponent", &NHistoryDialog::LabelComponent)
                             .Method("OnClose", &NHistoryDialog::OnClose)
                             .Method("OnPress", &NHistoryDialog::OnPress);

}  // namespace ScriptEngine
