/*
 * Builds the menu once from stored and freshly loaded data, then updates two of its badges in each
 * frame. OnCreate starts StartTask, which loads the banner on the side, waits for MyPageDao and
 * then fills the parts from shared state such as User(), HomeData() and homeNotices. Stored dates
 * record what the reader has already been shown, and the badges depend on comparing them with the
 * latest dates. The opening messages come last, after StartScene.
 */
#include "account/mypage/my_page_scene_controller.h"

#include "account/mypage/my_page_dao.h"
#include "account/mypage/texts.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/shop.h"
#include "interfaces/storydetail.h"
#include "shared/home/home_dao.h"
#include "shell/calls/event_log.h"
#include "shell/header/header_footer_panel.h"
#include "shell/header/home_notices.h"
#include "shell/popups/grow_sheet.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "shell/web/open_in_browser.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "state/master/function_dao.h"
#include "state/user/user_dao.h"

using namespace PrefsDataKey;
using Tacet::TcPermanentData::GetData, Tacet::TcPermanentData::SetData;

namespace {

HeaderFooterPanel& Bars() { return *Found(Object::FindFirst<HeaderFooterPanel>()); }

// Hides the footer's badge for the menu until there is something new again.
void AcknowledgeMark() {
    // Dates are compared as text, so the later one wins only while they share a format whose text
    // order is the order of time.
    std::string latest = homeNotices->CampaignLatestDate;
    // The same flag makes ShowOpeningMessages open the news, so their time counts as seen, too.
    if (GetData(FOOTER_INFO_NEWS_POPUP_FLAG) == "1")
        latest = std::max(latest, HomeData().notificationGetTime);
    // Stores only a later date, so the stored one never moves back here. An empty `latest` is
    // never stored.
    if (latest > GetData(FOOTER_INFO_BADGE_DATE)) SetData(FOOTER_INFO_BADGE_DATE, latest);
    Bars().SetInfoBadge();
}

}  // namespace

void MyPageSceneController::OnCreate() {
    CommonSceneManager::AwakeScene(Message::MyPageSceneName, SelectedFooterButtonType::MYPAGE);
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_SCREEN_VIEW, "MyPageScene"));
    SetText(Part("SupportId"), "Id", GetData(Tacet::TcPermanentData::KEY::UID));
    Start(StartTask());
}

Task<> MyPageSceneController::StartTask() {
    // Not awaited, so a slow banner delays none of the steps below.
    Start(SetBanner());
    // The steps below also run after a failed call. With the defaults of MyPageDao, the survey's
    // button is then disabled and the three links are hidden.
    co_await MyPageDao::Using();
    SetFunction();
    ShowTesseraInfo();
    AcknowledgeMark();
    Bars().CheckNewstopicsDate();
    ShowBadges();
    UpdateSurveyEntry();
    SetButtomBanner();
    // Must follow SetFunction and SetButtomBanner, which show or hide parts of the table.
    contents->Reposition();
    // 0 means that there is no story to reopen.
    if (const int story = StoryDetail::TakeStoryIdToReopen(); story != 0) {
        StoryDetail::Show(story, EventLogConfig::ROUTE_STORY_END);
    }
    Bars().SetUnlimitedTicket();
    co_await CommonSceneManager::StartScene();
    co_await ShowOpeningMessages();
}

Task<> MyPageSceneController::ShowOpeningMessages() {
    // Each step is awaited, so the news open only after the ticket notice and, if the reader wants
    // a ticket, the shop.
    const bool wantsTicket = co_await TicketNotices::ShowExpired();
    if (wantsTicket) co_await Shop::OpenAndWait(Shop::TAB::UNLIMITED_TICKET);
    if (GetData(FOOTER_INFO_NEWS_POPUP_FLAG) == "1") OnNewsTopicsButton();
}

// Updates the badges for sales and news in each frame, because a sale can begin or end while the menu is
// open, and the news can also be opened from the header.
void MyPageSceneController::OnUpdate() {
    SetShown(Part("Shopping"), "Shop/Sale", User().saleFlag);
    // Copies the state of the header's own badge, so the two agree wherever the news were opened.
    SetShown(Part("Entries"), "News/New", Bars().GetHeader()->Child("NewsTopicsButton/New")->IsShown());
}

