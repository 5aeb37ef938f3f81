/*
 * Finds a title's prologue through the first PROLOGUE button in its page layout and starts that
 * story; without such a button, the id is 0 and nothing starts.
 */
#include "interfaces/catalogue.h"
#include "interfaces/storyflow.h"

#include "core/json/number.h"
#include "state/master/master_dao.h"

int Titles::PrologueIdOf(int titleId) {
    for (const auto& button : MasterDao::MTitlePageDao()->GetDtoListTitle(titleId))
        if (button->type == MTitleLayoutDto::TYPE::PROLOGUE) return Json::Number(button->File());
    return 0;
}

void Titles::StartPrologue(int titleId) {
    const int story = PrologueIdOf(titleId);
    if (story != 0) StoryFlow::Begin({.gstoryId = story});
}
