/*
 * Downloads the picture at StillUrl and writes it to the device's picture folder. OnSaveButton
 * runs one DownloadResource at a time. That task names the file, checks the permission before it
 * loads anything, and ends with one message about success or failure. StillUrl must be set before
 * the button is tapped.
 */
#include "myroom/album/still_save_controller.h"

#include "core/device/tc_permission_utility.h"
#include "core/device/tc_plugin.h"
#include "core/storage/string_utility.h"
#include "myroom/album/texts.h"
#include "platform/device/date_time.h"
#include "platform/device/picture_folder.h"
#include "platform/scene/component_types.h"
#include "shell/calls/downloads.h"
#include "shell/popups/common_popup_manager.h"

namespace {

constexpr char kAlbum[] = "brightmoor/Velmora";
// Since this version of the system, apps need no permission to add pictures.
constexpr char kFreeFrom[] = "13.0";

bool MaySave() {
    using StringUtility::ToIntSeparateVersion;
    return ToIntSeparateVersion(Tacet::TcPlugin::GetOSVersion()) >= ToIntSeparateVersion(kFreeFrom) ||
           AndroidPermissionPlugin::IsPermitted(AndroidPermission::WRITE_EXTERNAL_STORAGE);
}

std::string NameOf(const std::string& url) {
    // The query and the fragment go first, since they may contain a slash: "a/b.png?x=1/2" gives
    // "b.png". An address without a slash stays whole, because npos + 1 is 0.
    const std::string address = url.substr(0, url.find_first_of("?#"));
    return address.substr(address.rfind('/') + 1);
}

// The current time, such as "20240501093000_".
std::string TimeStamp() {
    std::string now = Dates::Text(Dates::Now());
    // The cast is needed because isdigit is undefined for negative char values.
    std::erase_if(now, [](char letter) { return !std::isdigit(static_cast<unsigned char>(letter)); });
    return now + "_";
}

}  // namespace

void StillSaveController::OnSaveButton() {
    // A tap during a running download is ignored, so one picture isn't saved twice at once.
    if (!IsSaving()) saveTask_ = Start(DownloadResource());
}

Task<> StillSaveController::DownloadResource() {
    const std::string name = (isDated ? TimeStamp() : "") + NameOf(StillUrl);
    bool isSaved = false;
    if (MaySave()) {
        const auto bytes = co_await CommonWebRequest::Load(StillUrl);
        // A missing permission, a failed download and a failed write all leave isSaved false.
        isSaved = bytes && Service<PictureFolder>().Save(kAlbum, name, *bytes);
    }
    CommonPopupManager::ShowSmallPopupMessage(isSaved ? Message::SavedMessage : Message::SaveFailedMessage);
}

static const auto type = ComponentType<StillSaveController>("StillSaveController")
                             .Field("isDated", &StillSaveController::isDated)
                             .Method("OnSaveButton", &StillSaveController::OnSaveButton);
