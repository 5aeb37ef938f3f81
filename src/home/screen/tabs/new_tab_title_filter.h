// The title filter of the new tab: a button, and the panel that it opens. The reader's choice is applied when
// they confirm it, and again when the page is built again, such as after a purchase.
#pragma once

#include "shell/widgets/filters/label_button_list.h"

class NewTabController;

class NewTabTitleFilterController : public Component {
public:
    void OnTapTitleFilterButton();
    void OnTapTitleButton(int titleId, bool isChosen);
    void OnNotExchangeCheck();  // includes or excludes stories that the reader has bought
    void OnResetButton();
    void OnDecideButton();
    void ApplyTo(NewTabController& page) const;  // filters the page by the confirmed choice

protected:
    void OnCreate() override;
    void OnDisable() override { Close(); }

private:
    void SetTitleButtonList();
    void UpdateCheckBox() const;
    void FitListToPanel() const;
    void Open();
    void Close();

    std::vector<int> selectedTitleIdList_;
    bool isCheckNotExchange_ = false;
    struct {
        std::vector<int> titles;  // empty: all titles
        bool isOnlyNew = false;
    } appliedFilter_;
    Ref<Object> filterPanel_;
    Ref<LabelButtonList> titles_;
};
