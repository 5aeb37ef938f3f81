/*
 * Shows a reader's review, report or profile for confirmation, lets the server check it, and sends
 * it when the reader agrees. Each ShowPopup() opens the popup, fills its "Check" section through
 * the matching Show(), and packs the request fields and notes into a Submission. StartCheck()
 * stores this and runs checkTask(), which shows the result and enables the button only for an
 * accepted text. The button runs SendText(), which uses the stored fields and finally calls
 * `sent_`. ShowPolicy() takes the same path without a draft, and ends at the "Policy" section.
 */
#include "review/check/story_review_check_popup.h"

#include "core/json/record.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/tap_delay.h"
#include "review/texts.h"
#include "shell/calls/spend.h"
#include "shell/names/story_scenes.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/escape_tags.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "state/master/master_dao.h"
#include "state/user/birthday.h"
#include "state/user/user_dao.h"

namespace {

constexpr int kGood = 1;  // result of the check for an accepted text

// Returns the birthday with its year, so that the reader can check it: a saved birthday can't be changed.
// Empty if there is none.
std::string WholeBirthday(int birthday) {
    const auto digits = BirthdayDigits::Of(birthday);
    return digits ? fmt::format("{}/{}/{}", digits->year, digits->month, digits->day) : "";
}

}  // namespace

StoryReviewCheckPopup* StoryReviewCheckPopup::Open() {
    // An active scene whose name isn't in SceneName counts as HomeScene.
    const SceneName scene = EnumValue<SceneName>(Scenes::Active()).value_or(SceneName::HomeScene);
    const bool isOnSide = StoryScenes::IsLandscapeStory(scene);
    // Both layouts need this component and the same object paths, because Show() and checkTask()
    // look up the parts by path without knowing which layout is open.
    const Object* popup =
        CommonPopupManager::ShowPopup(isOnSide ? "Prefabs/Popup/StoryReview/StoryReviewCheckWidePopup"
                                               : "Prefabs/Popup/StoryReview/StoryReviewCheckPopup");
    return popup->Get<StoryReviewCheckPopup>();
}

void StoryReviewCheckPopup::ShowPopup(const ReviewDraft& draft, std::function<void()> sent) {
    StoryReviewCheckPopup* popup = Open();
    popup->Show(draft);
    // Only these fields go to the check. `content` begins as a copy of them, so the values sent
    // later are the ones that were checked.
    const Json::Object checked{{"rating_number", draft.ratingNumber},
                               {"review_title", draft.reviewTitle},
                               {"review_comment", draft.reviewComment}};
    Json::Object content = checked;
    content["m_gstory_id"] = draft.gstoryId;
    content["spoil_flag"] = draft.isSpoiler ? 1 : 0;
    content["private_flag"] = draft.isPrivate ? 1 : 0;
    const char* privacy = draft.isPrivate ? Message::StoryReviewCheckPrivateLabel : "";
    // The position of a note is the result code for which it appears: 3 shows the message about a
    // forbidden word, for example. Code 1 means accepted and shows `privacy`, which is empty for a
    // public review.
    popup->StartCheck({CHECK_TYPE::REVIEW_CHECK,
                       checked,
                       CairnConfig::API_REVIEW_REGIST,
                       std::move(content),
                       {"", privacy, Message::StoryReviewCheckEmptyMessage,
                        Message::StoryReviewCheckNgWordMessage, Message::StoryReviewCheckPersonalInfoMessage},
                       draft.isPrivate},
                      std::move(sent));
}

void StoryReviewCheckPopup::ShowPopup(const ReportDraft& draft, std::function<void()> sent) {
    StoryReviewCheckPopup* popup = Open();
    popup->Show(draft);
    // The check gets just the review's id and the type of report. The reader's comment is added to
    // `content` and travels only with the report itself.
    const Json::Object checked{{"u_story_review_id", draft.reviewId}, {"report_type", draft.reportType}};
    Json::Object content = checked;
    content["report_comment"] = draft.reportComment;
    // The last two notes are empty, so codes 3 and 4 lead to the general failure message in
    // checkTask(). The flag for private texts is left at its default.
    popup->StartCheck(
        {CHECK_TYPE::REPORT_CHECK,
         checked,
         CairnConfig::API_REVIEW_REPORT,
         std::move(content),
         {"", Message::StoryReviewCheckReportAllRight, Message::StoryReviewCheckReportEmptyMessage, "", ""}},
        std::move(sent));
}

