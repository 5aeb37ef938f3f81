// The ranges of ids. Phones, purchases and content files contain such ids, so a range must never change.
#pragma once

namespace Sample::IdRanges {

// The id of a story is its title's id and two digits, and the id of a chapter is its story's id and one
// digit: title 7, story 701, chapter 7011.
inline constexpr int kIdsPerTitle = 100, kIdsPerStory = 10;
inline constexpr int kHighestTitleId = 9'999, kHighestStoryId = kIdsPerTitle * (kHighestTitleId + 1) - 1;
// The id of a chapter. `place`: its number in its story, from 1. From the tenth chapter on, ids are longer:
// otherwise they would be those of the next story's chapters.
constexpr int ChapterId(int story, int place) {
    constexpr int kInLongStory = 1000;
    return story * (place < kIdsPerStory ? kIdsPerStory : kInLongStory) + place;
}
inline constexpr int kHighestChapterId = ChapterId(kHighestStoryId, kIdsPerTitle);

// The ids of a chapter's scenario and script: the chapter's id plus these numbers.
inline constexpr int kScenarioOffset = 200'000, kScriptOffset = 300'000;

// The id under which something is sold is its own id plus one of these numbers. kCandyItemId is already a
// whole id.
inline constexpr int kIconItemOffset = 7'000, kStoryItemOffset = 1'000'000, kChapterItemOffset = 2'000'000,
                     kBundleItemOffset = 3'000'000, kRoomItemOffset = 4'000'000, kKeyItemOffset = 4'500'000,
                     kRoomStoryItemOffset = 4'700'000, kCandyItemId = 4'900'000,
                     kEndingItemOffset = 5'000'000;
static_assert(kStoryItemOffset + kHighestStoryId < kChapterItemOffset);
constexpr int ChapterItemId(int chapter) {
    // Some chapters have such high ids that the usual sum would be in the range of other items.
    constexpr int kLongItems = 1'100'000'000;
    return chapter + (kChapterItemOffset + chapter < kBundleItemOffset ? kChapterItemOffset : kLongItems);
}
static_assert(kEndingItemOffset + kHighestChapterId < ChapterItemId(kHighestChapterId));

// Apps download files in groups. This group has the pages of all comics. The other groups have the id of
// their title.
inline constexpr int kComicsGroupId = kHighestTitleId + 1;

}  // namespace Sample::IdRanges
