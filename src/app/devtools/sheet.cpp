/*
 * Fills a page with rows copied from the layout's templates and keeps the changing ones current.
 * The Add functions connect a row to the caller's function or variable; texts and buttons with a
 * condition are also remembered in two lists. OnUpdate goes through these lists at intervals and
 * arranges the table again if a row has appeared, vanished or changed its height. To refill a
 * sheet, call Clear, add the rows, then call ArrangeRows.
 */
#include "app/devtools/sheet.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/controls/input_field.h"
#include "platform/ui/controls/slider.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/widgets/fill.h"

namespace {

constexpr int kUpdateInterval = 30;  // frames between updates of texts and buttons

std::string Marked(const std::string& label, bool value) { return (value ? "● " : "○ ") + label; }

}  // namespace

void DebugSheet::Clear() {
    // Both lists refer to rows that are destroyed below, so they are emptied first, and later
    // updates don't touch those rows.
    conditionalButtons_.clear();
    texts_.clear();
    for (Object* row : List().Children()) {
        row->SetShown(false);
        row->Destroy();
    }
}

void DebugSheet::ArrangeRows() {
    List().Get<Table>()->Reposition();
    Get<ScrollView>()->ResetPosition();
}

Object& DebugSheet::AddRow(std::string_view row) {
    // The layout must have a child with this name that carries a Template, since neither is
    // checked here.
    return *Host().Child(row)->Get<Template>()->Make(&List());
}

Object& DebugSheet::AddButton(const std::string& label, Action tap) {
    Object& row = AddRow("ButtonRow");
    SetText(row, "Label", label);
    row.Get<Button>()->tap.Add(std::move(tap));
    return row;
}

void DebugSheet::AddButton(const std::string& label, Action tap, std::function<bool()> isVisible) {
    auto* button = AddButton(label, std::move(tap)).Get<Button>();
    conditionalButtons_.push_back({button, std::move(isVisible)});
    // Applies the condition at once. Otherwise an unwanted button would be visible until the next
    // update.
    UpdateButtons();
}

bool DebugSheet::UpdateButtons() {
    bool hasChanged = false;
    for (const ConditionalButton& offer : conditionalButtons_) {
        Object& row = offer.button->Host();
        const bool isWanted = offer.isVisible();
        // Compared before SetShown, which would hide the difference. `|=` keeps a change that an
        // earlier button has reported.
        hasChanged |= row.IsShown() != isWanted;
        row.SetShown(isWanted);
    }
    return hasChanged;
}

void DebugSheet::AddToggle(const std::string& label, bool& value, Action changed) {
    Object& row = AddRow("ButtonRow");
    SetText(row, "Label", Marked(label, value));
    // The label and `changed` are copied because they end with this call, while `value` is a
    // reference, so that a tap changes the caller's variable.
    row.Get<Button>()->tap.Add([&row, &value, label, changed = std::move(changed)] {
        value = !value;
        SetText(row, "Label", Marked(label, value));
        if (changed) changed();
    });
}

void DebugSheet::AddField(const std::string& label, std::string& value, bool isSecret) {
    Object& row = AddRow("FieldRow");
    SetText(row, "Name", label);
    auto* field = row.Child("Field")->Get<InputField>();
    field->SetSecret(isSecret);
    field->SetText(value);
    field->changed.Add([field, &value] { value = field->Text(); });
}

void DebugSheet::AddSlider(const std::string& label, float& value, float most) {
    Object& row = AddRow("SliderRow");
    const auto show = [&row, label, &value] {
        SetText(row, "Name", fmt::format("{} : {:.2f}", label, value));
    };
    auto* slider = row.Child("Slider")->Get<Slider>();
    // The slider works with a share of `most`, which must not be 0. With most = 2, a value of 0.5
    // puts it at 0.25, and moving it to 0.75 stores 1.5.
    slider->SetValue(value / most);
    // Added after SetValue, so that setting the first position doesn't write a rounded number back
    // to `value`.
    slider->changed.Add([slider, show, &value, most] {
        value = slider->Value() * most;
        show();
    });
    show();
}

void DebugSheet::AddText(std::function<std::string()> text) {
    auto* label = AddRow("TextRow").Get<Label>();
    label->SetText(text());
    texts_.push_back({label, std::move(text)});
}

void DebugSheet::OnUpdate() {
    if (++frames_ % kUpdateInterval != 0) return;
    bool hasChanged = UpdateButtons();
    for (const Text& each : texts_) {
        // A new text may need more or fewer lines, which moves the rows below it.
        const float height = each.label->Size().y;
        each.label->SetText(each.text());
        hasChanged |= each.label->Size().y != height;
    }
    if (hasChanged) List().Get<Table>()->Reposition();
}

static const auto type = ComponentType<DebugSheet>("DebugSheet");
