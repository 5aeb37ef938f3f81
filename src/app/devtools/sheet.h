// A page of the developer tools: buttons, fields and texts, one below the other.
#pragma once

#include "platform/ui/ui.h"

class DebugSheet : public Component {
public:
    using Action = std::function<void()>;

    void Clear();
    void ArrangeRows();  // call it after adding the last row

    Object& AddButton(const std::string& label, Action tap);
    void AddButton(const std::string& label, Action tap, std::function<bool()> isVisible);
    // AddToggle, AddField and AddSlider change `value`, which must live as long as the row. `changed` is
    // called after each change. `isSecret` hides the text. `most`: the highest value; the lowest is 0.
    void AddToggle(const std::string& label, bool& value, Action changed = {});
    void AddField(const std::string& label, std::string& value, bool isSecret = false);
    void AddSlider(const std::string& label, float& value, float most);
    // Calls `text` again every 30 frames to update the row.
    void AddText(std::function<std::string()> text);
    void AddText(std::string text) {
        AddText([text = std::move(text)] { return text; });
    }
    Object& AddRow(std::string_view row);  // adds a copy of the layout's template with this name

protected:
    void OnUpdate() override;

private:
    struct ConditionalButton {
        Ref<Button> button;
        std::function<bool()> isVisible;
    };
    struct Text {
        Ref<Label> label;
        std::function<std::string()> text;
    };

    Object& List() const { return *Host().Child("List"); }

    bool UpdateButtons();  // false if nothing has changed

    std::vector<ConditionalButton> conditionalButtons_;
    std::vector<Text> texts_;
    int frames_ = 0;
};
