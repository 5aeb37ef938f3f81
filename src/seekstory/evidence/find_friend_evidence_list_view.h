// The bar that shows which evidence the reader has found, and how much there is.
#pragma once

#include "seekstory/evidence/find_friend_evidence_status_model.h"

namespace Pirou::SeekStory {

class FindFriendEvidenceListView : public Component {
public:
    void Init(FindFriendEvidenceStatusModel& model);  // fills the bar, and updates it when evidence is found

private:
    void ShowCell(const FindFriendEvidenceStatusModel::EvidenceData& data);
    void ShowEvidenceCount(const FindFriendEvidenceStatusModel& model) const;

    std::map<int, Ref<Object>> evidenceCellMap_;  // by m_story_evidence_id
};

}  // namespace Pirou::SeekStory
