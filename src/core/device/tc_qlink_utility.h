// The link service, which recognises this device in several apps of the maker. An id is empty if the service
// doesn't know it.
#pragma once

#include "core/json/json.h"
#include "platform/draw/picture.h"
#include "platform/scene/task.h"

namespace Tacet {

// A picture that links to another app's page.
class TcQLinkBanner {
public:
    TcQLinkBanner() = default;
    // If one of the URLs is empty, both stay empty.
    TcQLinkBanner(std::string imageUrl, std::string linkUrl);
    explicit TcQLinkBanner(const Json::Object& record);  // reads "lead_img_path" and "lead_url"

    Task<PictureRef> GetTexture() const;  // null if the picture can't be loaded
    void Click() const;                   // opens the page

private:
    std::string imgPath_, loadUrl_;
};

namespace TcQLinkUtility {

void Start();  // connects to the service; call it for registered readers who have agreed to the terms

std::string GetVID();   // the id under which the server has registered this device
std::string GetAdID();  // the device's advertising id

// Loads the service's own banners. Nothing if the call fails or its reply is invalid.
Task<std::optional<std::vector<TcQLinkBanner>>> GetBanner(Json::Object parameters = {});

}  // namespace TcQLinkUtility
}  // namespace Tacet
