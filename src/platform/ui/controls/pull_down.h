// A button that shows one of several texts. A tap opens a list to choose another one.
//
//     pullDown->SetItems({Message::NewestFirst, Message::OldestFirst});
//     pullDown->Select(Message::NewestFirst);
//     pullDown->changed.Add(this, [this] { Sort(pullDown->SelectedText()); });
//
// Layouts can include Parts/PullDown.
#pragma once

#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"

class PullDown : public Component {
public:
    Event<> changed;  // the reader has chosen another text; SetItems and Select don't fire it
    Event<> chosen;   // the reader has chosen a text, even if it's the same again

    void SetItems(std::vector<std::string> items);  // also clears the selection
    const std::vector<std::string>& Items() const { return items_; }
    void Select(std::string_view item);  // clears the selection if the list lacks the text
    const std::string& SelectedText() const { return selectedText_; }  // "" if none is selected

    void Open();
    void Close();
    bool IsOpen() const { return list_ && list_->IsShown(); }

    void SetLabel(Ref<Label> label) { label_ = label; }   // shows the selected text
    void SetArrow(Ref<Widget> arrow) { arrow_ = arrow; }  // upside down while the list is open
    void SetList(Ref<Object> list) { list_ = list; }      // shown while it is open; contains the frame
    void SetFrame(Ref<Widget> frame) { frame_ = frame; }
    // The list's rows, which scroll if there are too many. The object contains a template for them. An object
    // "Chosen" in the template marks the selected row.
    void SetRows(Ref<ScrollView> rows) { rows_ = rows; }

protected:
    void OnCreate() override;
    void OnDisable() override { Close(); }

private:
    float MakeRows();  // returns their visible height
    void PlaceList(float height);
    bool HasRoomBelow(float depth) const;  // `depth`: the list's lower edge, in the object's units
    void Choose(const std::string& item);

    std::vector<std::string> items_;
    std::string selectedText_;
    Ref<Label> label_;
    Ref<Widget> arrow_, frame_;
    Ref<Object> list_;
    Ref<ScrollView> rows_;
};
