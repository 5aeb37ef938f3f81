// A column of reviews, each with the way to its story: in the home, and in the popup behind it. It stands on
// the table that holds the cards.
#pragma once

#include "platform/ui/lists/arrangement.h"
#include "shared/home/search_comment_dao.h"

class Template;

class ReviewCards : public Component {
public:
    void Fill(const std::vector<RecommendReviewListDto>& reviews, const char* route);
    float PlaceOf(int gstoryId) const;  // of the first card of this story, in units from the top; 0 for none

    Event<> resized;
    Event<int> opened;  // a story's popup

    int DEFAULT_COMMENT_LINE = 2;  // longer comments open by a button

private:
    struct Card {
        Ref<Object> object;
        int gstoryId = 0;
    };

    void CreateBanner(const Template& shape, const RecommendReviewListDto& review);
    void ShowComment(Object& card, bool isWhole);
    void ShowFavorite(const Object& card, int gstoryId) const;
    void Mark(int gstoryId, int mark);
    void ShowPopupStoryDetail(const RecommendReviewListDto& review);

    const char* route_ = "";
    std::vector<Card> cards_;
    std::map<int, int> favorites_;       // story -> its mark to be read later, 1 or 0
    std::map<int, TaskHandle> marking_;  // by story
};
