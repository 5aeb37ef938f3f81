/*
 * Reads a game's SQLite files into vectors in one go, so that later lookups need no database. Each
 * file is opened and checked first, then its tables are copied one by one. LoadAll() gives up if a
 * file is damaged or if the people or the evidence can't be read; other tables may fail and stay
 * empty. The lookups at the end join and search these vectors and return copies.
 */
#include "seekstory/data/repositories.h"

#include "core/storage/sqlite/sqlite_repository.h"

namespace Pirou::SeekStory {

namespace {

// Some tables may be missing. A game then has no such records.
template <class T>
bool Refresh(SqlKit::SQLite& database, const char* table, std::vector<T>& records) {
    // If the table can't be read, `records` stays as it was, and the caller decides whether that
    // matters.
    auto read = SqlKit::SQLiteRepository<T>(database, table, "", true).SelectAllAsEnumerable();
    if (read) records = std::move(*read);
    return read.has_value();
}

// Also checks the file for damage: if posts or people were missing, the game might have no end.
bool OpenWhole(SqlKit::SQLite& database) {
    // quick_check gives a single row "ok" for an intact file and otherwise describes faults, at
    // most one here because of the argument. The query itself can also fail on a damaged file,
    // which counts as damage too.
    if (!database.Open()) return false;
    const auto faults = database.ExecuteQuery("PRAGMA quick_check(1);");
    return faults && !faults->empty() && faults->front()["quick_check"] == SqlKit::SQLiteValue("ok");
}

bool ReadEvidence(const std::filesystem::path& file, std::vector<MStoryEvidence>& evidence) {
    SqlKit::SQLite database(file);
    if (!OpenWhole(database) || !Refresh(database, "m_story_evidence", evidence)) return false;
    // Readers of storyEvidenceMaster rely on this order. Sort numbers 3, 0, 1 become 1, 3, 0.
    Sort(evidence);
    return true;
}

}  // namespace

std::optional<EvidenceRepository> EvidenceRepository::LoadAll(const std::filesystem::path& evidenceFile) {
    EvidenceRepository all;
    if (!ReadEvidence(evidenceFile, all.storyEvidenceMaster)) return std::nullopt;
    return all;
}

std::optional<FindFriendRepository> FindFriendRepository::LoadAll(const std::filesystem::path& snsFile,
                                                                  const std::filesystem::path& evidenceFile) {
    FindFriendRepository all;
    SqlKit::SQLite database(snsFile);
    if (!OpenWhole(database) || !Refresh(database, "m_story_sns_timeline", all.storySNSTimelineMaster) ||
        !ReadEvidence(evidenceFile, all.storyEvidenceMaster))
        return std::nullopt;
    // From here on the results are ignored, because a game can do without these tables. The
    // records keep the order in which they were read, so whoever needs them by sort_number must
    // sort them.
    Refresh(database, "m_story_sns_timeline_link", all.storySNSTimelineLinkMaster);
    Refresh(database, "m_story_sns_profile", all.storySNSProfileMaster);
    Refresh(database, "m_story_sns_post", all.storySNSPostMaster);
    Refresh(database, "m_story_sns_comment", all.storySNSCommentMaster);
    Refresh(database, "r_story_sns_post", all.storySNSPostRelation);
    Refresh(database, "m_effect", all.effectMaster);
    Refresh(database, "m_notification_effect", all.notificationEffectMaster);
    Refresh(database, "m_feeling_effect", all.feelingEffectMaster);
    Refresh(database, "m_evidence_effect", all.evidenceEffectMaster);
    return all;
}

std::vector<MStorySNSPost> FindFriendRepository::GetStorySNSPostsByTimelineId(int timelineId) const {
    std::vector<MStorySNSPost> posts;
    for (const RStorySNSPost& relation : storySNSPostRelation) {
        if (relation.m_story_sns_timeline_id != timelineId) continue;
        MStorySNSPost post = SelectByPrimaryKey(storySNSPostMaster, relation.m_story_sns_post_id);
        // If no post has this key, SelectByPrimaryKey() returns an empty record with id 0, which
        // is dropped here.
        if (post.m_story_sns_post_id > 0) posts.push_back(std::move(post));
    }
    // The sort is stable, so posts with equal sort numbers stay in the order of their relations.
    Sort(posts);
    return posts;
}

// Takes the first person with the flag. Without one, the result is an empty record with id 0.
MStorySNSTimeline FindFriendRepository::BaseTimeline() const {
    const auto base = std::ranges::find(storySNSTimelineMaster, true, &MStorySNSTimeline::base_timeline_flag);
    return base == storySNSTimelineMaster.end() ? MStorySNSTimeline() : *base;
}

}  // namespace Pirou::SeekStory
