// Stands in for the views that the story handler asks, until they are there. Delete this file with them.

#include "story/engine/views/error_dialog.h"
#include "story/engine/views/game_dialog.h"
#include "story/engine/views/loading_dialog.h"
#include "story/engine/views/selector/selector_controller.h"

namespace ScriptEngine {

void NErrorDialog::OnCreate() {}
void NErrorDialog::OnUpdate() {}
void NErrorDialog::ShowAsync(const Error::Item&) {}
void NGameDialog::OnCreate() {}
void NGameDialog::OnPress(bool) {}
void NLoadingDialog::OnStart() {}
void NLoadingDialog::OnUpdate() {}
void NLoadingDialog::Show() {}
void NLoadingDialog::Hide() {}
bool NSelectorController::IsShown() const { return false; }

}  // namespace ScriptEngine