void StoryReviewCheckPopup::ShowPopup(const ProfileDraft& draft, std::function<void()> sent) {
    StoryReviewCheckPopup* popup = Open();
    popup->Show(draft);
    // Of the profile, only the two free texts that are listed here are checked. The picture, the
    // names, the birthday and the private flag are added for sending.
    const Json::Object checked{{"nickname", draft.nickname}, {"introduction", draft.introduction}};
    Json::Object content = checked;
    content["profile_image_id"] = draft.imageId;
    content["first_name"] = draft.givenName;
    content["last_name"] = draft.familyName;
    content["birthday"] = draft.birthday;
    content["private_flag"] = draft.isPrivate ? 1 : 0;
    // Unlike a public review, a public profile also gets a note when it is accepted.
    const char* good = draft.isPrivate ? Message::StoryReviewCheckProfilePrivateLabel
                                       : Message::StoryReviewCheckProfileAllRightMessage;
    popup->StartCheck(
        {CHECK_TYPE::PROFILE_CHECK,
         checked,
         CairnConfig::API_PROFILE_EDIT,
         std::move(content),
         {"", good, Message::StoryReviewCheckProfileEmptyMessage,
          Message::StoryReviewCheckProfileNgWordMessage, Message::StoryReviewCheckProfilePersonalInfoMessage},
         draft.isPrivate},
        std::move(sent));
}

void StoryReviewCheckPopup::ShowPolicy(CHECK_TYPE type) {
    // Only the type is set, so the request carries nothing but check_type, and there is no
    // function to call afterwards. `type` must be one of the two policy types: others would show
    // the "Check" section, which nothing has filled.
    if (StoryReviewCheckPopup* popup = Open()) popup->StartCheck({.type = type}, {});
}

void StoryReviewCheckPopup::Show(const ReviewDraft& draft) const {
    const Object& section = *Host().Child("Check");
    // The title is found through the story. If either is missing in the master data, its line
    // stays empty and the popup still works.
    const auto story = MasterDao::MGstoryDao()->GetDto(draft.gstoryId);
    const auto title = story ? MasterDao::MTitleDao()->GetDto(story->titleId) : nullptr;
    SetText(section, "Message", Message::StoryReviewCheckConfirmMessage);
    SetText(section, "Subject", story ? story->name : "");
    SetText(section, "Detail", title ? title->name : "");
    // The cast keeps the fraction: 4 of 5 stars fill 0.8 of the sprite, while a division of
    // integers would give 0.
    section.Child("Stars/Filled")->Get<Sprite>()->SetFill(static_cast<float>(draft.ratingNumber) / 5);
    SetShown(section, "Marks/Spoil", draft.isSpoiler);
    SetShown(section, "Marks/Private", draft.isPrivate);
    // Comes after the marks are switched on or off, so that they are arranged as they will be
    // seen.
    section.Child("Marks")->Get<Grid>()->Reposition();
    // The reader's own text is escaped before the bold tags are put around it. Otherwise, brackets
    // in a title could act as tags.
    SetText(section, "Text/Table/First", fmt::format("[b]{}[/b]", EscapeTags(draft.reviewTitle)));
    SetText(section, "Text/Table/Second", EscapeTags(draft.reviewComment));
    SetText(section, "RegistButton/Label", Message::StoryReviewCheckReviewButtonLabel);
}

void StoryReviewCheckPopup::Show(const ReportDraft& draft) const {
    const Object& section = *Host().Child("Check");
    SetText(section, "Message", Message::StoryReviewCheckReportConfirmMessage);
    SetText(section, "Subject", Message::StoryReviewCheckReportUserNameLabel + EscapeTags(draft.userName));
    SetText(section, "Detail", fmt::format("{}{}", Message::StoryReviewCheckReportTypeLabel, draft.Reason()));
    // These parts belong to a review's rating and marks, for which a report has no values.
    for (const char* part : {"StarLabel", "Stars", "Marks"}) SetShown(section, part, false);
    SetText(section, "Text/Table/First",
            Message::StoryReviewCheckReportUserReviewLabel + EscapeTags(draft.reviewComment));
    SetText(section, "Text/Table/Second",
            Message::StoryReviewCheckReportComment + EscapeTags(draft.reportComment));
    SetText(section, "RegistButton/Label", Message::StoryReviewCheckReportButtonLabel);
    section.Child("RegistButton")->Add<TapDelay>();  // a report can't be undone
}

void StoryReviewCheckPopup::Show(const ProfileDraft& draft) const {
    const Object& section = *Host().Child("Check");
    SetText(section, "Message", Message::StoryReviewCheckProfileConfirmMessage);
    // A profile has no story or rating. Its heading is the icon, which the other two drafts don't
    // touch.
    for (const char* part : {"Subject", "Detail", "StarLabel", "Stars", "Marks"})
        SetShown(section, part, false);
    const std::string icon = MasterDao::MProfileImageDao()->GetProfileImage(draft.imageId);
    SetShown(section, "Icon", true);
    section.Child("Icon/Texture")->GetOrAdd<LazyLoadTexture>()->SetUrl(icon);
    // The order of the values must fit the placeholders in the message: nickname, family name,
    // given name, birthday, and the label of the introduction that follows in the second text.
    SetText(section, "Text/Table/First",
            fmt::format(Message::StoryReviewCheckProfile, EscapeTags(draft.nickname),
                        EscapeTags(draft.familyName), EscapeTags(draft.givenName),
                        WholeBirthday(draft.birthday), Message::Introduction));
    SetText(section, "Text/Table/Second", EscapeTags(draft.introduction));
    SetText(section, "RegistButton/Label", Message::StoryReviewCheckProfileSaveButtonLabel);
    // Compared with the saved birthday, so the button is delayed only if this edit would change
    // it. Other edits can be confirmed without the delay.
    const bool setsBirthday = draft.birthday != User().birthDay;  // which can't be undone
    if (setsBirthday) section.Child("RegistButton")->Add<TapDelay>();
}

