// What can be found in this run of the game, and what has been.
#pragma once

#include "platform/scene/event.h"
#include "seekstory/data/repositories.h"

namespace Pirou::SeekStory {

class FindFriendEvidenceStatusModel {
public:
    struct EvidenceData {
        MStoryEvidence evidence;
        bool getFlag = false;
    };

    FindFriendEvidenceStatusModel() = default;
    explicit FindFriendEvidenceStatusModel(
        const FindFriendRepository& repository);  // without what nothing gives

    const std::vector<EvidenceData>& evidenceDataList() const { return evidenceDataList_; }
    void ObtainEvidence(int evidenceId);
    int GetObtainedEvidenceCount() const;
    bool IsCompleted() const;

    Event<const EvidenceData&> obtained;

private:
    std::vector<EvidenceData> evidenceDataList_;
};

}  // namespace Pirou::SeekStory
