// The lists of a reader's page. Each stands in a table of its own, which goes with its tab.
#pragma once

#include "platform/scene/object.h"
#include "review/data/story_review_user_page_dao.h"

struct ReaderLists {
    const Object& panel;  // with the tables and the templates
    bool isSelf;          // the page is the user's own
    std::function<void(int gstoryId)> openStory;

    void ShowReviews(const std::vector<StoryReviewUserPageReviewDto>& reviews, int page, int maxPage) const;
    void ShowLiked(const std::vector<StoryReviewUserPageReviewDto>& reviews, int page, int maxPage) const;
    void ShowBestStories(const StoryReviewUserPageDao& reader) const;

private:
    void ShowPage(const char* table, const std::vector<StoryReviewUserPageReviewDto>& reviews,
                  const char* noneText, int page, int maxPage) const;
    void AddReview(Object& table, const StoryReviewUserPageReviewDto& review, std::size_t index) const;
    void AddBestStory(Object& table, const StoryReviewUserPageBestStoryDto* best, int rank) const;
};
