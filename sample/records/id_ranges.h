// The ranges of numbers. Phones, readers' purchases and content files know them: none may move.
#pragma once

namespace Sample::IdRanges {

// Stories are counted within their title, chapters within their story: 701, 7011.
inline constexpr int kInTitle = 100, kInStory = 10;
inline constexpr int kLastTitle = 9'999, kLastStory = kInTitle * (kLastTitle + 1) - 1;
// From the tenth on, chapters have longer numbers: the next ones are those of another story.
constexpr int OfChapter(int story, int place) {
    constexpr int kInLongStory = 1000;
    return story * (place < kInStory ? kInStory : kInLongStory) + place;
}
inline constexpr int kLastChapter = OfChapter(kLastStory, kInTitle);

// A chapter has two more numbers, which begin behind these.
inline constexpr int kScenarios = 200'000, kScripts = 300'000;

// What is sold for points has one, too: its own number, behind one of these.
inline constexpr int kIconItems = 7'000, kStoryItems = 1'000'000, kChapterItems = 2'000'000,
                     kBundleItems = 3'000'000, kThingItems = 4'000'000, kKeyItems = 4'500'000,
                     kRoomStoryItems = 4'700'000, kCandyItem = 4'900'000, kEndingItems = 5'000'000;
static_assert(kStoryItems + kLastStory < kChapterItems);
constexpr int ItemOfChapter(int chapter) {
    constexpr int kLongItems = 1'100'000'000;  // of numbers that would reach into the bundles'
    return chapter + (kChapterItems + chapter < kBundleItems ? kChapterItems : kLongItems);
}
static_assert(kEndingItems + kLastChapter < ItemOfChapter(kLastChapter));

// What phones fetch for a title goes by the title's number; the pages of all comics are one more group.
inline constexpr int kComicPages = kLastTitle + 1;

}  // namespace Sample::IdRanges
