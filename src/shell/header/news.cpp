// Opens the news, and marks the news button if there is something new.

#include "core/net/cairn_config.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/calls/reports.h"
#include "shell/header/header_footer_panel.h"
#include "shell/header/home_notices.h"
#include "shell/resident/feature_hooks.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/news_topics_tween.h"

namespace {

using namespace PrefsDataKey;
using Tacet::TcPermanentData::GetData;
using Tacet::TcPermanentData::SetData;

// Added to the news address when the reader's own news is unseen.
constexpr char kForReader[] = "?topics_type=3";

// The server's dates can be compared as texts.
bool IsNew(const std::string& date, const char* seenKey) { return date != "0" && date > GetData(seenKey); }

// An empty date means that the server hasn't sent one. Storing it would make news that the reader
// has already seen count as new again.
void Keep(const char* seenKey, const std::string& date) {
    if (!date.empty()) SetData(seenKey, date);
}

}  // namespace

void HeaderFooterPanel::CheckNewstopicsDate() {
    const Object* button = GetHeader()->Child("NewsTopicsButton");
    const bool isForReader = IsNew(homeNotices->UserNewsTopicsDate, NEW_DISPLAY_NEWS_USER);
    // News for this reader also makes the icon glow; news for all readers shows only the badge.
    if (isForReader) {
        auto* glow = button->Child("Icon")->Get<NewsTopicsTween>();
        glow->ResetAlpha();
        glow->SetEnabled(true);
    }
    button->Child("New")->SetShown(isForReader || IsNew(homeNotices->NewsTopicsDate, NEW_DISPLAY_NEWS));
}

void HeaderFooterPanel::TapNewsTopicsButton() {
    OnNewsTopicsButton(GetHeader()->Child("NewsTopicsButton/New"));
}

// The page is chosen first, because the choice depends on the badge and the stored dates, which
// the steps after it change. Unseen news for this reader takes precedence over the type of the
// latest general news.
void HeaderFooterPanel::OnNewsTopicsButton(Object* badge) {
    const HomeNotices& notices = homeNotices;
    std::string page = CairnConfig::WEBVIEW_NEWS_TOPICS_URL;
    if (IsNew(notices.UserNewsTopicsDate, NEW_DISPLAY_NEWS_USER)) {
        page += kForReader;
        Start(LogCallDao::DoLogCallPostAPI("user_news_start_date::" + notices.UserNewsTopicsDate,
                                           LogCallDao::LOG_TYPE::TAPLOG));
    } else if (badge->IsActive() && !notices.NewsTopicsType.empty() && notices.NewsTopicsType != "0") {
        page += "?topics_type=" + notices.NewsTopicsType;
    }
    WebPages::Open(page);
    Start(featureHooks->MarkNewsAsRead());
    const Object* button = GetHeader()->Child("NewsTopicsButton");
    // The tapped badge may belong to another button, so the header's own badge is hidden as well.
    badge->SetShown(false);
    button->Child("New")->SetShown(false);
    button->Child("Icon")->Get<NewsTopicsTween>()->SetEnabled(false);
    // From here on IsNew is false for these dates, until the server sends a later one.
    Keep(NEW_DISPLAY_NEWS, notices.NewsTopicsDate);
    Keep(NEW_DISPLAY_NEWS_USER, notices.UserNewsTopicsDate);
    SetData(FOOTER_INFO_NEWS_POPUP_FLAG, "0");
    SetInfoBadge();
    featureHooks->UpdateHomeBadges();
}
