/*
 * Keeps a found flag for the evidence that a game can give, and tells listeners when evidence is
 * obtained. The constructor fixes the list, and ObtainEvidence sets its flags.
 */
#include "seekstory/evidence/find_friend_evidence_status_model.h"

namespace Pirou::SeekStory {

FindFriendEvidenceStatusModel::FindFriendEvidenceStatusModel(const FindFriendRepository& repository) {
    for (const MStoryEvidence& evidence : repository.storyEvidenceMaster) {
        // Evidence that several effects give is still listed once, because the loop runs over the
        // evidence and not over the effects.
        const bool isGiven = std::ranges::count(repository.evidenceEffectMaster, evidence.m_story_evidence_id,
                                                &MEvidenceEffect::m_evidence_id) > 0;
        if (isGiven) evidenceDataList_.push_back({evidence});
    }
}

void FindFriendEvidenceStatusModel::ObtainEvidence(int evidenceId) {
    const auto found = std::ranges::find_if(evidenceDataList_, [evidenceId](const EvidenceData& each) {
        return each.evidence.m_story_evidence_id == evidenceId;
    });
    if (found == evidenceDataList_.end()) return;
    // The flag is set before the event fires, so that listeners who count the flags get the new
    // number.
    found->getFlag = true;
    obtained.Fire(*found);
}

int FindFriendEvidenceStatusModel::GetObtainedEvidenceCount() const {
    return static_cast<int>(std::ranges::count(evidenceDataList_, true, &EvidenceData::getFlag));
}

bool FindFriendEvidenceStatusModel::IsCompleted() const {
    // An empty list counts as completed.
    return std::ranges::all_of(evidenceDataList_, &EvidenceData::getFlag);
}

}  // namespace Pirou::SeekStory
