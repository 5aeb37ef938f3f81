// Loads all records from a game's data files.
#pragma once

#include "seekstory/data/records.h"

namespace Pirou::SeekStory {

// Returns the record with this key, or an empty record.
template <class T>
T SelectByPrimaryKey(const std::vector<T>& records, int key) {
    const auto found = std::ranges::find(records, key, &T::primaryKey);
    return found == records.end() ? T() : *found;
}

// Sorts by sort_number. Records without one are last.
template <class T>
void Sort(std::vector<T>& records) {
    constexpr int kLast = std::numeric_limits<int>::max();
    std::ranges::stable_sort(records, {},
                             [](const T& each) { return each.sort_number == 0 ? kLast : each.sort_number; });
}

// Returns the records whose field has this value, sorted by sort_number.
template <class T>
std::vector<T> SelectSorted(const std::vector<T>& records, int T::*field, int value) {
    std::vector<T> found;
    std::ranges::copy_if(records, std::back_inserter(found),
                         [&](const T& each) { return each.*field == value; });
    Sort(found);
    return found;
}

// All evidence of a game. LoadAll() returns nullopt if a file can't be read.
struct EvidenceRepository {
    std::vector<MStoryEvidence> storyEvidenceMaster;  // sorted by sort_number

    static std::optional<EvidenceRepository> LoadAll(const std::filesystem::path& evidenceFile);
};

// All data of a game, in which the reader searches the posts of a made-up social network.
struct FindFriendRepository : EvidenceRepository {
    std::vector<MStorySNSTimeline> storySNSTimelineMaster;
    std::vector<MStorySNSTimelineLink> storySNSTimelineLinkMaster;
    std::vector<MStorySNSProfile> storySNSProfileMaster;
    std::vector<MStorySNSPost> storySNSPostMaster;
    std::vector<MStorySNSComment> storySNSCommentMaster;
    std::vector<RStorySNSPost> storySNSPostRelation;
    std::vector<MEffect> effectMaster;
    std::vector<MNotificationEffect> notificationEffectMaster;
    std::vector<MFeelingEffect> feelingEffectMaster;
    std::vector<MEvidenceEffect> evidenceEffectMaster;

    static std::optional<FindFriendRepository> LoadAll(const std::filesystem::path& snsFile,
                                                       const std::filesystem::path& evidenceFile);

    std::vector<MStorySNSPost> GetStorySNSPostsByTimelineId(int timelineId) const;
    MStorySNSTimeline BaseTimeline() const;  // the reader's own timeline
};

}  // namespace Pirou::SeekStory
