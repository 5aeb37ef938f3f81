#include "app/options.h"
#include "core/settings.h"
#include "platform/files/data_folder.h"
#include "platform/log.h"
#include "platform/scene/frames.h"
#include "platform/scene/scenes.h"
#include "platform/window.h"

namespace {

constexpr PixelSize kPictureSize{960, 1708};

int Refuse(std::string_view complaint) {
    fmt::print(stderr, "{}\n", complaint);
    return 2;
}

}  // namespace

int main(int count, char** arguments) {
    Options options;
    if (const auto complaint = options.Read({arguments + 1, arguments + count}))
        return Refuse(*complaint + "; --help shows those that there are");
    if (options.help) {
        fmt::print("{}", Options::Help());
        return 0;
    }
    if (options.settings) {
        if (const auto complaint = Settings::Load(*options.settings)) return Refuse(*complaint);
    }
    DataFolder::Set(options.data);
    if (!Window::Open("Pirou")) {
        const std::filesystem::path picture = options.data / "screen.png";
        Log::Info("There is no display: what it would show is in {}", picture.string());
        Window::OpenInMemory(kPictureSize);
        Window::SaveChanges(picture);
    }
    Scenes::Load("TopScene");
    Window::Run();
    Frames::EndRun();
    Window::Close();
    return 0;
}
