// Saves the picture that its popup shows to the device's picture folder.
#pragma once

#include "platform/scene/component.h"

class StillSaveController : public Component {
public:
    std::string StillUrl;
    bool isDated = false;  // true: the saved file's name begins with the time

    void OnSaveButton();
    bool IsSaving() const { return saveTask_.IsRunning(); }

private:
    Task<> DownloadResource();

    TaskHandle saveTask_;
};
