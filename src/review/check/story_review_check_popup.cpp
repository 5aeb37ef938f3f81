#include "review/check/story_review_check_popup.h"

#include "core/json/record.h"
#include "platform/scene/types.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "review/texts.h"
#include "shell/calls/common_web_request.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"

namespace {

enum Result { kGood = 1, kEmpty, kBadWords, kPersonal };

// What the server has to say against a text.
const char* Objection(int result) {
    switch (result) {
        case kEmpty:
            return Message::StoryReviewCheckEmptyMessage;
        case kBadWords:
            return Message::StoryReviewCheckNgWordMessage;
        case kPersonal:
            return Message::StoryReviewCheckPersonalInfoMessage;
        default:
            return "";
    }
}

StoryReviewCheckPopup* Open() {
    const Object* popup = CommonPopupManager::ShowPopup(CairnConfig::POPUP_STORY_REVIEW_CHECK);
    return popup ? popup->Get<StoryReviewCheckPopup>() : nullptr;
}

}  // namespace

void StoryReviewCheckPopup::ShowPopup(ReviewDraft draft, std::function<void()> sent) {
    StoryReviewCheckPopup* popup = Open();
    if (!popup) return;
    popup->draft_ = std::move(draft);
    popup->sent_ = std::move(sent);
    popup->Start(popup->checkTask(CHECK_TYPE::REVIEW_CHECK));
}

void StoryReviewCheckPopup::ShowPolicy() {
    if (StoryReviewCheckPopup* popup = Open()) popup->Start(popup->checkTask(CHECK_TYPE::REVIEW_POLICY));
}

Task<> StoryReviewCheckPopup::checkTask(CHECK_TYPE type) {
    Json::Object fields{{"check_type", static_cast<int>(type)}};
    if (type == CHECK_TYPE::REVIEW_CHECK) {
        fields["rating_number"] = draft_.ratingNumber;
        fields["review_title"] = draft_.reviewTitle;
        fields["review_comment"] = draft_.reviewComment;
    }
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_REVIEW_CHECK, std::move(fields));
    if (!data) co_return;
    int result = 0;
    std::string policy;
    Json::Reader reply(*data, "check");
    reply.Needed("result_code", Json::Rule::NotNull).Into(result);
    reply.Needed("review_policy").Into(policy);
    if (!reply.Ok()) co_return;
    if (type == CHECK_TYPE::REVIEW_CHECK) {
        ShowDraft(result);
    } else {
        SetText(Host(), "HeaderLabel", Message::StoryReviewCheckHeadTitleReviewPolicy);
        SetText(Host(), "Policy/Text/Label", policy);
        SetShown(Host(), "Policy", true);
    }
}

void StoryReviewCheckPopup::ShowDraft(int result) {
    Object& section = *Host().Child("ReviewCheck");
    const auto story = MasterDao::MGstoryDao()->GetDto(draft_.gstoryId);
    const auto title = story ? MasterDao::MTitleDao()->GetDto(story->titleId) : nullptr;
    SetText(section, "StoryLabel", story ? story->name : "");
    SetText(section, "TitleLabel", title ? title->name : "");
    section.Child("Stars/Filled")->Get<Sprite>()->SetFill(static_cast<float>(draft_.ratingNumber) / 5);
    SetShown(section, "Marks/Spoil", draft_.isSpoiler);
    SetShown(section, "Marks/Private", draft_.isPrivate);
    SetText(section, "Text/Table/ReviewTitle", draft_.reviewTitle);
    SetText(section, "Text/Table/ReviewComment", draft_.reviewComment);

    const bool isGood = result == kGood;
    const char* privacy = draft_.isPrivate ? Message::StoryReviewCheckPrivateLabel : "";
    SetText(section, "Note", isGood ? privacy : Objection(result));
    section.Child("RegistButton")->Get<Button>()->SetEnabled(isGood);
    section.SetShown(true);
    section.Child("Text/Table")->Get<Table>()->Reposition();
    section.Child("Text")->Get<ScrollView>()->ResetPosition();
}

void StoryReviewCheckPopup::OnRegistButton() {
    if (!std::exchange(isSending_, true)) Start(Register());
}

// After a failure it can be sent again: the server keeps one review of each story.
Task<> StoryReviewCheckPopup::Register() {
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_REVIEW_REGIST,
                                                           {{"m_gstory_id", draft_.gstoryId},
                                                            {"rating_number", draft_.ratingNumber},
                                                            {"review_title", draft_.reviewTitle},
                                                            {"review_comment", draft_.reviewComment},
                                                            {"spoil_flag", draft_.isSpoiler ? 1 : 0},
                                                            {"private_flag", draft_.isPrivate ? 1 : 0}});
    isSending_ = false;
    if (!data) co_return;
    isSending_ = true;
    co_await CommonPopupManager::Tell(Message::StoryReviewCheckCompleteMessage);
    CommonPopupManager::Close(Host());
    if (sent_) sent_();
}

void StoryReviewCheckPopup::OnCloseButton() { CommonPopupManager::Close(Host()); }

static const auto type = ComponentType<StoryReviewCheckPopup>("StoryReviewCheckPopup")
                             .Method("OnRegistButton", &StoryReviewCheckPopup::OnRegistButton)
                             .Method("OnCloseButton", &StoryReviewCheckPopup::OnCloseButton);
