/*
 * Builds a cell for each evidence in the model and keeps the cells up to date. Init makes the
 * cells first and then listens to the model's obtained event, which redraws the affected cell and
 * the count.
 */
#include "seekstory/evidence/find_friend_evidence_list_view.h"

#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "seekstory/screens/find_friend_cells.h"
#include "seekstory/screens/find_friend_root.h"
#include "shell/widgets/fill.h"

namespace Pirou::SeekStory {

namespace {
// The data files use this name if there is no icon.
constexpr std::string_view kEmptySlot = "DefaultSmallIcon";
}  // namespace

void FindFriendEvidenceListView::Init(FindFriendEvidenceStatusModel& model) {
    auto* grid = Host().First<Grid>();
    for (const auto& data : model.evidenceDataList()) {
        evidenceCellMap_[data.evidence.m_story_evidence_id] = Host().First<Template>()->Make(&grid->Host());
        // ShowCell looks the cell up by its id, so it has to be in the map by now.
        ShowCell(data);
    }
    grid->Reposition();
    ShowEvidenceCount(model);
    // The handler holds a reference to the model, so the model must outlive this subscription.
    model.obtained.Add(this, [this, &model](const auto& data) {
        ShowCell(data);
        ShowEvidenceCount(model);
    });
}

void FindFriendEvidenceListView::ShowCell(const FindFriendEvidenceStatusModel::EvidenceData& data) {
    const std::string& name =
        data.getFlag ? data.evidence.evidence_bar_image_filename : data.evidence.unreleased_icon_file_name;
    const Object& cell = *evidenceCellMap_.at(data.evidence.m_story_evidence_id);
    // Evidence without a picture loses just its icon. The cell remains, so the bar still has a
    // slot for it.
    const bool isEmpty = name.empty() || name == kEmptySlot;
    SetShown(cell, "Icon", !isEmpty);
    if (!isEmpty) ShowPicture(*cell.Child("Icon"), FindFriendRoot::Of(*this), name);
}

void FindFriendEvidenceListView::ShowEvidenceCount(const FindFriendEvidenceStatusModel& model) const {
    // With 2 of 5 found the text reads 2/5, with the 2 in the first colour and the rest in white.
    SetText(Host(), "Count",
            fmt::format("[E3007E]{}[FFFFFF]/{}", model.GetObtainedEvidenceCount(),
                        model.evidenceDataList().size()));
}

static const auto type = ComponentType<FindFriendEvidenceListView>("SeekStory.FindFriendEvidenceListView");

}  // namespace Pirou::SeekStory
