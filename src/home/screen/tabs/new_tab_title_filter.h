// The title filter of the new tab: a button, and the panel that it opens. The reader's choice is applied when
// they confirm it, and again when the page is built again, such as after a purchase.
#pragma once

#include "shell/widgets/filters/label_button_list.h"

class NewTabController;

class NewTabTitleFilterController : public Component {
public:
    void OnTapTitleFilterButton();                      // opens the panel, or closes it
    void OnTapTitleButton(int titleId, bool isChosen);  // adds the title to the choice or removes it
    void OnNotExchangeCheck();                   // includes or excludes stories that the reader has bought
    void OnResetButton();                        // clears the choice
    void OnDecideButton();                       // applies the choice and closes the panel
    void ApplyTo(NewTabController& page) const;  // filters the page by the confirmed choice

protected:
    void OnCreate() override;
    void OnDisable() override { Close(); }

private:
    void SetTitleButtonList();    // creates a button for each title
    void UpdateCheckBox() const;  // shows whether bought stories are excluded
    void FitListToPanel() const;  // moves the page's list below the open panel, or back
    void Open();
    void Close();

    std::vector<int> selectedTitleIdList_;  // titles that are chosen in the panel
    bool isCheckNotExchange_ = false;       // show only stories that the reader hasn't bought
    struct {
        std::vector<int> titles;  // empty: all titles
        bool isOnlyNew = false;   // only stories that the reader hasn't bought
    } appliedFilter_;             // the choice that the reader confirmed last
    Ref<Object> filterPanel_;
    Ref<LabelButtonList> titles_;
};
