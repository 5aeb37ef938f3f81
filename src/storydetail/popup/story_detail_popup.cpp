/*
 * Runs the popup with all details of a story and the moves from one story to another. Redisplay
 * loads a story through StoryPopup::Load; once the details are there, the base class calls
 * SetCaption, Fill, Arrange and FadeIn, which this class overrides. MoveTo fades the old story out
 * first and calls Redisplay at the end, with isRoll_ set in between to ignore further moves. Fill
 * can run again for the same story after a silent reload, so the parts it calls have to replace
 * what they showed before.
 */
#include "storydetail/popup/story_detail_popup.h"

#include "core/storage/prefs_custom_data.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "interfaces/catalogue.h"
#include "interfaces/story_scripts.h"
#include "interfaces/storydetail.h"
#include "platform/draw/graphemes.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/prefab_paths.h"
#include "shell/texts/message.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fill.h"
#include "storydetail/texts.h"

using namespace SessionDataKey;

namespace {

constexpr std::size_t TITLE_TEXT_MAX_COUNT = 56;  // letters
constexpr int DEFAULT_CAPTION_LINE = 3;
constexpr float kFadeDelay = 0.05f;  // seconds
constexpr float kFadeTime = 0.35f;

}  // namespace

void StoryDetail::Show(int gstoryId, std::optional<std::string> route, Closed closed) {
    // Without a route, the one stored earlier stays.
    if (route) EventLogDao::SetStoryDetailRoute(*route);
    CommonPopupManager::ShowPopup<StoryDetailPopup>(CairnConfig::POPUP_STORY_DETAIL, std::move(closed))
        ->Redisplay(gstoryId);
}

const char* StoryDetailPopup::LoggedRoute() const { return EventLogConfig::ROUTE_STORY_DETAIL_POPUP; }

std::string StoryDetailPopup::TitleText(const std::string& name) const {
    const std::vector<std::size_t> letters = Graphemes::Boundaries(name);
    // Boundaries include the start and the end of the text, so 56 letters give 57 of them and the
    // name stays whole. With 57 letters there are 58, and letters[56] is the byte where the 57th
    // letter starts: 56 letters and the dots remain. Cutting at a boundary keeps letters of
    // several bytes or code points intact.
    if (letters.size() <= TITLE_TEXT_MAX_COUNT + 1) return name;
    return name.substr(0, letters[TITLE_TEXT_MAX_COUNT]) + "...";
}

void StoryDetailPopup::SetCaption(const std::string& caption) {
    StoryPopup::SetCaption(caption);
    Label& label = *Section("CaptionPanel/Label").Get<Label>();
    // Takes the limit off, so that LineCount sees the whole text; with the limit of 3 still on,
    // the button could never appear. A caption of 3 lines has no button, one of 4 has.
    // LimitCaption then folds the text again.
    label.SetMaxLines(0);
    SetShown(Sections(), "CaptionPanel/MoreButton", label.LineCount() > DEFAULT_CAPTION_LINE);
    LimitCaption(false);
}

// Changes the height of the label but moves nothing below it. The caller has to see to that:
// OnTapCaptionMore calls Arrange, and after SetCaption the base class does so in Show.
void StoryDetailPopup::LimitCaption(bool isOpen) {
    const Object& panel = Section("CaptionPanel");
    isOpenCaption_ = isOpen;
    panel.Child("Label")->Get<Label>()->SetMaxLines(isOpen ? 0 : DEFAULT_CAPTION_LINE);
    SetText(panel, "MoreButton/Label", isOpen ? Message::Close : Message::CaptionAll);
    SetShown(panel, "MoreButton/OpenArrow", !isOpen);
    SetShown(panel, "MoreButton/CloseArrow", isOpen);
}

void StoryDetailPopup::OnTapCaptionMore() {
    LimitCaption(!isOpenCaption_);
    Arrange(false);
}

