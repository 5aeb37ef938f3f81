// Readers' reviews of stories, as cards. The reader can choose between recommended and new reviews.
#pragma once

#include "platform/ui/controls/pull_down.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/home/search_comment_dao.h"

namespace SearchTop {

class SearchCommentControllor : public Component {
public:
    static constexpr int DEFAULT_COMMENT_LINE = 4;  // number of lines that a long review shows at first

    void OnNewTab() { Choose(SearchCommentDao::TAB_NEW); }
    void OnRecommendTab() { Choose(SearchCommentDao::TAB_RECOMMEND); }

    Ref<Object> tabs;    // a tab for each list; not on the new home screen
    Ref<PullDown> sort;  // chooses the kind of reviews on the new home screen, instead of the tabs
    Ref<Table> cards;

protected:
    void OnCreate() override;
    void OnEnable() override;

private:
    struct Card {
        // `reviewGetType`: why the server has chosen the review. It is sent back when the story is opened.
        int gstoryId, storyReviewId, reviewGetType;
        const std::string &storyTitle, &iconUrl, &title, &comment, date;
        int likeCount, ratingNumber;
    };

    void Choose(int tab);
    Task<> Load();
    void ShowTabs() const;
    void SetComment();
    void AddCard(const Card& card);
    void ShowComment(Object& banner, bool isWhole);
    void ShowPopupStoryDetail(int gstoryId, int storyReviewId, int reviewGetType);

    int selectTab_ = SearchCommentDao::TAB_RECOMMEND;
    bool isFilled_ = false;
    TaskHandle loadTask_;
};

}  // namespace SearchTop
