// Questions that lead to a recommended title for a new reader:
//
//     TitleRecommendDao::Reset();
//     co_await TitleRecommendDao::Using(0);   // the first question; each answer has the ID of the next one
//     for (const auto& answer : TitleRecommendDao::Question().questionList) …
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

struct TitleRecommendInfoDao : Json::Record {
    // An answer to the question.
    struct QuestionListDto : Json::Record {
        // Path of the answer's picture, relative to MasterDao::SRC_DOMAIN().
        std::string answerImageName = Needed("answer_image_name");
        int nextQuestionId = Needed("next_m_title_recommend_question_id");  // 0 for none
        int titleId = Needed("title_id");  // the recommended title; 0 for none
        std::string titleCaption = Needed("title_caption");
    };

    std::string displayMessage = Optional("display_message");  // text of the question
    std::vector<QuestionListDto> questionList = Nullable("question_list");
};

namespace TitleRecommendDao {

// Loads a question. Call Reset() first: otherwise, the question that was loaded before stays. An invalid
// reply changes nothing.
Task<> Using(int questionId);
void Reset();
const TitleRecommendInfoDao& Question();  // the loaded question; empty if there is none

}  // namespace TitleRecommendDao
