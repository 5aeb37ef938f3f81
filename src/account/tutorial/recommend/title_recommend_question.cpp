/*
 * Passes a tapped answer on to the popup around it. A next question takes precedence over a
 * recommended title, and if both IDs are 0, the tap does nothing.
 */
#include "account/tutorial/recommend/title_recommend_question.h"

#include "platform/scene/component_types.h"

void TitleRecommendQuestion::OnTitleRecommendQuestionButton() {
    auto* popup = Host().Nearest<TitleRecommendPopupBase>();
    if (nextQuestionId != 0)
        popup->TitleRecommendPop(nextQuestionId);
    else if (titleId != 0)
        popup->PopupResult(titleId, titleCaption);
}

static const auto type =
    ComponentType<TitleRecommendQuestion>("TitleRecommendQuestion")
        .Method("OnTitleRecommendQuestionButton", &TitleRecommendQuestion::OnTitleRecommendQuestionButton);
