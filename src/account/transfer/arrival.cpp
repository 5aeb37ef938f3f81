/*
 * Lets callers await a transfer that reports through a callback. Wait hands it a callback that
 * notes the result, keeps the busy overlay up meanwhile, and returns the note.
 */
#include "account/transfer/arrival.h"

#include "account/transfer/texts.h"
#include "shell/calls/call_overlay.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"

using Tacet::TcTransferUtility::Callback;

Task<Arrival::Outcome> Arrival::Wait(Transfer transfer) {
    // Stays at its default, not accepted, if the transfer ends without calling back.
    Outcome outcome;
    const Callback note = [&](bool accepted, const Json::Tree& data, auto error) {
        outcome = {accepted, data, error};
    };
    CallOverlay overlay;
    overlay.Show();
    co_await transfer(note);
    co_return outcome;
}

Task<Arrival::Outcome> Arrival::WaitForPassword(std::string id, std::string password) {
    const auto transfer = [=](Callback callback) {
        return Tacet::TcTransferUtility::StartTransfer(id, password, "", std::move(callback));
    };
    return Wait(transfer);
}

Task<> Arrival::Begin() {
    co_await CommonPopupManager::Tell(Message::TransferCompleteMessage);
    co_await CommonSceneManager::LoadScene(SceneName::TopScene);
}
