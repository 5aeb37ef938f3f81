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
    using Callback = std::function<void(PictureRef)>;

    Event<bool> loadFailed;  // fired if the picture couldn't be loaded; true: it will be loaded again

    // The picture appears in the object's Texture, unless there is a callback.
    void SetUrl(std::string url, Callback callback = {});

protected:
    void OnCreate() override;
    void OnEnable() override { isRequest_ = false; }

private:
    void Retry();
    void OnSeen();
    Task<> Load();

    std::string imageUrl_;
    Callback callBack_;
    TaskHandle loading_;
    bool isRequest_ = false;  // the picture was requested since the object was last shown
    int busyReplies_ = 0;
};
