// Popup to report another reader's comment.
#pragma once

#include "platform/ui/controls/input_field.h"
#include "review/check/story_review_check_popup.h"

class StoryReviewReportPopup : public Component {
public:
    void ShowPopup(int id, const std::string& name, const std::string& comment);

    void OnTapCheckBox(int reportType);  // chooses the reason for the report
    void OnPressOkButton();
    void OnTapHelpButton() { StoryReviewCheckPopup::ShowPolicy(); }

    Ref<InputField> detail;  // set by the layout

private:
    ReportDraft draft_;
};
