/*
 * Sets up a stage of 800 by 450 units with pictures drawn from SVG assets. The pictures go into a
 * story body that is made on first use and shared by later tests in the same process. The
 * constructor hands it to the texture manager, builds the scene and then looks up the stage, to
 * which `Show` passes images afterwards.
 */
#include "tests/story/engine/stage/stage_run.h"

#include "platform/draw/svg.h"
#include "platform/files/assets.h"
#include "platform/files/files.h"
#include "story/engine/resources/texture_manager.h"
#include "story/engine/site/controller.h"
#include "story/engine/stage/hierarchy_builder.h"
#include "story/engine/views/loading_dialog.h"
#include "tests/support/files.h"

namespace ScriptEngine {
namespace {

// A main controller that does nothing on awake or start, so the tests decide what the stage shows.
class Reader : public Component, public Site::IController {
public:
    void OnEngineAwake() override {}
    void OnEngineStart(const std::shared_ptr<Config>&) override {}
};

std::string DrawPng(const std::string& name, PixelSize size) {
    const TemporaryFolder folder;
    const std::filesystem::path file = folder.Path() / "picture.png";
    // `SavePng` writes to a file, so the bytes are read back while `folder` still exists.
    Svg::Render(*Assets::Find(fmt::format("pictures/{}.svg", name)), size).SavePng(file);
    return *Files::Read(file);
}

std::shared_ptr<const StoryBody> MakeStory() {
    static const auto story = [] {  // drawn once for all tests
        const auto body = std::make_shared<StoryBody>();
        const std::map<std::string, PixelSize> pictures{
            {"bookshop", {800, 450}}, {"ren", {400, 500}}, {"ren-laugh", {400, 500}}, {"mio", {400, 500}}};
        for (const auto& [name, size] : pictures) {
            const std::string file = name + ".png";
            body->Resources.Set(file, Resource(file, DrawPng(name, size)));
        }
        return body;
    }();
    return story;
}

}  // namespace

StageRun::StageRun(PixelSize size) : Screen(size) {
    Site::DisplayConfig::Instance() = {.DisplayFit = DisplayFitCode::WIDTH, .BasicSize = {0, 0, 800, 450}};
    TextureManager::Build(MakeStory());
    Object* scene = Object::Create("ScriptEngine");
    HierarchyBuilder::SetMainController(scene->Add<Reader>());
    scene->Add<HierarchyBuilder>();
    Tick(2);
    // The stage is looked up only after two frames, once the builder has had time to run.
    stage_ = Object::FindFirst<Stage>();
    config_->DisplayFit = DisplayFitCode::WIDTH;
    config_->EnableBgm = Config::Tribool::TRUE;
    stage_->SetConfig(config_);
    NLoadingDialog::Singleton()->Hide();
}

void StageRun::Show(const std::map<FarType, std::shared_ptr<ArticleImage>>& images) const {
    // Layers that `images` doesn't name stay null.
    std::array<std::shared_ptr<ArticleImage>, CurrentUnits::LAYER_COUNT> layers;
    for (const auto& [layer, image] : images) layers[static_cast<std::size_t>(layer)] = image;
    stage_->AssignStoryArticleImages(layers);
}

}  // namespace ScriptEngine
