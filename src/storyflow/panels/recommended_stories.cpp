/*
 * Turns a list of recommended ids into tappable cells. Callers can test ShownStories() before they
 * open a panel, and FillRecommended() applies the same filter.
 */
#include "storyflow/panels/recommended_stories.h"

#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/widgets/fill.h"
#include "storyflow/panels/recommend_detail_popup.h"
#include "storyflow/panels/story_card.h"

namespace {
constexpr std::size_t kMost = 3;
}

// Keeps the order and any duplicates. If 9 is unknown, {5, 9, 7, 8, 6} gives {5, 7, 8}.
std::vector<int> ShownStories(const std::vector<int>& stories) {
    std::vector<int> shown;
    for (const int story : stories)
        if (shown.size() < kMost && ListedStory(story)) shown.push_back(story);
    return shown;
}

void FillRecommended(const Object& row, const RecommendStoryDao& recommended,
                     const std::function<void(int)>& onTap) {
    const std::vector<int> stories = ShownStories(recommended.storyList);
    Object& list = *row.Child("Table");
    for (const int gstoryId : stories) {
        const ListedStory story(gstoryId);
        // Cells are added and old ones aren't removed, so a second call on the same row would
        // append to it.
        Object& cell = *row.First<Template>()->Make(&list);
        cell.SetName(std::to_string(gstoryId));
        SetText(cell, "StoryLabel", story.story->name);
        LoadPictures(cell, story);
        // Captures copies, as a tap comes after the loop has ended.
        cell.Get<Button>()->tap.Set([story, onTap, caption = recommended.CaptionOf(gstoryId)] {
            if (onTap) onTap(story.story->gstoryId);
            RecommendDetailPopup::Open(story, caption);
        });
    }
    // Runs after the loop, so that the grid arranges all the new cells at once.
    list.Get<Grid>()->Reposition();
}
