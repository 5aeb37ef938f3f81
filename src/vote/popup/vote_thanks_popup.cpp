/*
 * Shows the thanks in the colour and under the name of the ranking that was voted in, which it
 * takes from the shared `voteSelection`.
 */
#include "vote/popup/vote_thanks_popup.h"

#include "platform/scene/component_types.h"
#include "shell/popups/common_popup_manager.h"
#include "vote/popup/vote_popup.h"
#include "vote/popup/vote_widgets.h"

void VoteThanksPopup::Open() {
    const Object& popup = *CommonPopupManager::ShowPopup("Prefabs/Popup/VoteEvent/VoteThanksPopup");
    VoteWidgets::ShowRankingName(popup, *popup.Child("CloseButton"));
}

void VoteThanksPopup::OnClose() {
    CommonPopupManager::Close(Host());
    // VotePopup stayed open beneath the confirmation, so it is looked up and closed here.
    if (const auto* popup = Object::FindFirst<VotePopup>()) CommonPopupManager::Close(popup->Host());
}

static const auto type =
    ComponentType<VoteThanksPopup>("VoteThanksPopup").Method("OnClose", &VoteThanksPopup::OnClose);
