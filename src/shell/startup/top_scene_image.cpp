// The picture of the title screen. Readers who already use another app of the house see one of their own.
#include "platform/device/installed_apps.h"
#include "shell/calls/downloads.h"
#include "shell/startup/top_scene_controller.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

constexpr float kFadeIn = 0.5f;             // seconds
constexpr int kAlone = 1, kWithOthers = 2;  // kinds of readers

// By title id, those whose app is there; nothing when the device doesn't say.
std::optional<std::size_t> CountInstalled(const std::map<int, std::string>& schemes) {
    Json::Object question;
    for (const auto& [title, scheme] : schemes) question[std::to_string(title)] = scheme;
    const Json::Tree answer =
        Json::Parse(Service<InstalledApps>().CheckOwn(boost::json::serialize(question)));
    if (!answer || !answer->is_object()) return std::nullopt;
    return answer->get_object().size();
}

}  // namespace

void TopSceneController::SetTopImage() { Start(ShowTopImage()); }

void TopSceneController::CheckInstalledApps() {
    if (User().userInstallType != 0) return;
    const std::map<int, std::string>& schemes = MasterDao::TitleSchemeList();
    const auto installed = CountInstalled(schemes);
    EditUser().userInstallType = kAlone;
    if (!installed || *installed == schemes.size()) return;
    EditUser().userInstallType = kWithOthers;
    EditUser().playerType = kWithOthers;
}

Task<> TopSceneController::ShowTopImage() {
    CheckInstalledApps();
    const int imageType = User().playerType == kWithOthers ? kWithOthers : kAlone;
    const auto record = MasterDao::MTopImageDao()->GetDto(imageType);
    PictureRef picture;
    if (record) picture = co_await CommonWebRequest::Texture(record->Img());
    // Without one the screen's own stays.
    if (picture) Child("Texture").Get<Texture>()->SetPicture(picture);
    ImageDisp();
}

// The picture may come late: the start button stays meanwhile.
void TopSceneController::ImageDisp() {
    ControlPanel->SetShown(true);
    for (const char* name : {"Texture", "UinfoLabel"}) {
        Child(name).SetShown(true);
        TweenAlpha::Begin(Child(name), 0, 1, {.duration = kFadeIn});
    }
}