void StoryReviewCheckPopup::StartCheck(Submission submission, std::function<void()> sent) {
    // Stored before the task starts, because checkTask() reads the submission, and SendText()
    // needs it again when the reader confirms.
    submission_ = std::move(submission);
    sent_ = std::move(sent);
    Start(checkTask());
}

Task<> StoryReviewCheckPopup::checkTask() {
    // Works on a copy, so check_type is added to this request only.
    Json::Object fields = submission_.checkFields;
    fields["check_type"] = static_cast<int>(submission_.type);
    const Json::Tree data = co_await CommonWebRequest::Api(CairnConfig::API_REVIEW_CHECK, std::move(fields));
    if (!data) co_return;
    unsigned result = 0;
    std::string policy;
    Json::Reader reply(*data, "check");
    // Both fields are required for each type, although a check uses only the code and a policy
    // only the text. If reading either one fails, the popup reports an error and closes.
    reply.Needed("result_code", Json::Rule::NotNull).Into(result);
    reply.Needed("review_policy").Into(policy);
    if (!reply.Ok()) {
        co_await CommonPopupManager::Tell(Message::ApiErrorUnknown);
        co_return CommonPopupManager::Close(Host());
    }
    const bool isOfReviews = submission_.type == CHECK_TYPE::REVIEW_POLICY;
    const bool isPolicy = isOfReviews || submission_.type == CHECK_TYPE::PROFILE_POLICY;
    // The two policy types share one section and differ only in their header. The three drafts
    // share the other.
    Object& section = *Host().Child(isPolicy ? "Policy" : "Check");
    if (isPolicy) {
        SetText(Host(), "HeaderLabel",
                isOfReviews ? Message::StoryReviewCheckHeadTitleReviewPolicy
                            : Message::StoryReviewCheckHeadTitleProfilePolicy);
        SetText(section, "Text/Label", policy);
    } else {
        // The code comes from the server, so it is compared with the number of notes before it
        // serves as an index. With five notes, code 7 gives an empty note instead of reading past
        // the end.
        const std::string note = result < submission_.notes.size() ? submission_.notes[result] : "";
        // An empty note is fine only for an accepted text. A public review with code 1 shows
        // nothing, while a report with code 3 shows the failure message.
        SetText(section, "Note", note.empty() && result != kGood ? Message::StoryReviewCheckFailed : note);
        // Stresses the note that tells the reader that the accepted text will be private.
        if (result == kGood && submission_.isPrivate)
            section.Child("Note")->Get<Label>()->SetColor(CairnConfig::COLOR_PINK_RED);
        // A rejected text can't be sent: the reader has to go back and change it.
        section.Child("RegistButton")->Get<Button>()->SetEnabled(result == kGood);
        // The texts that Show() has set vary in length, so the rows are arranged again before the
        // section appears.
        section.Child("Text/Table")->Get<Table>()->Reposition();
    }
    section.SetShown(true);
    // Done last, when the content is arranged and shown, so that the reader starts at the
    // beginning of the text.
    section.Child("Text")->Get<ScrollView>()->ResetPosition();
}

void StoryReviewCheckPopup::OnRegistButton() { StartOnce(SendText()); }

// After a failure, the reader can safely send the text again: the server stores only one comment per story,
// and one report per comment.
Task<> StoryReviewCheckPopup::SendText() {
    // Copied, not moved out of `submission_`: after a failure the popup stays open, and a second
    // attempt needs the same fields.
    Json::Object fields = submission_.sendFields;
    const Payment sent = co_await CommonWebRequest::Spend(submission_.sendPath, std::move(fields));
    if (!sent) co_return;
    co_await CommonPopupManager::Tell(Message::StoryReviewCheckCompleteMessage);
    CommonPopupManager::Close(Host());
    // Reached only after a success, so the caller can rely on the text having been sent. The
    // function may be empty.
    if (sent_) sent_();
}

// The strings are the names under which the component and its method are registered. They have to
// match the names that the layouts use.
static const auto type = ComponentType<StoryReviewCheckPopup>("StoryReviewCheckPopup")
                             .Method("OnRegistButton", &StoryReviewCheckPopup::OnRegistButton);
