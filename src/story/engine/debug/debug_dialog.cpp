/*
 * A panel for developers that starts a story by its ids, shows memory use and the log, and plays
 * story packages as they arrive. Loading and speed changes go through the StoryHandler singleton
 * and are skipped when there is none. Text for the log panel takes two steps: it is written to
 * Log, then Dump() or OnPressError() fetches it and prints it.
 */
#include "story/engine/debug/debug_dialog.h"

#include "platform/device/memory.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/controls/input_field.h"
#include "story/engine/loop/story_handler.h"
#include "story/engine/resources/download_client.h"
#include "story/engine/resources/story_resource.h"
#include "story/engine/site/log.h"

namespace ScriptEngine {
namespace {

// Sends the ids as JSON text, for example {"gstory_type_id":"1","scenario_id":"110000011"}. The
// handler isn't checked here, so callers must make sure that it exists.
void Play(std::string_view story, std::string_view scenario) {
    const Config::Dictionary request{{"gstory_type_id", story}, {"scenario_id", scenario}};
    StoryHandler::Singleton()->Load(boost::json::serialize(request));
}

std::shared_ptr<Config> RunningConfig() {
    const auto* handler = StoryHandler::Singleton();
    return handler ? handler->GetConfig() : nullptr;
}

// Formats an amount of memory: "12/20MB (60.0%)".
std::string Share(std::int64_t part, std::int64_t whole) {
    // Both amounts are cut to whole megabytes before the share is computed, so the percentage fits
    // the numbers shown. A total below one megabyte gives 0% instead of a division by zero.
    const std::int64_t used = part / Memory::kMegabyte, all = whole / Memory::kMegabyte;
    const double share = all > 0 ? 100.0 * static_cast<double>(used) / static_cast<double>(all) : 0;
    return fmt::format("{}/{}MB ({:.1f}%)", used, all, share);
}

}  // namespace

bool DebugDialog::IsDebug(const Config& config) {
    return std::ranges::any_of(DEBUG_HOSTS.Get(), [&](const std::string& host) {
        // An empty host must be skipped: find() finds an empty text in every address, so each
        // configuration would count as debug.
        return !host.empty() && config.ApiUrl.find(host) != std::string::npos;
    });
}

void DebugDialog::ShowLog() {
    auto* root = Object::FindFirst<UIRoot>();
    if (!Singleton() && root) Layout::Load("Reader/Debug")->Instantiate(&root->Host());
    // Ask for the singleton again, since the dialog may have been created just now. Without a
    // UIRoot there is still none, and nothing happens.
    if (DebugDialog* dialog = Singleton()) dialog->Dump();
}

void DebugDialog::OnStart() {
    const auto config = RunningConfig();
    const auto show = [this](const char* name, const std::string& text, const char* otherwise) {
        Host().Child(name)->Get<InputField>()->SetText(text.empty() ? otherwise : text);
    };
    // The defaults fill the fields if no story is running or its ids are empty, so that Load has
    // something to start with.
    show("Panel/Story", config ? config->GstoryTypeId : "", "1");
    show("Panel/Scenario", config ? config->ScenarioId : "", "110000011");
}

void DebugDialog::ShowMemory() const {
    const Memory memory = Memory::Now();
    // The first line compares used memory with the heap, the second resident memory with the whole
    // device.
    const std::string text = Share(memory.used, memory.heap) + "\n" + Share(memory.resident, memory.device);
    Host().Child("Panel/Memory")->Get<Label>()->SetText(text);
}

void DebugDialog::OnUpdate() {
    Host()
        .Child("Panel/Listen/Label")
        ->Get<Label>()
        ->SetText(packager_.IsListening() ? "listening" : "listen");
    const auto package = packager_.Get();
    if (!package || package->Type != PackageManager::PackageType::FILE || !StoryHandler::Singleton()) return;
    // The package's name serves as the scenario id, with "0" as the story type. If the import
    // fails, the current story goes on.
    if (StoryResource::ImportStory(package->Name, package->Bytes)) Play("0", package->Name);
}

void DebugDialog::Dump() {
    ShowMemory();
    // When there is nothing new, the panel keeps its previous text.
    if (const std::string text = Log::TakeInfos(); !text.empty()) Print(text);
}

void DebugDialog::Print(const std::string& text) { Host().Child("Panel/Log")->Get<Label>()->SetText(text); }

std::string DebugDialog::FieldText(std::string_view name) const {
    return Host().Child(name)->Get<InputField>()->Text();
}

void DebugDialog::OnPressLoad() {
    if (StoryHandler::Singleton()) Play(FieldText("Panel/Story"), FieldText("Panel/Scenario"));
}

// Dump() has to come last, so that the lines written here appear at once. Without a running story,
// just the downloaded files are listed.
void DebugDialog::OnPressInfo() {
    if (const auto config = RunningConfig()) Log::WriteInfo(config->ToString());
    for (const auto& file : DownloadClient::ListupFiles("bytes")) Log::WriteInfo(file.filename().string());
    Dump();
}

void DebugDialog::OnPressError() {
    // Written before Errors() is read, so that the configuration's error can be part of the
    // printed text.
    if (const auto config = RunningConfig(); config && !config->Error.empty()) Log::WriteError(config->Error);
    Print(Log::Errors());
}

void DebugDialog::SetSpeed(TextSpeed speed) {
    if (auto* handler = StoryHandler::Singleton())
        handler->OnReceiveTextProgress(std::make_shared<TextProgress>(TextProgress{speed}));
}

// Registers the dialog and its button methods by name during static initialisation. The compiler
// doesn't compare these texts with the methods, so a renamed method keeps its old text until it is
// changed here too.
static const auto type = ComponentType<DebugDialog>("ScriptEngine.DebugDialog")
                             .Method("OnPressLoad", &DebugDialog::OnPressLoad)
                             .Method("OnPressInfo", &DebugDialog::OnPressInfo)
                             .Method("OnPressError", &DebugDialog::OnPressError)
                             .Method("OnPressListen", &DebugDialog::OnPressListen)
                             .Method("OnPressBack", &DebugDialog::OnPressBack)
                             .Method("OnPressSkip", &DebugDialog::OnPressSkip);

}  // namespace ScriptEngine
