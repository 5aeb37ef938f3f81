/*
 * Awaits the notice of success before it loads TopScene, so that the scene change can't cut the
 * notice short.
 */
#include "account/transfer/transferred_account.h"

#include "account/transfer/texts.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"

Task<> TransferredAccount::TellAndRestart() {
    co_await CommonPopupManager::Tell(Message::TransferCompleteMessage);
    co_await CommonSceneManager::LoadScene(SceneName::TopScene);
}
