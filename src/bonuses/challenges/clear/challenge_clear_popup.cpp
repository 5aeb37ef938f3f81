// Popup that shows a challenge cleared by the last story, and its reward. Other features open it with
// ChallengeClearManager::ShowPopup.

#include "bonuses/challenges/texts.h"
#include "interfaces/bonuses.h"
#include "platform/scene/component_types.h"
#include "platform/ui/ui.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"
#include "state/master/function_dao.h"
#include "state/user/user_records.h"

namespace {

constexpr float kFadeIn = 0.4f;  // seconds

// Chooses the text by which amounts are positive: 10 points and 2 hearts give the combined text,
// 10 and 0 the one for points, 0 and 2 the one for hearts. With neither the result is empty, which
// makes the popup hide its reward part.
std::string RewardText(int points, int hearts) {
    if (points > 0 && hearts > 0) return fmt::format(Message::ChallengeClearPointHeartGet, points, hearts);
    if (points > 0) return fmt::format(Message::ChallengeClearPointGet, points);
    return hearts > 0 ? fmt::format(Message::ChallengeClearHeartGet, hearts) : "";
}

class ChallengeClearPopup : public Component {
public:
    void ShowPopup(const ChallengeClearDto& cleared) {
        // Without a name, the header keeps the text that it already has.
        if (!cleared.name.empty()) SetText(Host(), "Sheet/Header", cleared.name);
        SetText(Host(), "Sheet/Message", fmt::format(Message::ChallengeClear, cleared.details));
        const std::string reward = RewardText(cleared.addPoint, cleared.addHeart);
        if (!reward.empty()) SetText(Host(), "Sheet/GetItemLabel", reward);
        SetShown(Host(), "Sheet/Where", !reward.empty());
        TweenAlpha::Begin(*Host().Child("Sheet/ClearIcon"), 0, 1, {.duration = kFadeIn});
    }

    void ClosePopup() { CommonPopupManager::Close(Host()); }
};

const auto type = ComponentType<ChallengeClearPopup>("ChallengeClearPopup")
                      .Method("ClosePopup", &ChallengeClearPopup::ClosePopup);

}  // namespace

// Shows the popups strictly one at a time, by waiting for each to close before the next one opens.
// If either function is switched off, it returns at once and leaves the list of cleared challenges
// as it is.
Task<> ChallengeClearManager::ShowPopup() {
    const FunctionDao& functions = FunctionDao::Singleton();
    if (!functions.isEnableBeginnerImprovement() || !functions.isEnableBeginnerImprovementChallengeClear())
        co_return;
    // The loop is suspended while a popup is open, so it runs over its own copy; a change to the
    // shared list could otherwise invalidate its position.
    const std::vector<ChallengeClearDto> all = ChallengeClearDao::DtoList();  // NOLINT: the list may change
    for (const ChallengeClearDto& cleared : all) {
        // Each round needs a fresh signal, as the previous one has already fired.
        const CloseSignal closing;
        CommonPopupManager::ShowPopup<ChallengeClearPopup>("Prefabs/Popup/ChallengeClearPopup",
                                                           closing.AsCallback())
            ->ShowPopup(cleared);
        co_await closing.Wait();
    }
    // Emptied only after the last popup, so that the next call doesn't show the same challenges
    // again.
    ChallengeClearDao::Reset();
}
