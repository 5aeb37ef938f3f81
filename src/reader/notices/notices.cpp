/*
 * Chooses the notice that fits the config, lets it decide whether to show itself, and returns a
 * task that checks it once per frame until it is hidden. A notice that stays hidden gives a task
 * that ends at its first check.
 */
#include "reader/notices/notices.h"

#include "reader/notices/love_dialog.h"
#include "reader/notices/love_rod_dialog.h"
#include "reader/notices/secret_dialog.h"
#include "reader/options/personal_config.h"

namespace {

// `dialog` is null if there is no such notice; the loop then ends without waiting for a frame.
Task<> UntilTouched(Ref<NoticeDialog> dialog) {
    while (dialog && dialog->IsShowing()) co_await NextFrame{};
}

}  // namespace

Task<> Notices::ShowUnlocked(const PersonalConfig& config) {
    auto* dialog = NSecretDialog::Singleton();
    if (dialog) dialog->Show(config.ClearDialogNumber, config.SecretDialogNumber);
    return UntilTouched(dialog);
}

Task<> Notices::ShowLoveDial(const PersonalConfig& config) {
    auto* dialog = NLoveDialog::Singleton();
    if (dialog) dialog->Show(config.Score, config.BranchScore);
    return UntilTouched(dialog);
}

Task<> Notices::ShowLoveScore(const PersonalConfig& config) {
    // Without ranks the bar can't be divided into parts, so the dial shows the score.
    if (config.ScoreBaseList.empty()) return ShowLoveDial(config);
    auto* dialog = NLoveRodDialog::Singleton();
    if (dialog) dialog->Show(config.Score, config.BranchScore, config.ScoreBaseList);
    return UntilTouched(dialog);
}
