/*
 * Shows the popup's header texts at once and its reviews when they have loaded. Two values in
 * SessionData outlast the popup: whether it is open, and the story that was last opened from it.
 * Load uses the second to scroll back to that card, and the close button clears both.
 */
#include "home/blocks/reviews/home_recommend_popup.h"

#include "core/storage/session_data.h"
#include "home/blocks/reviews/home_recommend_dao.h"
#include "home/blocks/reviews/review_cards.h"
#include "home/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/scroll_view.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/popups/grow_sheet.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"

using namespace SessionDataKey;

void HomeRecommendPopup::Open(const std::string& label) {
    CommonPopupManager::ShowPopup<HomeRecommendPopup>("Prefabs/Popup/Home/HomeRecommendPopup")
        ->ShowPopup(label);
}

void HomeRecommendPopup::ShowPopup(const std::string& label) {
    SetText(Host(), "Sheet/ContentHeader/Label", label);
    SetText(Host(), "ScrollPanel/Contents/Info", Message::HomeRecommendPopupInfo);
    ShowPicture();
    Start(Load());
}

void HomeRecommendPopup::ShowPicture() {
    // Comes from the reviews loaded for the home, not from the popup's own request, so it doesn't
    // need to wait for Load.
    const std::string url = HomeRecommendDao::HeaderImageFileUrl();
    Object& picture = *Host().Child("ScrollPanel/Contents/Picture");
    FadeInFramedPicture(picture, picture, url, {}, GrowToPicture);
}

Task<> HomeRecommendPopup::Load() {
    auto* cards = Host().First<ReviewCards>();
    // Both events are connected before the cards exist, so no tap or opened comment is missed.
    cards->opened.Add([](int story) { SessionData::Set(HOME_RECOMMEND_POPUP_SCROLL_TAP_GSTORY_ID, story); });
    auto* contents = Host().Child("ScrollPanel/Contents")->Get<Table>();
    cards->resized.Add(this, [contents] { contents->Reposition(); });
    co_await HomeRecommendPopupDao::Using();
    cards->Fill(HomeRecommendPopupDao::RecommendReviewPopupList(),
                EventLogConfig::ROUTE_HOME_RECOMMEND_POPUP);
    // Has to run before PositionOf below, which reads where the layout has put the cards.
    contents->Reposition();
    // Scrolls to the card of the story that the reader opened last. The id stays stored, because this list
    // opens again after each chapter that is started from it.
    const int last = SessionData::Get<int>(HOME_RECOMMEND_POPUP_SCROLL_TAP_GSTORY_ID);
    // PositionOf also gives 0 if the story is no longer among the reviews, and the list then stays
    // at its top.
    const float place = last > 0 ? cards->PositionOf(last) : 0;
    if (place > 0) {
        auto* list = Host().First<ScrollView>();
        // The card's place is relative to the cards' table, whose y is negative below the top.
        // With a place of 900 and a table at -150, the target is 1050, or the largest offset if
        // that is smaller.
        list->MoveTo(std::min(place - cards->Host().Position().y, list->MaxOffset()));
    }
    HomeRecommendDao::Reset();
}

// Clearing the flag keeps the home from opening the popup again, and clearing the id makes the
// next opening start at the top.
void HomeRecommendPopup::OnCloseButton() {
    SessionData::Set(HOME_RECOMMEND_POPUP_OPEN_FLAG, 0);
    SessionData::Set(HOME_RECOMMEND_POPUP_SCROLL_TAP_GSTORY_ID, 0);
    CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<HomeRecommendPopup>("HomeRecommendPopup")
                             .Method("OnCloseButton", &HomeRecommendPopup::OnCloseButton);
