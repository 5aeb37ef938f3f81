/*
 * Guides the reader through a question whose answers cost hearts. PlayStart locks the answers,
 * explains what is new and then frees them; in the first tutorial it also shows a gift of hearts
 * and leaves just the answer that the server names. Selected belongs after the choice: it removes
 * the balloon and brings the displayed hearts back in line with the user's data. The dialog, the
 * hearts' display and the user's data are shared singletons, so the steps depend on their order.
 */
#include "reader/choices/select_pay_tutorial_controller.h"

#include "core/storage/session_data.h"
#include "platform/ui/ui.h"
#include "reader/choices/select_pay_uis.h"
#include "reader/options/personal_config.h"
#include "reader/texts.h"
#include "shell/tutorial/explain.h"
#include "shell/tutorial/tutorial_update_dao.h"
#include "state/user/user_dao.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/views/selector/selector_dialog.h"

using ScriptEngine::NSelectorDialog;

namespace {

Ref<Object> Screen() { return &Object::FindFirst<UIRoot>()->Host(); }

constexpr float kOff = 0.75f;  // alpha of the other answers if only one can be chosen

// Enables only the answers for which `isFree` returns true. Answers are counted from 1.
template <class Test>
void FreeChoices(Test isFree) {
    int number = 0;
    for (const Ref<Object>& choice : NSelectorDialog::Singleton()->GetChoices())
        choice->Get<Button>()->SetEnabled(isFree(++number));
}

}  // namespace

bool SelectPayTutorialController::_IsTutorial(const PersonalConfig& config) {
    if (!config.SelectPay || !config.SelectPay->scenario_choice_tutorial) return false;
    // A reader who has bought all answers since the chapter began keeps the free answer for another story.
    if (SessionData::Get<bool>(SessionDataKey::EXCHANGED_ALL_CHOICE_STORY_FLAG)) return false;
    // A chapter can have several questions, so the tutorial waits for the sheet that the server
    // names.
    const int sheet = ScriptEngine::StoryHandler::Singleton()->Player().CurrentSheetNumber();
    return User().GetDtoTutorialDisplay(SelectPay, 0) &&
           config.SelectPay->scenario_choice_tutorial->sheet_id == sheet;
}

bool SelectPayTutorialController::_IsScoreTutorial(const PersonalConfig& config) {
    // SelectPay can be empty, so its test must stay in front of the access to the flag.
    return User().GetDtoTutorialDisplay(SelectPayScore, 0) && config.SelectPay &&
           config.SelectPay->scenario_choice_score_flag;
}

Task<> SelectPayTutorialController::PlayStart(ConfigRef config) {
    auto* choices = NSelectorDialog::Singleton();
    // Locks the answers before the first wait, or a tap could choose one before the explanation.
    FreeChoices([](int) { return false; });
    while (!choices->TakesAnswers()) co_await NextFrame{};
    // Both are decided once, before the explanation and the update below, so that the later
    // branches match the steps that were shown.
    const bool isFirst = _IsTutorial(*config), hasScore = _IsScoreTutorial(*config);
    std::vector<Tutorial::Step> steps;
    if (isFirst) {
        const int forced = config->SelectPay->scenario_choice_tutorial->force_choice_answer;
        // The server counts answers from 1 and GetChoice from 0, so answer 2 is at index 1.
        steps.push_back({Message::SelectPay_Tutorial_Discription, choices->GetChoice(forced - 1)});
    }
    if (hasScore)
        steps.push_back(
            {Message::SelectPay_Tutorial_Score, SelectPayUIs::Singleton()->Host().Child("Score")});
    const Ref<Object> screen = Screen();
    co_await Tutorial::Explain(screen, steps);
    // The update is not awaited here, so the answers don't stay locked until it is done.
    if (hasScore) SelectPayUIs::Singleton()->Start(TutorialUpdateDao::Using(SelectPayScore, true, 0));
    if (isFirst)
        co_await StartAddHeartTutorial(config);
    else
        FreeChoices([](int) { return true; });
}

// If the server names an answer that doesn't exist, the reader may choose any.
Task<> SelectPayTutorialController::StartAddHeartTutorial(ConfigRef config) {
    // This refers into the config, which therefore has to outlive the waits below.
    const auto& present = *config->SelectPay->scenario_choice_tutorial;
    const int forced = present.force_choice_answer;
    Object* choice = NSelectorDialog::Singleton()->GetChoice(forced - 1);
    balloon_ = Tutorial::ShowBalloon(*Screen(), {Message::SelectPay_Tutorial_AddHeart, choice});
    // Only the display changes here: with 5 hearts and a gift of 3 it runs up to 8, while the
    // user's data isn't touched.
    co_await SelectPayUIs::Singleton()->AnimateHeartsTo(User().Heart() + present.add_heart_number);
    // Runs after the animation, so the reader sees the hearts arrive before choosing. If the
    // forced answer is 2, just the second button is enabled.
    FreeChoices([&](int number) { return !choice || number == forced; });
    // Disabling alone is not relied on to show which answer is meant, so the others are also
    // dimmed. Without a forced answer none is.
    for (const Ref<Object>& other : NSelectorDialog::Singleton()->GetChoices())
        if (choice && other.Get() != choice) other->Get<Widget>()->SetAlpha(kOff);
}

Task<> SelectPayTutorialController::Selected() {
    // There is a balloon only if StartAddHeartTutorial has run, so this also works after a
    // question without it.
    if (balloon_) balloon_->Destroy();
    // Reads the hearts anew, so the display ends at the number in the user's data and not at the
    // one shown with the gift.
    co_await SelectPayUIs::Singleton()->AnimateHeartsTo(User().Heart());
}
