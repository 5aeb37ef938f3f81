// For tests of an app that has started: the catalogue and a reader are loaded.
#pragma once

#include "tests/support/server_screen.h"

class StartedScreen : public ServerScreen {
protected:
    StartedScreen() : ServerScreen(Stories::Sample) {
        BecomeUser();
        FetchCatalogueAndReader();
    }
};
