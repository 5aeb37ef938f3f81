// Loads a picture from the server when its object is first visible:
//
//     row->Child("Jacket")->GetOrAdd<LazyLoadTexture>()->SetUrl(story.imageUrl);
//
// The component removes itself when the picture has loaded. A new address cancels the current download. After
// a failure, it tries again when the object has been hidden and shown, and after a connection failure also by
// itself.
#pragma once

#include "platform/ui/ui.h"

class LazyLoadTexture : public Component {
public:
    using Callback = std::function<void(PictureRef)>;  // gets the loaded picture

    Event<bool> loadFailed;  // fired if the picture couldn't be loaded; true: it will be loaded again

    // Sets the URL of the picture to load. It appears in the object's Texture, unless there is a callback.
    void SetUrl(std::string url, Callback callback = {});

protected:
    void OnCreate() override;
    void OnEnable() override { isRequest_ = false; }

private:
    void Retry();   // loads the picture again when it is next visible
    void OnSeen();  // called when the object is visible; starts the download
    Task<> Load();  // downloads the picture, and shows it

    std::string imageUrl_;
    Callback callBack_;       // gets the picture instead of the object's Texture
    TaskHandle loading_;      // the current download
    bool isRequest_ = false;  // the picture was requested since the object was last shown
    int busyReplies_ = 0;     // how often the server was busy; each time doubles the next pause
};
