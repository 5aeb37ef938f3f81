// The evidence that can be found in this game, and whether the reader has found it.
#pragma once

#include "platform/scene/event.h"
#include "seekstory/data/repositories.h"

namespace Pirou::SeekStory {

class FindFriendEvidenceStatusModel {
public:
    struct EvidenceData {
        MStoryEvidence evidence;
        bool getFlag = false;  // the reader has found it
    };

    FindFriendEvidenceStatusModel() = default;
    // Lists the game's evidence, except evidence that no effect gives to the reader.
    explicit FindFriendEvidenceStatusModel(const FindFriendRepository& repository);

    const std::vector<EvidenceData>& evidenceDataList() const { return evidenceDataList_; }
    void ObtainEvidence(int evidenceId);
    int GetObtainedEvidenceCount() const;
    bool IsCompleted() const;  // true if all evidence was found

    Event<const EvidenceData&> obtained;

private:
    std::vector<EvidenceData> evidenceDataList_;
};

}  // namespace Pirou::SeekStory
