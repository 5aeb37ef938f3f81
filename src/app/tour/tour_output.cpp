/*
 * Writes a run's pictures and transcript into one folder. The constructor first removes numbered
 * pictures of earlier runs and empties the transcript, so results of two runs don't mix.
 */
#include "app/tour/tour_output.h"

#include <regex>

#include "platform/log.h"
#include "platform/scene/scenes.h"
#include "platform/window.h"
#include "shell/names/scene_name.h"

namespace {

constexpr char kTranscript[] = "transcript.txt";

bool IsPicture(const std::filesystem::path& file) {
    // Three digits or more, because {:03} pads but doesn't cut: picture 1000 has four. The rest
    // must be a scene's name, which keeps other numbered files from being deleted.
    static const std::regex kName(R"(\d{3,}-(\w+)\.png)");
    const std::string name = file.filename();
    std::smatch parts;
    return std::regex_match(name, parts, kName) && EnumValue<SceneName>(parts[1].str());
}

void RemovePictures(const std::filesystem::path& folder) {
    // Collected first, because it is unspecified whether a directory iterator notices files
    // removed during the loop.
    std::vector<std::filesystem::path> old;
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        if (IsPicture(file)) old.push_back(file);
    }
    for (const auto& file : old) std::filesystem::remove(file);
}

}  // namespace

TourOutput::TourOutput(std::filesystem::path folder, Pictures pictures)
    : folder_(std::move(folder)), savedPictures_(pictures) {
    // Must come first: listing a folder that doesn't exist throws.
    std::filesystem::create_directories(folder_);
    RemovePictures(folder_);
    transcript_.open(folder_ / kTranscript);
    if (!transcript_) throw std::runtime_error((folder_ / kTranscript).string() + " can't be written");
}

std::filesystem::path TourOutput::ClearDataFolder(const std::filesystem::path& folder) {
    // Only tours use a folder with this name, so it can be deleted.
    const std::filesystem::path data = folder / "tour-data";
    std::filesystem::remove_all(data);
    return data;
}

void TourOutput::SavePicture() {
    if (savedPictures_ == Pictures::Numbered)
        SavePicture(fmt::format("{:03}-{}", ++pictureCount_, Scenes::Active()));
}

void TourOutput::SavePicture(const std::string& name) {
    if (!Window::TakeScreenshot().SavePng(folder_ / (name + ".png")))
        Log::Warning("{}.png can't be written", name);
}

// std::endl flushes each line, so the transcript is complete up to a crash.
void TourOutput::AddLine(const std::string& text) { transcript_ << text << std::endl; }
