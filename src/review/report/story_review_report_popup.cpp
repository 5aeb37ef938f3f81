/*
 * Gathers a report on a comment in `draft_`, step by step. ShowPopup() starts it with the comment
 * and its writer, OnTapCheckBox() sets the reason, and OnPressOkButton() adds the explanation and
 * passes it all to StoryReviewCheckPopup. This popup closes when that one calls back.
 */
#include "review/report/story_review_report_popup.h"

#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"

void StoryReviewReportPopup::ShowPopup(int id, const std::string& name, const std::string& comment) {
    // Replaces the whole draft, so a reason or an explanation from an earlier report doesn't
    // remain in it.
    draft_ = {.reviewId = id, .userName = name, .reviewComment = comment};
    SetText(Host(), "UserName", name);
    SetText(Host(), "Comment", comment);
    // The objects are numbered from 1, hence the increment before use: the first reason goes to
    // "Type1".
    int type = 0;
    for (const char* reason : ReportDraft::REASONS)
        SetText(Host(), fmt::format("ReportType/Type{}/Message", ++type), reason);
}

void StoryReviewReportPopup::OnTapCheckBox(int reportType) {
    draft_.reportType = reportType;
    // Redraws each box, so that only one is on: a tap on 3 checks the third and clears the others.
    for (int type = 1; type <= static_cast<int>(ReportDraft::REASONS.size()); ++type)
        Host()
            .Child(fmt::format("ReportType/Type{}/CheckBox", type))
            ->Get<Sprite>()
            ->SetPictureName(type == reportType ? "btn_check_on" : "btn_check_off");
}

void StoryReviewReportPopup::OnPressOkButton() {
    draft_.reportComment = detail->Text();
    StoryReviewCheckPopup::ShowPopup(draft_, [self = Ref<StoryReviewReportPopup>(this)] {
        if (self) CommonPopupManager::Close(self->Host());
    });
}

static const auto type = ComponentType<StoryReviewReportPopup>("StoryReviewReportPopup")
                             .Field("detail", &StoryReviewReportPopup::detail)
                             .Method("OnTapCheckBox", &StoryReviewReportPopup::OnTapCheckBox)
                             .Method("OnPressOkButton", &StoryReviewReportPopup::OnPressOkButton)
                             .Method("OnTapHelpButton", &StoryReviewReportPopup::OnTapHelpButton);
