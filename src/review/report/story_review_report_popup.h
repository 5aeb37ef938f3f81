// Popup to report another reader's comment.
#pragma once

#include "platform/ui/controls/input_field.h"
#include "review/check/story_review_check_popup.h"

class StoryReviewReportPopup : public Component {
public:
    // `id`: the reported comment. `name`: its writer.
    void ShowPopup(int id, const std::string& name, const std::string& comment);

    void OnTapCheckBox(int reportType);  // chooses the reason for the report
    void OnPressOkButton();              // shows the report before it is sent
    void OnTapHelpButton() { StoryReviewCheckPopup::ShowPolicy(); }

    Ref<InputField> detail;  // the reader's explanation

private:
    ReportDraft draft_;
};
