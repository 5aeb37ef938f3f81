// A button that shows one of several texts; a tap opens the list to choose another.
//
//     pullDown->SetItems({Message::NewestFirst, Message::OldestFirst});
//     pullDown->Select(Message::NewestFirst);
//     pullDown->changed.Add(this, [this] { Sort(pullDown->Value()); });
//
// Ready to include: Parts/PullDown.
#pragma once

#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"

class PullDown : public Component {
public:
    Event<> changed;  // the reader has chosen another text: filling and selecting don't count
    Event<> chosen;   // ... or the same one again

    void SetItems(std::vector<std::string> items);  // none is selected
    const std::vector<std::string>& Items() const { return items_; }
    void Select(std::string_view item);                  // one that isn't in the list selects none
    const std::string& Value() const { return value_; }  // "": none

    void Open();
    void Close();
    bool IsOpen() const { return list_ && list_->IsShown(); }

    void SetLabel(Ref<Label> label) { label_ = label; }
    void SetArrow(Ref<Widget> arrow) { arrow_ = arrow; }  // turned round while the list is open
    void SetList(Ref<Object> list) { list_ = list; }      // what opens: it holds the frame
    void SetFrame(Ref<Widget> frame) { frame_ = frame; }  // around the rows
    // They scroll when there are too many. Below are the rows' template and, in it, a "Chosen" for the
    // present choice.
    void SetRows(Ref<ScrollView> rows) { rows_ = rows; }

protected:
    void OnCreate() override;
    void OnDisable() override { Close(); }

private:
    float MakeRows();
    void PlaceList(float height);
    bool HasRoomBelow(float depth) const;
    void Choose(const std::string& item);

    std::vector<std::string> items_;
    std::string value_;
    Ref<Label> label_;
    Ref<Widget> arrow_, frame_;
    Ref<Object> list_;
    Ref<ScrollView> rows_;
};
