// A row of one to three check boxes with a title, for filtering a list.
#pragma once

#include "platform/ui/ui.h"

class CheckboxBase : public Component {
public:
    Event<> tapped;  // fired after a tap has changed the check mark

    void Init(const std::string& text, bool isCheck);
    bool IsChecked() const { return isChecked_; }
    void UnCheck() { Show(false); }

private:
    void Show(bool checked);

    bool isChecked_ = false;
};

class CheckboxConditionBase : public Component {
public:
    // What the row filters by. read: whether a story was read. discount: the kind of discount. release:
    // whether the reader has opened a past event again.
    enum class CONDITION_TYPE { read, discount, release };
    enum CHECK_COUNT { one = 1, two = 2, three = 3 };

    // Fired by a tap: the box's number in the row, from 1, and whether it is checked now. Several boxes can
    // be checked only in the row for discounts.
    Event<int, bool> toggled;

    // Fills the row with `count` check boxes, if there are this many flags and labels.
    void CreateCheckbox(CONDITION_TYPE type, CHECK_COUNT count, const std::string& title,
                        const std::vector<bool>& isCheck, const std::vector<std::string>& labelList);

private:
    void OnTap(CONDITION_TYPE type, int index);

    std::vector<Ref<CheckboxBase>> boxes_;
};
