// The buttons in the rows of SeeMorePopup, and the return to a row after a chapter.

#include "core/storage/session_data.h"
#include "home/seemore/see_more_popup.h"
#include "interfaces/storydetail.h"
#include "platform/ui/lists/growing_list.h"
#include "shared/home/until_sale_end.h"
#include "shell/calls/event_log_config.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/texts/message.h"
#include "state/user/user_dao.h"

using namespace SessionDataKey;

HomeTaps::Route SeeMorePopup::LoggedRoute() const {
    return fmt::format("{}={}", EventLogConfig::ROUTE_SEE_MORE_POPUP, header_);
}

// The buttons of a story's row. Stories whose chapters open over time show their price only in their own
// popup.
RowButtons SeeMorePopup::ButtonsOf(const MGstoryDto& story) const {
    RowButtons buttons = story.OpensOverTime() ? RowButtons{} : RowButtonsFor(story, User());
    if (story.storyType == MGstoryDao::TYPE_WEB)
        buttons.exchangeButton = WebStoryButton(story);
    else if (story.HasChoiceSale())
        buttons.waitOrSaleText = Message::SwoonpickSaleText;
    return buttons;
}

void SeeMorePopup::ShowPopupStoryDetail(const HomeLayoutBannerItem& card) {
    ShowStory(card.Record<MHomeLayoutBannerDto>()->gstoryId);
}

void SeeMorePopup::ShowStory(int gstoryId) {
    SavePosition();
    StoryDetail::Show(gstoryId, fmt::format("{}+{}", EventLogConfig::ROUTE_SEE_MORE_POPUP, header_));
}

Task<> SeeMorePopup::UpdatePricesAfterSale() {
    co_await UntilSaleEnd(*this);
    Stories().ShowButtons();
}

// Saves the position relative to the first story, as the picture above may have another height next time.
void SeeMorePopup::SavePosition() const {
    const float offset = Contents().Get<GrowingList>()->Offset() + Stories().Host().Position().y;
    SessionData::Set(HOME_FEATURE_STORY_SEEMORE_POPUP_SCROLL_OFFSET_Y, offset);
}

// After a chapter, scrolls to the row from which it was started. Reopens the story's popup if it was open.
void SeeMorePopup::RestorePosition() {
    if (!Stories().Host().IsShown() && !Contents().Child("TitleGrid")->IsShown()) return;
    const auto offset = SessionData::Get<float>(HOME_FEATURE_STORY_SEEMORE_POPUP_SCROLL_OFFSET_Y);
    if (offset > 0) Contents().Get<GrowingList>()->ReturnTo(offset - Stories().Host().Position().y);
    SessionData::Set(HOME_FEATURE_STORY_SEEMORE_POPUP_SCROLL_OFFSET_Y, 0.0f);
    if (SessionData::Get<int>(STORY_DETAIL_POPUP_FLAG) != 1) return;
    SessionData::Set(STORY_DETAIL_POPUP_FLAG, 0);
    ShowStory(SessionData::Get<int>(GSTORY_ID));
}

void SeeMorePopup::OnCloseButton() {
    SessionData::Set(HOME_FEATURE_STORY_SEEMORE_POPUP_OPEN_FLAG, 0);
    SessionData::Set(HOME_FEATURE_STORY_SEEMORE_POPUP_SCROLL_OFFSET_Y, 0.0f);
    CommonPopupManager::Close(Host());
}
