// A screen of an app that has started: the catalogue is there, and so is its reader.
#pragma once

#include "shell/startup/master_data.h"
#include "tests/support/server_screen.h"

class StartedScreen : public ServerScreen {
protected:
    StartedScreen() : ServerScreen(Stories::Sample) {
        BecomeUser();
        FetchCatalogueAndReader();
    }
};
