// Has the server look over what the reader has written, shows it once more, and sends it. Only what the
// server finds good can go out.
#pragma once

#include "core/json/json.h"
#include "platform/ui/ui.h"
#include "review/data/drafts.h"

class StoryReviewCheckPopup : public Component {
public:
    // As the server numbers them.
    enum class CHECK_TYPE { REVIEW_CHECK = 1, REVIEW_POLICY, PROFILE_CHECK, PROFILE_POLICY, REPORT_CHECK };

    // `sent` runs once the server has it.
    static void ShowPopup(const ReviewDraft& draft, std::function<void()> sent);
    static void ShowPopup(const ReportDraft& draft, std::function<void()> sent);
    static void ShowPopup(const ProfileDraft& draft, std::function<void()> sent);
    static void ShowPolicy(CHECK_TYPE type = CHECK_TYPE::REVIEW_POLICY);

    void OnRegistButton();

private:
    // Something to be checked, and then sent.
    struct Letter {
        CHECK_TYPE type{};
        Json::Object checked;
        std::string path;
        Json::Object content;
        std::array<const char*, 5> notes{};  // by the server's result
        bool isPrivate = false;              // which the note of a good one says
    };

    static StoryReviewCheckPopup* Open();
    void Show(const ReviewDraft& draft) const;
    void Show(const ReportDraft& draft) const;
    void Show(const ProfileDraft& draft) const;
    void Check(Letter letter, std::function<void()> sent);
    Task<> checkTask();
    Task<> Register();

    Letter letter_;
    std::function<void()> sent_;
};