void MyPageSceneController::SetFunction() {
    const FunctionDao& functions = FunctionDao::Singleton();
    const std::pair<const char*, bool> entries[] = {{"Entries/Album", functions.isEnableAlbum()},
                                                    {"Entries/Skin", functions.isEnableSkin()},
                                                    {"Entries/Language", functions.isEnableLanguage()},
                                                    {"TesseraAdress", functions.isEnablePrivacyInfo()}};
    for (const auto& [name, isOffered] : entries) Part(name).SetShown(isOffered);
    // Closes the gaps that hidden buttons leave. "TesseraAdress" isn't in this grid; StartTask
    // repositions the table around it.
    Part("Entries").Get<Grid>()->Reposition();
}

void MyPageSceneController::ShowTesseraInfo() {
    const UserDao& user = User();
    // Both are needed: a reader who has joined but has no email gets the same text as one who
    // hasn't joined.
    const bool isLinked = user.tesseraJoinFlag && !user.tesseraEmail.empty();
    SetText(Part("TesseraInfo"), "Nickname",
            user.tesseraNickname.empty() ? Message::TesseraNicknameUnset : user.tesseraNickname);
    SetText(Part("TesseraInfo"), "Email", isLinked ? user.tesseraEmail : Message::TesseraEmailUnset);
}

void MyPageSceneController::ShowBadges() {
    // The & applies to `campaign` only; `seen` is a separate string. If it is empty, any campaign
    // date is greater, so the badge shows.
    const std::string &campaign = homeNotices->CampaignLatestDate, seen = GetData(NEW_DISPLAY_CAMPAIGN);
    SetShown(Part("Entries"), "Campaign/New", campaign > seen);
    // A new reader sees this badge at their first visit only, even if they don't open the campaigns.
    if (seen.empty() && !campaign.empty()) SetData(NEW_DISPLAY_CAMPAIGN, campaign);
    const bool hasBalloon = HomeData().profileImageBallonFlag;
    SetShown(Part("Entries"), "Profile/Ballon", hasBalloon);
    // The balloon takes precedence, so the entry doesn't show both marks.
    SetShown(Part("Entries"), "Profile/New", homeNotices->ProfileImageBadgeFlag && !hasBalloon);
}

void MyPageSceneController::UpdateSurveyEntry() {
    const std::string& date = myPage->enquateDate;
    const bool isAny = myPage->enquateCount > 0;
    const Object& entry = Part("Entries/Survey");
    // Any date other than the stored one counts as new, even an earlier one. With a count of 2 and
    // the date "0", the button works but has no badge.
    SetShown(entry, "New", isAny && date != "0" && date != GetData(NEW_DISPLAY_ENQUETE));
    entry.Get<Button>()->SetEnabled(isAny);
}

void MyPageSceneController::SetButtomBanner() {
    const std::pair<const char*, const MyPageDao::Link*> links[] = {
        {"Line", &myPage->line}, {"Site", &myPage->site}, {"Twitter", &myPage->twitter}};
    for (const auto& [name, link] : links) {
        Object& button = *Part("Link").Child(name);
        button.SetShown(!link->url.empty());
        button.Child("Texture")->GetOrAdd<LazyLoadTexture>()->SetUrl(link->image);
        // Copies the URL, so the tap doesn't depend on `links`, which is gone by then, or on later
        // changes to myPage.
        button.Get<Button>()->tap.Set([this, url = link->url] { WebPages::OpenInBrowser(*this, url); });
    }
    Part("Link").Get<Grid>()->Reposition();
}

// The banner is at the end of the page, so that the entries don't move when its picture loads.
Task<> MyPageSceneController::SetBanner() {
    // Kept in a member, so that the banner outlives this task.
    banner_ = co_await AdvDao::Using();
    PictureRef picture = co_await banner_.GetTexture();
    if (!picture) co_return;
    Part("Banner").SetShown(true);
    auto* place = Part("Banner/Texture").Get<Texture>();
    place->SetPicture(std::move(picture));
    GrowToPicture(*place);
}
