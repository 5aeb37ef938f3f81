/*
 * Restarts the tweens found under the icon before it is shown, so that its animation starts anew.
 */
#include "story/engine/views/ready_dialog.h"

#include "platform/scene/component_types.h"
#include "platform/ui/tween.h"

void ReadyDialog::Show() {
    for (Tween* tween : Host().All<Tween>(SearchScope::All)) tween->Restart();
    Host().SetShown(true);
}

void ReadyDialog::Hide() { Host().SetShown(false); }

static const auto type = ComponentType<ReadyDialog>("ReadyDialog");
