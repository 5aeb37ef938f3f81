// Questions, answered with pictures, that lead a new reader to a title.
#pragma once

#include "account/tutorial/recommend/title_recommend_question.h"

class TitleRecommendPopup : public TitleRecommendAsker {
public:
    void TitleRecommendPop(int questionId) override;  // 0: the first one
    void PopupResult(int titleId, const std::string& titleCaption) override;
    void ShowTutorialInfo();  // back to the titles

protected:
    void OnCreate() override { TitleRecommendPop(0); }

private:
    Task<> StartTask(int questionId);
    void OnTapTitleGuide(int titleId);
    Task<> BeginPrologue(int titleId);

    bool isAsking_ = false, isLeaving_ = false;
};
