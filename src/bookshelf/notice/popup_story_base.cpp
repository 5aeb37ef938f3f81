#include "bookshelf/notice/popup_story_base.h"

#include "bookshelf/texts.h"
#include "platform/device/date_time.h"
#include "platform/scene/types.h"
#include "shared/story/story_row.h"
#include "shell/calls/event_log.h"
#include "shell/texts/message.h"
#include "shell/web/outside.h"
#include "shell/widgets/fill.h"
#include "storydetail/storydetail.h"
#include "storyflow/storyflow.h"

bool PopupStoryBase::SetData(const Json::Shared<MGstoryDto>& story, const std::string& caption, int index,
                             std::string route, SessionKey<int> sessionKey, POPUP_TYPE popupType,
                             const std::string& releaseDate) {
    const ListedStory listed(story ? story->gstoryId : 0);
    if (!listed) return false;
    _storyDto = story;
    _route = std::move(route);
    _sessionKey = sessionKey;
    Host().SetName(fmt::format("{:06}", index));
    FillTexts(Host(), *story);
    SetText(Host(), "CaptionLabel", caption);
    if (story->storyType == MGstoryDao::TYPE_WEB)
        for (const char* part : {"Rating", "RatingCount"}) SetShown(Host(), part, false);
    if (popupType == POPUP_TYPE::NewStoryNotice) ShowReleaseDate(releaseDate);
    LoadJacket(Host(), listed);
    ShowButtons();
    Get<Button>()->tap.Set([this] { OnTapStory(); });
    Host().SetShown(true);
    return true;
}

void PopupStoryBase::ShowReleaseDate(std::string_view text) const {
    if (const auto date = Dates::Read(text))
        ShowRowNote(Host(), Dates::Fill(Message::NewStoryNoticeReleaseDate, *date));
}

void PopupStoryBase::ShowButtons() {
    RowButtons buttons = DescribeListRow(*_storyDto, User());
    if (buttons.exchange) buttons.exchange->priceBefore = 0;
    FillButtons(Host(), buttons, [this](const RowButton& button) { OnTap(button); });
}

void PopupStoryBase::OnTap(const RowButton& button) {
    if (button.tap == RowTap::OpenPage) return WebPages::OpenOutside(*this, _storyDto->link);
    if (button.tap == RowTap::Exchange) return OnExchangeStory();
    OnReadStory();
}

void PopupStoryBase::OnTapStory() {
    EventLogDao::SetStoryDetailRoute(_route);
    StoryDetail::Show(_storyDto->gstoryId, [cell = Ref<PopupStoryBase>(this)] {
        if (!cell) return;
        cell->ShowButtons();
        const bool isBought = User().isGstoryPurchase(cell->_storyDto->gstoryId);
        if (!isBought && SessionData::Get<bool>(SessionDataKey::STORY_DETAIL_POPUP_OPEN_FLAG))
            cell->OnTapStory();
    });
}

void PopupStoryBase::OnReadStory() {
    SessionData::Set(_sessionKey, 1);
    StoryFlow::Begin(*this, {.gstoryId = _storyDto->gstoryId, .route = _route});
}

void PopupStoryBase::OnExchangeStory() {
    EventLogDao::SetExchageRoute(_route);
    StoryDetail::ShowStoryExchange(_storyDto->gstoryId, [cell = Ref<PopupStoryBase>(this)] {
        if (cell) cell->ShowButtons();
    });
}

static const auto type = ComponentType<PopupStoryBase>("PopupStoryBase");
