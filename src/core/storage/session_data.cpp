/*
 * Resets the values of a chapter: some keys are deleted, others get a fixed start value.
 */
#include "core/storage/session_data.h"

namespace {

// Differs from 0, which Get() returns by default for a deleted score.
constexpr int kNoScore = std::numeric_limits<int>::min();
constexpr int kFirstBranchScore = 9;

}  // namespace

namespace SessionData {

void DeleteAll() { Detail::dataMap->clear(); }

void ScenarioSessionDataClear() {
    using namespace SessionDataKey;
    Delete(SCRIPT_ID, STORY_TITLE_ID, STORY_GSTORY_ID, STORY_SCENARIO_ID, STORY_CHAPTER_ID,
           TUTORIAL_TITLE_TOKEN_ID, SCORE_BASE_LIST);
    Set(NEXT_CHAPTER_ID, 0);
    Set(CHAPTER_ID, 0);
    Set(SCORE, kNoScore);
    Set(BRANCH_SCORE, kFirstBranchScore);
}

}  // namespace SessionData
