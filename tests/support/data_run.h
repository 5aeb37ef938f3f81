// Runs the app with a data folder of its own. The app can end and start again with the same files.
#pragma once

#include "platform/files/data_folder.h"
#include "tests/support/files.h"
#include "tests/support/run.h"

class DataRun : public virtual Run {
protected:
    DataRun() { DataFolder::Set(folder_.Path()); }
    ~DataRun() override { DataFolder::Set({}); }

    static void BeginNewRun() { Frames::EndRun(); }  // ends the app, so that the test can start it again
    const std::filesystem::path& Folder() const { return folder_.Path(); }

private:
    TemporaryFolder folder_;
};
