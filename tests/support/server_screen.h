// A test with both a screen and a sample server. The reader has seen the newest challenges: they don't open
// over the home.
#pragma once

#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "tests/support/screen.h"
#include "tests/support/server_run.h"

class ServerScreen : public ServerRun, public Screen {
protected:
    explicit ServerScreen(Stories stories = Stories::Small) : ServerRun(stories) {
        Tacet::TcPermanentData::SetData(PrefsDataKey::CHALLENGE_START_DATE, "2099-01-01");
        Root();
    }
};
