#include "storyflow/panels/recommend_detail_popup.h"

#include "platform/scene/types.h"
#include "shell/popups/common_popup_manager.h"
#include "storyflow/panels/read_on.h"
#include "storyflow/panels/story_card.h"

void RecommendDetailPopup::Open(int gstoryId, const std::string& caption) {
    const Object* popup = CommonPopupManager::ShowPopup(CairnConfig::POPUP_RECOMMEND_DETAIL);
    if (!popup) return;
    popup->Get<RecommendDetailPopup>()->gstoryId_ = gstoryId;
    FillStoryCard(*popup, ListedStory(gstoryId), caption);
}

void RecommendDetailPopup::OnStoryButton() { ReadOn(*this, gstoryId_); }
void RecommendDetailPopup::OnCloseButton() { CommonPopupManager::Close(Host()); }

static const auto type = ComponentType<RecommendDetailPopup>("RecommendDetailPopup")
                             .Method("OnStoryButton", &RecommendDetailPopup::OnStoryButton)
                             .Method("OnCloseButton", &RecommendDetailPopup::OnCloseButton);