void StoryDetailPopup::Fill() {
    const GStoryInfoDto& info = *Detail().gstoryInfo;
    const Object& header = *Sheet().Child("Header/InformationPanel");
    // An id of 0 means that there is no such story, so the buttons never lead to MoveTo(0).
    SetShown(header, "PreviousButton", info.backGstoryId != 0);
    SetShown(header, "NextButton", info.nextGstoryId != 0);
    const bool isTimed = Detail().playLimitInfo.has_value();
    SetTextOrHide(Sections(), "PrologueButton",
                  !isTimed && info.prologuGstoryId != 0 ? Message::ReadPrologue : "");
    // The help button appears for stories with the special flag, for those with a play limit, and
    // for hidden ones whose choices lead to several endings. A play limit also selects the other
    // text and hides the prologue button.
    const bool isExplained =
        info.specialInfoFlag == 1 || isTimed ||
        (mGstoryDto->storyType == MGstoryDao::TYPE_CAPITALIZATION && Detail().choiceStoryMultiEndFlag == 1);
    const char* explanation = isTimed ? Message::SwoonpickEndHelpLabel : Message::EndHelpLabel;
    SetTextOrHide(Sections(), "DescriptionButton", isExplained ? explanation : "");
    ShowDownload(info);
    SetStoryTab();
    SetStoryImageTab();
    SetAlbumTab();
    SetReview();
    ShowGiftButton();
    CreateStorySeries();
}

void StoryDetailPopup::FadeIn() {
    // The tutorial starts with the fade-in, so it comes after a full load but not after a silent
    // reload.
    StoryPopup::FadeIn();
    Start(ShowTutorial());
}

void StoryDetailPopup::Redisplay(int story) {
    // The move is over once loading starts; the flag would otherwise block the buttons for the
    // next story.
    isRoll_ = false;
    Load(story);
}

// Loads the story after the fade of 0.05 + 0.35 = 0.4 seconds. The flag is tested again at the
// end, because OnCloseButton clears it and a closed popup must not start to load.
void StoryDetailPopup::MoveTo(int story) {
    isRoll_ = true;
    TweenAlpha::Begin(Sheet(), 1, 0, {.duration = kFadeTime, .delay = kFadeDelay})
        ->finished.Set([this, story] {
            if (isRoll_) Redisplay(story);
        });
}

void StoryDetailPopup::OnTapPreviousStory() {
    if (isRoll_) return;
    MoveTo(Detail().gstoryInfo->backGstoryId);
    // The story is loaded only after the fade, so the route is already in place when its opening
    // is logged.
    EventLogDao::SetStoryDetailRoute(EventLogConfig::ROUTE_STORY_DETAIL_PREVIOUS);
}

void StoryDetailPopup::OnTapNextStory() {
    if (isRoll_) return;
    MoveTo(Detail().gstoryInfo->nextGstoryId);
    EventLogDao::SetStoryDetailRoute(EventLogConfig::ROUTE_STORY_DETAIL_NEXT);
}

void StoryDetailPopup::OnTapPrologButton() {
    // Leaves the logged route as it is, unlike the buttons for the previous and next story.
    if (!isRoll_) MoveTo(Detail().gstoryInfo->prologuGstoryId);
}

void StoryDetailPopup::OnTapDescriptionButton() {
    WebPages::Open(fmt::format(CairnConfig::WEBVIEW_SPECIAL_ITEM_URL, gstoryId));
}

void StoryDetailPopup::OnTapTitleButton() {
    Titles::OpenPage(Detail().gstoryInfo->titleId);
    Close();
}

void StoryDetailPopup::OnTapTitleGuide() {
    WebPages::Open(fmt::format(CairnConfig::WEBVIEW_COMMON_TITLE, Detail().gstoryInfo->titleId));
}

