// The lists of a reader's page. Each list has its own table, which belongs to a tab.
#pragma once

#include "platform/scene/object.h"
#include "review/data/story_review_user_page_dao.h"

struct ReaderLists {
    const Object& panel;  // contains the tables and the templates of their rows
    bool isSelf;          // the page is the user's own
    std::function<void(int gstoryId)> openStory;

    void ShowReviews(const std::vector<StoryReviewUserPageReviewDto>& reviews, int page, int maxPage) const;
    void ShowLiked(const std::vector<StoryReviewUserPageReviewDto>& reviews, int page, int maxPage) const;
    void ShowBestStories(const StoryReviewUserPageDao& reader) const;

private:
    void ShowPage(const char* table, const std::vector<StoryReviewUserPageReviewDto>& reviews,
                  const char* noneText, int page, int maxPage) const;
    void AddReview(Object& table, const StoryReviewUserPageReviewDto& review, std::size_t index) const;
    // Adds a favourite story, or an empty place if `best` is null or the catalogue no longer has the story.
    void AddBestStory(Object& table, const StoryReviewUserPageBestStoryDto* best, int rank) const;
};
