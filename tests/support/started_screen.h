// A screen of an app that has started: the catalogue is there, and so is its reader.
#pragma once

#include "tests/support/server_screen.h"

class StartedScreen : public ServerScreen {
protected:
    StartedScreen() : ServerScreen(Stories::Sample) {
        BecomeUser();
        FetchCatalogueAndReader();
    }
};
