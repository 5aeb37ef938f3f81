// A picture of the server that loads when it is first seen:
//
//     row->Child("Jacket")->GetOrAdd<LazyLoadTexture>()->SetUrl(story.imageUrl);
//
// It ends when the picture is there. A new address takes the place of one that still loads. After a failure
// it tries again when its object has been hidden and shown; where only the connection was lost, also by
// itself.
#pragma once

#include "platform/ui/ui.h"

class LazyLoadTexture : public Component {
public:
    using Callback = std::function<void(PictureRef)>;

    Event<bool> missed;  // it can't be had. True: only for now, as nobody has answered

    // Without a callback the object's Texture shows the picture.
    void SetUrl(std::string url, Callback callback = {});

protected:
    void OnCreate() override;
    void OnEnable() override { isRequest_ = false; }

private:
    void AskAgain();
    void OnSeen();
    Task<> Load();

    std::string imageUrl_;
    Callback callBack_;
    TaskHandle loading_;
    bool isRequest_ = false;  // since the object was last shown
    int refusals_ = 0;        // by a busy server: each doubles the pause, so that it can recover
};
