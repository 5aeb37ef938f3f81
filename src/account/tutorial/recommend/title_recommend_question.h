// An answer in TitleRecommendPopup. A tap opens the next question or, at the end, the recommended title.
#pragma once

#include "platform/scene/object.h"

// Base class of the popup that contains the answers. A tapped answer calls one of these functions.
class TitleRecommendPopupBase : public Component {
public:
    virtual void TitleRecommendPop(int nextQuestionId) = 0;  // shows the next question
    virtual void PopupResult(int titleId, const std::string& titleCaption) = 0;
};

class TitleRecommendQuestion : public Component {
public:
    int nextQuestionId = 0, titleId = 0;  // the next question or the recommended title; 0 for none
    std::string titleCaption;

    void OnTitleRecommendQuestionButton();
};
