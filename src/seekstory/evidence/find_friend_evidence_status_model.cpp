#include "seekstory/evidence/find_friend_evidence_status_model.h"

namespace Pirou::SeekStory {

FindFriendEvidenceStatusModel::FindFriendEvidenceStatusModel(const FindFriendRepository& repository) {
    for (const MStoryEvidence& evidence : repository.storyEvidenceMaster) {
        const bool isGiven = std::ranges::count(repository.evidenceEffectMaster, evidence.m_story_evidence_id,
                                                &MEvidenceEffect::m_evidence_id) > 0;
        if (isGiven) _evidenceDataList.push_back({evidence});
    }
}

void FindFriendEvidenceStatusModel::ObtainEvidence(int evidenceId) {
    const auto found = std::ranges::find_if(_evidenceDataList, [evidenceId](const EvidenceData& each) {
        return each.evidence.m_story_evidence_id == evidenceId;
    });
    if (found == _evidenceDataList.end()) return;
    found->getFlag = true;
    obtained.Fire(*found);
}

int FindFriendEvidenceStatusModel::GetObtainedEvidenceCount() const {
    return static_cast<int>(std::ranges::count(_evidenceDataList, true, &EvidenceData::getFlag));
}

bool FindFriendEvidenceStatusModel::IsCompleted() const {
    return std::ranges::all_of(_evidenceDataList, &EvidenceData::getFlag);
}

}  // namespace Pirou::SeekStory
