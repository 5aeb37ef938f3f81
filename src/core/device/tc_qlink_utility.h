// The link service, which knows this device across the maker's apps. An id that it doesn't have is empty.
#pragma once

#include "core/json/json.h"
#include "platform/draw/picture.h"
#include "platform/scene/task.h"

namespace Tacet {

// A picture that leads to another app's page.
class TcQLinkBanner {
public:
    TcQLinkBanner() = default;
    // Both addresses, or neither.
    TcQLinkBanner(std::string imageUrl, std::string linkUrl);
    explicit TcQLinkBanner(const Json::Object& record);  // "lead_img_path", "lead_url"

    Task<PictureRef> GetTexture() const;  // null when it can't be had
    void Click() const;                   // opens the page

private:
    std::string imgPath_, loadUrl_;
};

namespace TcQLinkUtility {

void Start();  // once the reader is registered and has agreed to the terms

std::string GetVID();
std::string GetAdID();

// The service's own banners. Nothing when it can't be asked, or gives no sensible answer.
Task<std::optional<std::vector<TcQLinkBanner>>> GetBanner(Json::Object parameters = {});

}  // namespace TcQLinkUtility
}  // namespace Tacet
