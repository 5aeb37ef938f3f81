/*
 * Shows the comments on a story in a sheet that slides up, and keeps a stack of stories so that
 * comments opened on top of others can be closed one by one. Opening, changing the tab or page and
 * returning from a popup go through Reload, which empties the table and starts Load. Load fetches
 * one page into the static StoryReviewListDao, from which the buttons and rows are then filled.
 * While isRoll_ is set, tabs and pager are ignored; it is cleared once the rows are shown or the
 * comments are closed.
 */
#include "review/list/story_review_panel.h"

#include "interfaces/review.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/touches.h"
#include "review/edit/story_review_edit_popup.h"
#include "review/list/review_entry.h"
#include "review/page/story_review_user_page_popup.h"
#include "review/report/story_review_report_popup.h"
#include "review/texts.h"
#include "shared/story/story_review_list_dao.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/overlay_parent.h"
#include "shell/popups/popup_panel.h"
#include "shell/popups/prefab_paths.h"
#include "shell/texts/message.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/lazy_load_texture.h"
#include "shell/widgets/pager.h"
#include "shell/widgets/tab_look.h"
#include "state/master/master_dao.h"

namespace {

constexpr float kBelowScreen = -854;  // layout units; y position of the closed sheet
constexpr float kHeldBack = -100;     // layout units; the sheet slides back if it was dragged less than this
constexpr float kSlideTime = 0.3f;    // seconds

TweenPosition* Slide(Object& sheet, float from, float to) {
    const TweenTiming time{.duration = kSlideTime, .curve = Curve::EaseOut};
    return TweenPosition::Begin(sheet, Vec3(0, from, 0), Vec3(0, to, 0), time);
}

}  // namespace

void Review::ShowList(int gstoryId) {
    Object* bars = Object::Find("UIRoot/MainCamera/HeaderFooterPanel");
    Object* parent = bars ? bars : OverlayParent();
    // The panel is looked up by name and reused, so stories opened one after another share one
    // sheet and one stack. A new panel therefore has to be renamed, or the next call would create
    // a second one.
    Object* panel = parent->Child("StoryReviews");
    if (!panel) {
        panel = Layout::Load("Panel/StoryReviewPanel")->Instantiate(parent);
        panel->SetName("StoryReviews");
    }
    panel->Get<StoryReviewPanel>()->OnTapReviewList(gstoryId);
}

void StoryReviewPanel::OnCreate() {
    sheet_ = Host().Child("StoryReviewPanel");
    table_ = sheet_->Child("ScrollPanel/ReviewTable");
    TouchArea& header = *sheet_->Child("Header")->Get<TouchArea>();
    header.drag.Add(this, [this](const Touch& touch) { DragHeader(touch); });
    header.release.Add(this, [this](const Touch&) { ReleaseHeader(); });
    // One subscription is enough, because ClearList hides the pager but doesn't destroy it.
    table_->Child("Z_Pager")->Get<Pager>()->chosen.Add(this, [this](int page) { OnTapPager(page); });
}

void StoryReviewPanel::OnUpdate() {
    if (gstoryIdList_.empty()) return;
    // If 2 popups were open when the comments were opened, a third one makes 3 > 2 and the sheet
    // turns transparent. It returns when the count is 2 again. Alpha is used so that this check
    // doesn't overwrite the shown state set by opening and closing.
    const bool isCovered = *PopupPanel::popupCount > gstoryIdList_.back().popupCount;
    sheet_->Get<Panel>()->SetAlpha(isCovered ? 0.0f : 1.0f);
}

void StoryReviewPanel::OnTapReviewList(int id) {
    // Opening the same story again adds another entry, and closing removes one entry at a time.
    gstoryIdList_.push_back({id, *PopupPanel::popupCount});
    nowPage_ = 1;
    firstFlag_ = true;
    sheet_->SetShown(false);  // it may still show another story's comments
    Reload();
}

void StoryReviewPanel::ChangeTab(int tab) {
    if (isRoll_ || tab == nowTab_) return;
    nowTab_ = tab;
    // The old page number belongs to the other sort order.
    nowPage_ = 1;
    Reload();
}

void StoryReviewPanel::OnTapPager(int index) {
    if (isRoll_) return;
    nowPage_ = index;
    Reload();
}

