// The ranges of ids. Phones, purchases and content files contain such ids, so a range must never change.
#pragma once

namespace Sample::IdRanges {

// The id of a story is its title's id and two digits, and the id of a chapter is its story's id and one
// digit: title 7, story 701, chapter 7011.
inline constexpr int kIdsPerTitle = 100, kIdsPerStory = 10;
inline constexpr int kLastTitle = 9'999, kLastStory = kIdsPerTitle * (kLastTitle + 1) - 1;
// From the tenth chapter on, ids are longer: otherwise they would be those of the next story's chapters.
// `place`: number of the chapter in its story, from 1.
constexpr int ChapterId(int story, int place) {
    // Added instead of kIdsPerStory from the tenth chapter on.
    constexpr int kInLongStory = 1000;
    return story * (place < kIdsPerStory ? kIdsPerStory : kInLongStory) + place;
}
inline constexpr int kLastChapter = ChapterId(kLastStory, kIdsPerTitle);

// The ids of a chapter's scenario and script: the chapter's id plus these numbers.
inline constexpr int kScenarios = 200'000, kScripts = 300'000;

// The id under which something is sold is its own id plus one of these numbers. kCandyItemId is already a
// whole id.
inline constexpr int kIconItems = 7'000, kStoryItems = 1'000'000, kChapterItems = 2'000'000,
                     kBundleItems = 3'000'000, kRoomItems = 4'000'000, kKeyItems = 4'500'000,
                     kRoomStoryItems = 4'700'000, kCandyItem = 4'900'000, kEndingItems = 5'000'000;
static_assert(kStoryItems + kLastStory < kChapterItems);
constexpr int ChapterItemId(int chapter) {
    // Some chapters have such high ids that the usual sum would be in the range of other items.
    constexpr int kLongItems = 1'100'000'000;
    return chapter + (kChapterItems + chapter < kBundleItems ? kChapterItems : kLongItems);
}
static_assert(kEndingItems + kLastChapter < ChapterItemId(kLastChapter));

// Apps download files in groups. This group has the pages of all comics. The other groups have the id of
// their title.
inline constexpr int kComicsGroup = kLastTitle + 1;

}  // namespace Sample::IdRanges
