// Tells the reader that a story has unlocked a film, a picture, a story or a voice.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "reader/notices/notice_dialog.h"

class NSecretDialog : public NoticeDialog, public SceneSingleton<NSecretDialog> {
public:
    // What was unlocked by the story's end (`clear`) or otherwise (`secret`). 1: a film, 2: a picture, 3: a
    // story, 4: a voice. If both have unlocked something, only `clear` is shown.
    void Show(int clear, int secret);

    Ref<Sprite> PopSprite;  // a picture of what was unlocked
    Ref<Label> words;
    Ref<Object> ButtonOk;
};
