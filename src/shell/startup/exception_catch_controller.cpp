// Reports uncaught exceptions to the server. If something that a screen needs was missing, returns to the
// title screen.

#include "core/device/device_info.h"
#include "core/device/tc_plugin.h"
#include "core/storage/tc_permanent_data.h"
#include "platform/log.h"
#include "platform/scene/component_types.h"
#include "platform/scene/main_thread.h"
#include "shell/calls/reports.h"
#include "shell/names/story_scenes.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/resident/feature_hooks.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/texts/message.h"
#include "state/master/master_dao.h"

namespace {

// These exceptions mean that something was missing that the code had expected.
constexpr std::string_view kMissing[] = {"std::out_of_range", "std::bad_optional_access",
                                         "std::bad_function_call", "std::bad_any_cast"};

bool LacksSomething(std::string_view text) {
    return std::ranges::any_of(kMissing,
                               [text](std::string_view name) { return text.find(name) != text.npos; });
}

std::string ReportOf(std::string_view text) {
    const std::string size = DeviceInfo::GetDeviceSaveMaterialSize(Tacet::TcPlugin::GetPersistentDataPath());
    return fmt::format("ExceptionSceneName={} | {} | DeviceSaveMaterialSize={} | encrypt_uid={}",
                       Scenes::Active(), text, size,
                       Tacet::TcPermanentData::GetData(Tacet::TcPermanentData::KEY::UID));
}

class ExceptionCatchController : public Component {
protected:
    void OnCreate() override {
        listener_ = Log::AddListener(
            [self = Ref<ExceptionCatchController>(this)](Log::Level level, std::string_view text) {
                if (level != Log::Level::Exception) return;
                // The exception may come from any thread, or from the middle of a frame.
                MainThread::Post([self, text = std::string(text)] {
                    if (self) self->Report(text);
                });
            });
    }

    void OnDestroy() override { Log::RemoveListener(listener_); }

private:
    void Report(const std::string& text) {
        if (screen_) return;
        Start(ErrorCallDao::DoErrorCallPostAPI(ReportOf(text)));
        // Don't interrupt a chapter: the reader would lose their place.
        if (LacksSomething(text) && !StoryScenes::IsReading()) ReturnToTop();
    }

    void ReturnToTop() {
        screen_ = Object::FindFirst<UIRoot>();  // set first, because the message may throw, too
        const auto close = [this] {
            screen_ = nullptr;
            MasterDao::Reset();
            featureHooks->ResetHome();
            CommonSceneManager::Go(SceneName::TopScene);
        };
        CommonPopupManager::ShowSmallPopupMessage(Message::DataFileError, close);
    }

    int listener_ = 0;
    Ref<UIRoot> screen_;  // the screen that the reader is told to leave; further exceptions there are ignored
};

const auto type = ComponentType<ExceptionCatchController>("ExceptionCatchController");

}  // namespace
