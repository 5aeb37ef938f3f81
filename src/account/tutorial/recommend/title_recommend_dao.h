// Questions that lead a new reader to a title, one after the other:
//
//     TitleRecommendDao::Reset();
//     co_await TitleRecommendDao::Using(0);   // the first one; later the one that an answer leads to
//     for (const auto& answer : TitleRecommendDao::Question().questionList) …
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"

struct TitleRecommendInfoDao : Json::Record {
    struct QuestionListDto : Json::Record {                                 // an answer
        std::string answerImageName = Needed("answer_image_name");          // below MasterDao::SRC_DOMAIN()
        int nextQuestionId = Needed("next_m_title_recommend_question_id");  // 0 for none
        int titleId = Needed("title_id");                                   // that it leads to; 0 for none
        std::string titleCaption = Needed("title_caption");
    };

    std::string displayMessage = Optional("display_message");
    std::vector<QuestionListDto> questionList = Nullable("question_list");
};

namespace TitleRecommendDao {

// Asks the server, unless that has answered since the last Reset. A reply that can't be read changes nothing.
Task<> Using(int questionId);
void Reset();
const TitleRecommendInfoDao& Question();  // without answers until the server has sent one

}  // namespace TitleRecommendDao
