/*
 * Lets the reader switch titles on and off, and keeps the choice in device storage rather than in
 * the popup. A tap changes the stored list, and ShowChoice then reads it back to mark the buttons,
 * so both show the same state. `decided_` passes no data: the caller has to read the list under
 * the same key.
 */
#include "vote/office/vote_title_sort_popup.h"

#include "core/storage/prefs_custom_data.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/controls/label_button.h"
#include "platform/ui/lists/flow.h"
#include "shell/popups/common_popup_manager.h"

void VoteTitleSortPopup::Open(const std::vector<MVoteTitleDto>& titles, std::string key,
                              std::function<void()> decided) {
    auto* popup =
        CommonPopupManager::ShowPopup<VoteTitleSortPopup>("Prefabs/Popup/VoteEvent/VoteTitleSortPopup");
    // The key has to be set before SetTitleButtonList, which ends by reading the stored choice
    // under it.
    popup->key_ = std::move(key);
    popup->decided_ = std::move(decided);
    popup->SetTitleButtonList(titles);
}

// Each tap is stored at once, even if the reader then closes the popup without a decision.
void VoteTitleSortPopup::SetTitleButtonList(const std::vector<MVoteTitleDto>& titles) {
    auto* list = Host().First<Flow>();
    for (const MVoteTitleDto& title : titles) {
        Object& button = *list->Host().First<Template>()->Make(&list->Host());
        // ShowChoice finds the chosen buttons by this name, so it must stay the plain ID.
        button.SetName(std::to_string(title.key));
        button.Get<LabelButton>()->SetText(title.titleName);
        button.Get<Button>()->tap.Add([this, id = title.key] {
            if (PrefsCustomData::IsCheckData(key_, id))
                PrefsCustomData::Remove(key_, id);
            else
                PrefsCustomData::Set(key_, id);
            ShowChoice();
        });
    }
    list->Reposition();
    ShowChoice();
}

void VoteTitleSortPopup::ShowChoice() const {
    const std::vector<int> chosen = PrefsCustomData::Get(key_);
    for (auto* button : Host().All<LabelButton>(SearchScope::All))
        button->SetChosen(
            std::ranges::any_of(chosen, [&](int id) { return button->Host().Name() == std::to_string(id); }));
}

// Drops the whole stored list at once, but `decided_` runs only with OnDecideButton.
void VoteTitleSortPopup::OnResetButton() {
    Tacet::TcPermanentData::Delete(key_);
    ShowChoice();
}

void VoteTitleSortPopup::OnDecideButton() {
    // Runs before Close, while the popup that owns the callback still exists.
    decided_();
    CommonPopupManager::Close(Host());
}

static const auto type = ComponentType<VoteTitleSortPopup>("VoteTitleSortPopup")
                             .Method("OnResetButton", &VoteTitleSortPopup::OnResetButton)
                             .Method("OnDecideButton", &VoteTitleSortPopup::OnDecideButton);
