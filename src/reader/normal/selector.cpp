// A question to the reader. Its answers are free: the story goes on with any of them.

#include "reader/script_engine_controller.h"

using namespace ScriptEngine;

Task<> ScriptEngineController::OnShowSelector(std::shared_ptr<ArticleSelector> selector,
                                              SelectChoiceHandler choose) {
    while (_OnBusyStartApi) co_await NextFrame{};
    if (std::exchange(_SelectorShowing, true)) co_return;
    _OnSelectChoice = std::move(choose);
    if (auto* view = NSelectorController::Singleton()) view->Show(selector, _OnSelectChoice);
}

// The answer may lead to the next question at once.
void ScriptEngineController::OnSelectChoiced(int index) {
    _SelectorShowing = false;
    if (const auto choose = std::exchange(_OnSelectChoice, nullptr)) choose(index);
}
