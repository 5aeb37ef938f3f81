// Popup that shows what the reader has written while the server checks it. The reader can only send what the
// server accepts.
#pragma once

#include "core/json/json.h"
#include "platform/ui/ui.h"
#include "review/data/drafts.h"

class StoryReviewCheckPopup : public Component {
public:
    // What the popup shows: a text that is being checked, or the rules for such texts. The numbers are the
    // server's.
    enum class CHECK_TYPE { REVIEW_CHECK = 1, REVIEW_POLICY, PROFILE_CHECK, PROFILE_POLICY, REPORT_CHECK };

    // Open the popup with a text, and check it. `sent` runs when the server has stored the text.
    static void ShowPopup(const ReviewDraft& draft, std::function<void()> sent);
    static void ShowPopup(const ReportDraft& draft, std::function<void()> sent);
    static void ShowPopup(const ProfileDraft& draft, std::function<void()> sent);
    // Shows the rules for comments or profiles.
    static void ShowPolicy(CHECK_TYPE type = CHECK_TYPE::REVIEW_POLICY);

    void OnRegistButton();  // sends the accepted text

private:
    struct Submission {
        CHECK_TYPE type{};
        Json::Object checkFields;
        std::string sendPath;
        Json::Object sendFields;
        std::array<const char*, 5> notes{};  // messages, indexed by the check's result
        bool isPrivate = false;
    };

    static StoryReviewCheckPopup* Open();
    void Show(const ReviewDraft& draft) const;
    void Show(const ReportDraft& draft) const;
    void Show(const ProfileDraft& draft) const;
    void StartCheck(Submission submission, std::function<void()> sent);
    Task<> checkTask();
    Task<> SendText();

    Submission submission_;
    std::function<void()> sent_;
};
