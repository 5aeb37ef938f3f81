#include "story/engine/views/ready_dialog.h"

#include "platform/scene/types.h"

void ReadyDialog::OnCreate() {
    _Tween = Host().First<TweenAlpha>();
    Hide();
}

void ReadyDialog::Show() {
    if (_Tween) _Tween->Restart();
    Host().SetShown(true);
}

void ReadyDialog::Hide() { Host().SetShown(false); }

static const auto type = ComponentType<ReadyDialog>("ReadyDialog");