void StoryReviewPanel::Reload() {
    isRoll_ = true;
    ClearList();
    // Opening a story and returning from a popup don't check isRoll_, so an earlier load may still
    // be running. It must stop first, or it would add its rows to the same table.
    Stop("load");
    Start(Load(), "load");
}

Task<> StoryReviewPanel::Load() {
    StoryReviewListDao::Reset();
    co_await StoryReviewListDao::Using(gstoryIdList_.back().gstoryId, nowTab_, nowPage_);
    // ShowStory uses the story without a null check, so a missing one has to end the load here.
    // CloseComments then clears isRoll_.
    if (!MasterDao::MGstoryDao()->GetDto(gstoryIdList_.back().gstoryId)) {
        co_await CommonPopupManager::Tell(Message::DataFileFailed,
                                          {Message::OK, CommonPopupManager::ClosePopup});
        co_return CloseComments();
    }
    // Taking the flag and clearing it in one step makes the sheet slide in once per opening; a
    // change of tab or page leaves it in place.
    if (std::exchange(firstFlag_, false)) SlideIn(kBelowScreen);
    ShowStory();
    UpdateWriteButtons();
    ShowReviews();
    isRoll_ = false;
}

void StoryReviewPanel::ShowStory() {
    const Object& header = *sheet_->Child("Header");
    const auto story = MasterDao::MGstoryDao()->GetDto(gstoryIdList_.back().gstoryId);
    const auto title = MasterDao::MTitleDao()->GetDto(story->titleId);
    SetText(header, "StoryLabel", story->name);
    SetText(header, "TitleLabel", title ? title->name : "");
    header.Child("Texture")->GetOrAdd<LazyLoadTexture>()->SetUrl(story->ImgUrl());
    SetTabActive(*sheet_->Child("Tab/NewTab"), nowTab_ == NEW);
    SetTabActive(*sheet_->Child("Tab/LikeTab"), nowTab_ == LIKE);
}

void StoryReviewPanel::ShowReviews() {
    const auto& reviews = StoryReviewListDao::ReviewList();
    SetShown(*table_, "NoDataLabel", reviews.empty());
    // An empty list has two causes: the story has no comments, or the request failed.
    SetText(*table_, "NoDataLabel/Label",
            StoryReviewListDao::IsDone() ? Message::StoryReviewListNoReview : Message::ApiErrorTimeout);
    Table& list = *table_->Get<Table>();
    for (std::size_t i = 0; i < reviews.size(); ++i) {
        Object& entry = *sheet_->Child("ScrollPanel/ReviewBase")->Get<Template>()->Make(&*table_);
        // The padding makes the text order of the names match the list order: 002 comes before
        // 010, whereas 10 would come before 2.
        entry.SetName(fmt::format("{:03}", i));
        entry.Get<ReviewEntry>()->Show(reviews[i]);
        entry.Get<ReviewEntry>()->resized.Add(this, [&list] { list.Reposition(); });
        entry.Get<ReviewEntry>()->reportTapped.Add(
            this, [this](const StoryReviewListDto& review) { OnTapReport(review); });
        // Writers with a private profile have no page.
        if (reviews[i].profilePrivateFlag == 0)
            entry.Child("Blocks/Info")->GetOrAdd<Button>()->tap.Set([this, id = reviews[i].reviewId] {
                OnTapProfile(id);
            });
    }
    SetShown(*table_, "Z_Pager", !reviews.empty());
    // The maximum never falls below the current page: on page 3 with a maximum of 2, the pager is
    // given 3.
    table_->Child("Z_Pager")->Get<Pager>()->Show(nowPage_, std::max(nowPage_, StoryReviewListDao::MaxPage()));
    list.Reposition();
    list.Host().Nearest<ScrollView>()->ResetPosition();
}

// Only readers who have finished the story can write a comment, and not while their last one is being checked
// because another reader has reported it.
void StoryReviewPanel::UpdateWriteButtons() {
    const OwnReviewDto& own = StoryReviewListDao::OwnReviewDic();
    const bool mayWrite =
        own.storyClearFlag != 0 && own.reportStatus != StoryReviewListDao::REPORT_STATUS_JUDGE;
    for (const char* button : {"Header/ReviewButton", "ScrollPanel/ReviewTable/Z_ReviewEdit/ReviewButton"})
        sheet_->Child(button)->Get<Button>()->SetEnabled(mayWrite);
}

