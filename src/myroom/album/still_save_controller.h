// Saves the picture that its popup shows to the device's picture folder.
#pragma once

#include "platform/scene/component.h"

class StillSaveController : public Component {
public:
    std::string StillUrl;  // address of the picture to save
    bool isDated = false;  // true: the saved file's name begins with the time

    void OnSaveButton();
    bool IsSaving() const { return saveTask_.IsRunning(); }

private:
    Task<> DownloadResource();  // downloads the picture and saves it

    TaskHandle saveTask_;  // the running DownloadResource()
};