// Only readers who have bought the story can download it.
void StoryDetailPopup::ShowDownload(const GStoryInfoDto& info) const {
    // The button stays visible but disabled for other readers. The size is added only for owners
    // and if there is one: "35 MB" becomes "  (35 MB)" after the label. A story that is already on
    // the device gets the label for downloading again.
    const bool isOwned = !Detail().chapterInfoList.empty() && info.storyExCompFlag == 1;
    const bool isThere = isOwned && PrefsCustomData::IsCheckData(PrefsDataKey::BULK_DOWNLOAD_DATA, gstoryId);
    const std::string size = isOwned && !info.fileSize.empty() ? fmt::format("  ({})", info.fileSize) : "";
    const Object& button = *Sections().Child("DownloadButton");
    SetText(button, "Label", (isThere ? Message::ReStoryDownload : Message::StoryDownload) + size);
    button.Get<Button>()->SetEnabled(isOwned);
}

void StoryDetailPopup::OnTapBulkEvent() {
    // The download can end after the popup has gone, so the callback holds a Ref and tests it
    // instead of using `this`. Redisplay then updates the label of the button.
    StoryScripts::FetchAll(Detail().gstoryInfo->titleId, gstoryId,
                           [popup = Ref<StoryDetailPopup>(this), story = gstoryId] {
                               if (popup) popup->Redisplay(story);
                           });
}

void StoryDetailPopup::MoveScrollStoryChart() {
    auto& list = *Sheet().Child("ScrollPanel")->Get<ScrollView>();
    const auto& margin = *Section("Margin").Get<Widget>();  // the space below the header
    // The lower edge of the margin, as y falls downwards. With the margin at 0 and 100 high, top
    // is -100; a series tab at -900 gives an offset of 800, which puts it right below the header.
    // If the list can scroll by only 600, it stops there.
    const float top = margin.Host().Position().y - margin.Size().y;
    list.MoveTo(std::min(top - Section("SeriesTab").Position().y, list.MaxOffset()));
}

void StoryDetailPopup::OnCloseButton() {
    // Keeps a fade that is still running from loading the next story into the closed popup.
    isRoll_ = false;
    // The route is deleted here and not in Close, so starting a chapter or opening the title's
    // page, which call Close directly, doesn't pass through this line.
    SessionData::Delete(EVENT_LOG_STORY_DETAL_ROUTE);
    Close();
}

// Registers the methods by name when the program starts. The names are plain strings, so renaming
// a method doesn't change them. OnCloseButton and the other shared taps are registered with
// StoryPopup.
static const auto type = ComponentType<StoryDetailPopup>("StoryDetailPopup")
                             .BasedOn<StoryPopup>()
                             .Method("ToggleAccordion", &StoryDetailPopup::ToggleAccordion)
                             .Method("OnTapPreviousStory", &StoryDetailPopup::OnTapPreviousStory)
                             .Method("OnTapNextStory", &StoryDetailPopup::OnTapNextStory)
                             .Method("OnTapPrologButton", &StoryDetailPopup::OnTapPrologButton)
                             .Method("OnTapDescriptionButton", &StoryDetailPopup::OnTapDescriptionButton)
                             .Method("OnTapBulkEvent", &StoryDetailPopup::OnTapBulkEvent)
                             .Method("OnTapTitleButton", &StoryDetailPopup::OnTapTitleButton)
                             .Method("OnTapTitleGuide", &StoryDetailPopup::OnTapTitleGuide)
                             .Method("OnTapCaptionMore", &StoryDetailPopup::OnTapCaptionMore)
                             .Method("MoveScrollStoryChart", &StoryDetailPopup::MoveScrollStoryChart)
                             .Method("OnTapShereButton", &StoryDetailPopup::OnTapShereButton)
                             .Method("OnTapReview", &StoryDetailPopup::OnTapReview)
                             .Method("OnTapBestStory", &StoryDetailPopup::OnTapBestStory)
                             .Method("OnTapGiftButton", &StoryDetailPopup::OnTapGiftButton)
                             .Method("SelectBest", &StoryDetailPopup::SelectBest);
