// Panels with recommended stories.

#include "core/storage/prefs_data_key.h"
#include "core/storage/session_data.h"
#include "core/storage/tc_permanent_data.h"
#include "shell/calls/reports.h"
#include "shell/widgets/fill.h"
#include "state/master/master_dao.h"
#include "storyflow/panels/panels.h"
#include "storyflow/panels/recommended_stories.h"
#include "storyflow/panels/story_clear_popup.h"
#include "storyflow/texts.h"

using namespace SessionDataKey;
using Offer = StoryClearPopup::Offer;

// Recommends stories by the title and character of the story that was read.
Task<> RecommendPopupContainer::Show() {
    // Reset before any check, so the count starts again at 0 even when no panel opens.
    Tacet::TcPermanentData::SetData(PrefsDataKey::STORY_CLEAR_COUNT, "0");
    const auto read = MasterDao::MGstoryDao()->GetAnyDto(SessionData::Get(GSTORY_ID));
    if (!read) co_return;
    const auto recommended =
        co_await RecommendStoryDao::Using({{"title_id", read->titleId}, {"chara_id", read->charaId}});
    // Tests what the row would show rather than the raw reply, which may list just stories that
    // the catalogue lacks.
    if (ShownStories(recommended.storyList).empty()) co_return;
    co_await StoryClearPopup::Open(StoryClearPopup::RECCOMNED, [&](Offer offer) {
        SetText(offer.panel, "HeaderLabel", Message::RecommendPopupMessage);
        FillRecommended(offer.panel, recommended);
    });
}

// Needs just the id of the story that was read, so unlike the panel above it works without a
// catalogue entry for it.
Task<> FreeGstoryRecommendPopupContainer::Show() {
    const int read = SessionData::Get<int>(GSTORY_ID);
    const auto recommended = co_await RecommendStoryDao::UsingFree(read);
    if (ShownStories(recommended.storyList).empty()) co_return;
    co_await StoryClearPopup::Open(StoryClearPopup::FREEGSTORYRECOMMEND, [&](Offer offer) {
        SetText(offer.panel, "HeaderLabel", Message::RecommendFreeStoryMessage);
        // FillRecommended() calls this before it opens the details. The report runs as a task of
        // the popup, so the details don't wait for it.
        FillRecommended(offer.panel, recommended, [popup = &offer.popup](int gstoryId) {
            const std::string line = fmt::format(Message::TapRecommendFreeStory, gstoryId);
            popup->Start(LogCallDao::DoLogCallPostAPI(line, LogCallDao::LOG_TYPE::NEXT_STORY_RECOMMEND));
        });
    });
}
