// Plays one piece of music until the reader closes it. Others open it with Album::PlayMusic.
#pragma once

#include "platform/scene/component.h"
#include "shell/calls/server_sounds.h"

class BgmPlayPopup : public Component {
public:
    void LocalBgmPlay(const std::string& path, ServerSounds::Place place);
    void OnCloseButton();

private:
    Task<> Play(std::string path, ServerSounds::Place place);
};
