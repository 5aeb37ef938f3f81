/*
 * Loads a daily character and builds the popup from the reply: texts and pictures first, then a
 * button for each visible chapter, then the fade-in and the introduction. The reply stays in
 * `detail_`, which the button handlers read later, so they depend on a completed load. Heights are
 * worked out from the top down, because each part's place follows from the length of the texts
 * above it. A countdown to the next character is set along the way and redrawn on each update.
 */
#include "dailyfree/popup/daily_free_popup.h"

#include "dailyfree/release/daily_free_exchange_comfirm_popup.h"
#include "dailyfree/texts.h"
#include "interfaces/bonuses.h"
#include "interfaces/catalogue.h"
#include "interfaces/dailyfree.h"
#include "interfaces/storydetail.h"
#include "interfaces/storyflow.h"
#include "platform/parse_number.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/content_bounds.h"
#include "shared/home/home_dao.h"
#include "shell/calls/event_log.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/grow_sheet.h"
#include "shell/web/web_pages.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/fit_sheet.h"
#include "shell/widgets/title_picture.h"
#include "state/master/master_dao.h"

namespace {

constexpr TweenTiming kFade{.duration = 0.35f, .delay = 0.05f};
constexpr float kBelowChapters = 10, kHeader = 236;  // heights in layout units
constexpr float kBalloon = 98;  // maximum height, because the header ends below the balloon

}  // namespace

void DailyFree::Show(int dailyFreeId, std::optional<bool> isFirstTime) {
    // Without an explicit value, the character counts as new while their ID is in isFirstFrag.
    // OnIntroductionEnd removes it, so the introduction isn't repeated on later visits.
    CommonPopupManager::ShowPopup<DailyFreePopup>("Prefabs/Popup/DailyFreePopup")
        ->ShowDailyFreePopup(dailyFreeId, isFirstTime.value_or(HomeData().isFirstFrag.contains(dailyFreeId)));
}

void DailyFreePopup::ShowDailyFreePopup(int dailyFreeId, bool isFirstTime) {
    dailyFreeId_ = dailyFreeId;
    Start(ShowStoryPopupTask(isFirstTime));
}

Task<> DailyFreePopup::ShowStoryPopupTask(bool isFirstTime) {
    // The sheet stays hidden until it has been filled, so the reader doesn't see it half empty
    // during the load.
    Contents().SetShown(false);
    auto detail = co_await DailyFreeDao::Using(dailyFreeId_);
    if (!detail) {
        CommonPopupManager::Close(Host());
        co_return;
    }
    detail_ = std::move(*detail);
    // This must come before the panels are filled: such a reply may lack the character and the
    // story, which SetInformationPanel reads without checking.
    if (detail_.checkResult == DailyFreeDao::NOTHING_LEFT) {
        co_await CommonPopupManager::Tell(Message::AllCharaClearMessage);
        CommonPopupManager::Close(Host());
        co_return;
    }
    Contents().SetShown(true);
    SetInformationPanel();
    SetChapters();
    TweenAlpha::Begin(Contents(), 0, 1, kFade);
    Start(EventLogDao::DoEventLogAPI(EventLogConfig::ACTION_POPUP_VIEW, EventLogDao::CurrentScreenName(),
                                     "DailyFreePopup"));
    // Comes last because the introduction uses `detail_`, and the reminder at its end needs the
    // countdown from SetInformationPanel.
    co_await IntroduceCharacter(isFirstTime);
}

void DailyFreePopup::SetInformationPanel() {
    const DailyFreeInfoDto& info = *detail_.dailyFreeInfo;
    const DailyFreeGStoryInfoDto& story = *detail_.gStoryinfo;
    // Each of these lookups may find nothing. The name is then empty, the logo or thumbnail isn't
    // loaded, and the character button is disabled.
    const auto title = MasterDao::MTitleDao()->GetDto(story.titleId);
    const auto chara = MasterDao::MCharaDao()->GetDto(info.charaId);
    const auto known = MasterDao::MGstoryDao()->GetDto(story.gstoryId);
    const Object& header = *Contents().Child("Header");
    SetText(header, "CharaName", chara ? chara->name : "");
    SetText(header, "Balloon/Comment", info.charaComment);
    SetText(CharacterPart(), "Story/StoryName", story.gstoryName);
    SetText(CharacterPart(), "Story/Caption", story.caption);
    SetText(CharacterPart(), "CharaDetail", info.charaDetail);
    // The texts must be set by now, since their heights decide the layout.
    MakeRoomForTexts();
    FadeInPicture(*header.Child("CharaTexture"), info.CharaImg());
    if (title) ShowTitleLogo(*header.Child("TitleLogo"), *title);
    if (known) FadeInPicture(*CharacterPart().Child("Story/Thumbnail"), known->ImgUrl());
    SetText(CharacterPart(), "TitleButton/Label", Message::TitleGuide);
    SetText(CharacterPart(), "CharaButton/Label", Message::CharaGuide);
    CharacterPart()
        .Child("CharaButton")
        ->Get<Button>()
        ->SetEnabled(chara && !chara->IntroductionImgUrl1().empty());
    SetText(CharacterPart(), "StoryButton/Label", Message::ReadStory);
    // The countdown starts from the server's time in the reply. If the release time has already
    // passed, the member stays empty and OnUpdate leaves the label alone.
    const Countdown next(info.nowTime, info.nextReleaseTime);
    if (!next.IsOver()) nextOpenDailyFreeTime_ = next;
}

