/*
 * Shows one recommended story and decides, when it is filled, what its button will do. Open()
 * creates the popup and passes the story to SetStory(), which stores the id and the decision that
 * OnStoryButton() later uses.
 */
#include "storyflow/panels/recommend_detail_popup.h"

#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"
#include "state/user/user_dao.h"
#include "storyflow/begin/return_to_story_popup.h"
#include "storyflow/panels/begin_from_panel.h"
#include "storyflow/panels/story_card.h"
#include "storyflow/texts.h"

void RecommendDetailPopup::Open(const ListedStory& story, const std::string& caption) {
    CommonPopupManager::ShowPopup<RecommendDetailPopup>("Prefabs/Popup/RecommendDetailPopup")
        ->SetStory(story, caption);
}

void RecommendDetailPopup::SetStory(const ListedStory& story, const std::string& caption) {
    gstoryId_ = story.story->gstoryId;
    // Decided once, so the label and the tap agree while the popup is open.
    isReadable_ = story.story->freeChapterId != 0 || User().isGstoryPurchase(gstoryId_);
    FillStoryCard(Host(), story, caption);
    ColorReadButton(Host(), story);
    // A readable story keeps the label that the button already has.
    if (!isReadable_) SetText(Host(), "ReadButton/Label", Message::RecommendDetailButton);
}

void RecommendDetailPopup::OnStoryButton() {
    if (isReadable_) return BeginFromPanel(gstoryId_);
    // Reached for a story with no free chapter that the reader doesn't own.
    Start(ReturnToStoryPopup(gstoryId_));
}

static const auto type = ComponentType<RecommendDetailPopup>("RecommendDetailPopup")
                             .Method("OnStoryButton", &RecommendDetailPopup::OnStoryButton);