// Loads the comments again, because the panel may have shown the comments on another story in the meantime.
void StoryReviewPanel::OnPopupClosed() {
    // The comments may have been closed while the popup was open; then there is nothing to show
    // again.
    if (gstoryIdList_.empty()) return;
    sheet_->SetShown(true);
    // Closing another story's comments leaves the shared sheet at kBelowScreen. This reload
    // doesn't slide it in, so it is put back directly.
    sheet_->SetPosition(0, 0);
    Reload();
}

const Object& StoryReviewPanel::OpenPopup(std::string_view path) {
    // The popup can outlive the panel, so the callback holds a Ref and checks it before use.
    return *CommonPopupManager::ShowPopup(path, [self = Ref<StoryReviewPanel>(this)] {
        if (self) self->OnPopupClosed();
    });
}

void StoryReviewPanel::OnTapProfile(int reviewId) {
    Review::ShowWriterPage(reviewId, [self = Ref<StoryReviewPanel>(this)] {
        if (self) self->OnPopupClosed();
    });
}

void StoryReviewPanel::OnTapReview() {
    OpenPopup(CairnConfig::POPUP_STORY_REVIEW_EDIT)
        .Get<StoryReviewEditPopup>()
        ->ShowPopup(gstoryIdList_.back().gstoryId);
}

void StoryReviewPanel::OnTapReport(const StoryReviewListDto& review) {
    OpenPopup("Prefabs/Popup/StoryReview/StoryReviewReportPopup")
        .Get<StoryReviewReportPopup>()
        ->ShowPopup(review.reviewId, review.nickname, review.comment);
}

void StoryReviewPanel::ClearList() {
    // Rows are recognised by their ReviewEntry. The label and the pager are fixed children, hidden
    // until ShowReviews decides which one is needed.
    for (Object* child : table_->Children())
        if (child->Get<ReviewEntry>()) child->DestroyNow();
    for (const char* rest : {"NoDataLabel", "Z_Pager"}) SetShown(*table_, rest, false);
}

// The sheet can only be dragged down.
void StoryReviewPanel::DragHeader(const Touch& touch) {
    const UIRoot* root = UIRoot::Of(Host());
    // Converts pixels to layout units, measured from the start of the touch: 150 pixels down at 2
    // pixels per unit gives -75. An upward drag gives a positive value, which the next line limits
    // to 0.
    const float way = (touch.position.y - touch.start.y) / (root ? root->PixelsPerUnit() : 1);
    sheet_->SetPosition(0, std::min(0.0f, way));
}

void StoryReviewPanel::ReleaseHeader() {
    const float place = sheet_->Position().y;
    // The header was released without having been dragged down, so no animation is needed.
    if (place == 0) return;
    // At -100 the sheet still slides back; at -101 it closes.
    place >= kHeldBack ? SlideIn(place) : SlideOut(place);
}

void StoryReviewPanel::SlideIn(float from) {
    sheet_->SetShown(true);
    // Removes the handler that an earlier SlideOut may have left on the tween; otherwise sliding
    // in could end by closing the comments.
    Slide(*sheet_, from, 0)->finished.Clear();
}

void StoryReviewPanel::SlideOut(float from) {
    // The story stays on the stack until the animation ends, and CloseComments then removes it.
    Slide(*sheet_, from, kBelowScreen)->finished.Set([this] { CloseComments(); });
}

void StoryReviewPanel::CloseComments() {
    // The load must stop before the story is removed, because Load reads the last entry of the
    // stack after it resumes. The page returns to 1, so a story further down the stack reopens at
    // its first page, but in the tab chosen last.
    Stop("load");
    ClearList();
    isRoll_ = false;
    nowPage_ = 1;
    if (!gstoryIdList_.empty()) gstoryIdList_.pop_back();
    sheet_->SetShown(false);
}

// Handlers that can be called by name. The pager, report and profile handlers are missing here
// because the code above connects them itself.
static const auto type = ComponentType<StoryReviewPanel>("StoryReviewPanel")
                             .Method("OnTapCloseReviewList", &StoryReviewPanel::OnTapCloseReviewList)
                             .Method("OnTapReview", &StoryReviewPanel::OnTapReview)
                             .Method("OnTapNewTab", &StoryReviewPanel::OnTapNewTab)
                             .Method("OnTapLikeTab", &StoryReviewPanel::OnTapLikeTab);