void DailyFreePopup::MakeRoomForTexts() const {
    Object& balloon = *Contents().Child("Header/Balloon");
    GrowWithText(balloon, *balloon.Child("Comment")->Get<Label>(), {.maxHeight = kBalloon});
    Object& story = *CharacterPart().Child("Story");
    const float before = story.Get<Widget>()->Size().y;
    GrowWithText(story, *story.Child("Caption")->Get<Label>());
    // The panel has to grow by as much as the story part did: if that went from 100 to 140, by 40.
    GrowSheet(CharacterPart(), story.Position().y, story.Get<Widget>()->Size().y - before);
    GrowWithText(CharacterPart(), *CharacterPart().Child("CharaDetail")->Get<Label>());
    // Placed last, when the panel's height is final. A panel at y = -20 with a height of 300 puts
    // the tab at -320, directly below it.
    StoryTab().SetPosition(0, CharacterPart().Position().y - CharacterPart().Get<Widget>()->Size().y);
}

void DailyFreePopup::SetChapters() {
    Object& tab = StoryTab();
    Grid& grid = *tab.Child("Grid")->Get<Grid>();
    grid.Host().DestroyChildren();
    for (const DailyFreeChapterInfoDto& chapter : detail_.chapterInfoList) {
        if (chapter.displayFlag == 0) continue;
        Object& button = *tab.Child("ButtonBase")->Get<Template>()->Make(&grid.Host());
        // Two digits keep the names in number order when compared as text: "3" becomes "03", which
        // comes before "10". A text that isn't a number gives "00".
        button.SetName(fmt::format("{:02}", ParseNumber<int>(chapter.sortNo).value_or(0)));
        SetText(button, "Label", chapter.chapterName);
        for (const char* part : {"Label", "IconTexture/Color"})
            button.Child(part)->Get<Widget>()->SetColor(CairnConfig::COLOR_NAVY);
        SetShown(button, "IconTexture", chapter.chapterClearType != 0);
        SetShown(button, "ContinueTexture", chapter.isContinueFlag);
        // The handler keeps its own copy of the scenario's ID, not a reference to the loop's
        // chapter.
        button.Get<Button>()->tap.Add([this, scenario = chapter.scenarioId] { StartStory(scenario); });
    }
    grid.Reposition();
    const auto columns = static_cast<std::size_t>(grid.Columns());
    // Rounds up so that a partly filled last row counts: 7 cells in 3 columns give (7 + 2) / 3 = 3
    // rows.
    const std::size_t rows = (grid.Cells().size() + columns - 1) / columns;
    tab.Child("Background")
        ->Get<Widget>()
        ->SetHeight(static_cast<float>(rows) * grid.CellSize().y + kBelowChapters);
    tab.SetShown(!detail_.chapterInfoList.empty());
    const Object& list = *Contents().Child("ScrollPanel/Content");
    // The sheet is fitted at the end, when both the texts and the chapter grid have their final
    // heights.
    FitSheet(Host(), kHeader, ContentBounds(list, list)->height);
}

void DailyFreePopup::OnUpdate() {
    if (!nextOpenDailyFreeTime_) return;
    // Stops at zero, so the label never shows a negative time.
    const std::int64_t left = std::max<std::int64_t>(0, nextOpenDailyFreeTime_.SecondsLeft());
    SetText(CharacterPart(), "CountDown", HoursText(Message::CountDown, left));
}

// Hands the running countdown to the next popup along with the ID.
void DailyFreePopup::OnTapNextCharaGacha() {
    CommonPopupManager::Close(Host());
    DailyFreeExchangeComfirmPopup::Open(dailyFreeId_, nextOpenDailyFreeTime_);
}

void DailyFreePopup::OnTapTitleGuide() {
    WebPages::Open(fmt::format(CairnConfig::WEBVIEW_COMMON_TITLE, detail_.gStoryinfo->titleId));
}

void DailyFreePopup::OnTapCharaGuide() {
    if (const auto chara = MasterDao::MCharaDao()->GetDto(detail_.dailyFreeInfo->charaId))
        Titles::ShowCharacterCard(*chara);
}

// Opens the character's main story, which has its own ID, and not the free story in `gStoryinfo`.
void DailyFreePopup::OnTapStoryDetail() {
    StoryDetail::Show(detail_.dailyFreeInfo->mainPartGstoryId, EventLogConfig::ROUTE_DAILY_FREE_POPUP);
}

// Only the scenario depends on the tapped chapter; the story, its play mode and the offer's ID
// come from the loaded reply and the popup.
void DailyFreePopup::StartStory(int scenarioId) {
    CommonPopupManager::Close(Host());
    StoryFlow::Begin({.gstoryId = detail_.gStoryinfo->gstoryId,
                      .scenarioId = scenarioId,
                      .playMode = detail_.gStoryinfo->playMode,
                      .route = EventLogConfig::ROUTE_DAILY_FREE_POPUP,
                      .dailyFreeId = dailyFreeId_});
}

// The button and the zone are switched together, because either would let the reader leave during
// the introduction or the tutorial.
void DailyFreePopup::SetCloseButtonShown(bool isShown) const {
    SetShown(Contents(), "CloseButton", isShown);
    SetShown(Host(), "CloseZone", isShown);
}

// Challenges are refreshed only when the reader closes the popup here, not when it closes for a
// story or the next character.
void DailyFreePopup::OnCloseButton() {
    CommonPopupManager::Close(Host());
    Challenges::Refresh();
}

static const auto type = ComponentType<DailyFreePopup>("DailyFreePopup")
                             .Method("OnTapNextCharaGacha", &DailyFreePopup::OnTapNextCharaGacha)
                             .Method("OnTapTitleGuide", &DailyFreePopup::OnTapTitleGuide)
                             .Method("OnTapCharaGuide", &DailyFreePopup::OnTapCharaGuide)
                             .Method("OnTapStoryDetail", &DailyFreePopup::OnTapStoryDetail)
                             .Method("OnCloseButton", &DailyFreePopup::OnCloseButton);
