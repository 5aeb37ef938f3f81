// Tells the reader of something new that a story has brought: a film, a picture, a story or a voice.
#pragma once

#include "platform/scene/scene_singleton.h"
#include "platform/ui/ui.h"
#include "reader/notices/notice_dialog.h"

class NSecretDialog : public NoticeDialog, public SceneSingleton<NSecretDialog> {
public:
    // 1 to 4: a film, a picture, a story, a voice. What comes with the end of a story is told before a
    // secret; with neither, nothing is shown.
    void Show(int clear, int secret);

    Ref<Sprite> PopSprite;
    Ref<Label> words;
    Ref<Object> ButtonOk;
};
