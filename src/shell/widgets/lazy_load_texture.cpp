/*
 * Downloads a picture once its object is seen. SetUrl goes through Retry, which stops the current
 * task and requests a drawing; the widget's seen event then leads to OnSeen, which starts Load.
 * The flag isRequest_ holds back further downloads until Retry or OnEnable clears it.
 */
#include "shell/widgets/lazy_load_texture.h"

#include "shell/calls/downloads.h"

void LazyLoadTexture::OnCreate() {
    auto* widget = Get<Widget>();
    // The seen event belongs to a widget, so an object without one gets a tiny one.
    if (!widget) {
        widget = Host().Add<Widget>();
        widget->SetSize({1, 1});
    }
    widget->seen.Add(this, [this] { OnSeen(); });
}

void LazyLoadTexture::SetUrl(std::string url, Callback callback) {
    imageUrl_ = std::move(url);
    callBack_ = std::move(callback);
    Retry();
}

void LazyLoadTexture::Retry() {
    loading_.Stop();  // the task may still be loading the previous picture
    isRequest_ = false;
    Frames::RequestDraw();  // OnSeen, which starts the download, is only called when something is drawn
}

void LazyLoadTexture::OnSeen() {
    if (std::exchange(isRequest_, true)) return;
    if (imageUrl_.empty()) return loadFailed.Fire(false);
    loading_ = Start(Load());
}

Task<> LazyLoadTexture::Load() {
    constexpr float kPause = 5;  // seconds
    auto [picture, isLost, isRefused] = co_await CommonWebRequest::Texture(imageUrl_);
    if (!picture) {
        loadFailed.Fire(isLost);
        if (!isLost) co_return;
        // Refused requests double the pause: 5, 10, then 20 seconds. Other lost connections wait 5
        // seconds and leave the count as it is.
        const float pause = isRefused ? std::ldexp(kPause, busyReplies_++) : kPause;
        co_await Seconds{pause};
        co_return Retry();
    }
    auto* texture = Get<Texture>();
    if (callBack_) {
        callBack_(std::move(picture));
    } else if (texture) {
        texture->SetPicture(std::move(picture));
        texture->SetWhole(true);
    }
    // Comes last, because the callback and the address belong to this component.
    Remove();
}
