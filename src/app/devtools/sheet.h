// A page of the tools: buttons, fields and texts, one below the other.
#pragma once

#include "platform/ui/ui.h"

class DebugSheet : public Component {
public:
    using Action = std::function<void()>;

    void Clear();   // for the next page
    void Finish();  // once all rows are there

    Object& AddButton(const std::string& label, Action tap);
    // One that is there while `isWanted` says so.
    void AddButton(const std::string& label, Action tap, std::function<bool()> isWanted);
    void AddToggle(const std::string& label, bool& value, Action changed = {});
    // The values must live as long as the rows.
    void AddField(const std::string& label, std::string& value, bool isSecret = false);
    void AddSlider(const std::string& label, float& value, float most);
    // Follows what `text` gives.
    void AddText(std::function<std::string()> text);
    void AddText(std::string text) {
        AddText([text = std::move(text)] { return text; });
    }
    Object& Add(std::string_view row);  // one that the layout has under this name

protected:
    void OnUpdate() override;

private:
    struct Offer {
        Ref<Button> button;
        std::function<bool()> isWanted;
    };
    struct Text {
        Ref<Label> label;
        std::function<std::string()> text;
    };

    Object& List() const { return *Host().Child("List"); }

    bool ShowOffers();  // false when nothing changed

    std::vector<Offer> offers_;
    std::vector<Text> texts_;
    int frames_ = 0;
};
