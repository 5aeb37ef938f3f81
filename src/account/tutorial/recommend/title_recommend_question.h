// An answer to tap. It leads to another question or, at last, to a title.
#pragma once

#include "platform/scene/object.h"

// The popup that asks: it stands above its answers, and hears of taps.
class TitleRecommendAsker : public Component {
public:
    virtual void TitleRecommendPop(int nextQuestionId) = 0;
    virtual void PopupResult(int titleId, const std::string& titleCaption) = 0;
};

class TitleRecommendQuestion : public Component {
public:
    int nextQuestionId = 0, titleId = 0;  // 0 for none
    std::string titleCaption;

    void OnTitleRecommendQuestionButton();
};
