// A column of reviews with buttons that open their stories, for the home and its popup. Add this component to
// the table for the cards.
#pragma once

#include "platform/ui/lists/arrangement.h"
#include "shared/home/search_comment_dao.h"

class Template;

class ReviewCards : public Component {
public:
    // Adds a card for each review. Call it only once. `route` is logged when a story is opened from here.
    void Fill(const std::vector<RecommendReviewListDto>& reviews, const char* route);
    float PositionOf(int gstoryId) const;  // units from the top to the story's first card; 0 for none

    Event<> resized;    // sent when a card has become taller, because its comment was opened
    Event<int> opened;  // sent when a story's popup is opened; contains the story's id

    int DEFAULT_COMMENT_LINE = 2;  // number of lines that a long comment shows at first

private:
    struct Card {
        Ref<Object> object;
        int gstoryId = 0;
    };

    void CreateBanner(const Template& shape, const RecommendReviewListDto& review);
    void ShowComment(Object& card, bool isWhole);
    void ShowFavorite(const Object& card, int gstoryId) const;
    void UpdateBookmark(int gstoryId, int mark);
    void ShowPopupStoryDetail(const RecommendReviewListDto& review);

    const char* route_ = "";
    std::vector<Card> cards_;
    std::map<int, int> favorites_;                // story id -> 1 if it is bookmarked, else 0
    std::map<int, TaskHandle> bookmarkRequests_;  // by story id
};
