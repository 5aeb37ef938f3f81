// Plays the film in the session over the whole screen, and goes back.
#pragma once

#include "platform/scene/component.h"

class MovieSceneController : public Component {
protected:
    void OnCreate() override;
    void OnStart() override { Start(Play()); }

private:
    static Task<> Play();
};
