// A test with both a screen and a sample server.
#pragma once

#include "tests/support/screen.h"
#include "tests/support/server_run.h"

class ServerScreen : public ServerRun, public Screen {
protected:
    explicit ServerScreen(Stories stories = Stories::Small) : ServerRun(stories) { Root(); }
};
