/*
 * Checks the object tree that HierarchyBuilder creates and the messages it exchanges with the main
 * controller. The BuiltStage tests look at the finished stage of StageRun, while the
 * HierarchyBuilderTest tests start from an empty screen and add the builder themselves. There the
 * order matters: the controller is registered first, because the builder reports to it as soon as
 * it is added.
 */
#include "story/engine/stage/hierarchy_builder.h"

#include "story/engine/loop/story_handler.h"
#include "story/engine/site/permanent_memory.h"
#include "tests/story/engine/stage/stage_run.h"

namespace ScriptEngine {
namespace {

class BuiltStage : public StageRun {};

TEST_F(BuiltStage, HasItsCamerasAndPanelsInOrder) {
    std::vector<float> depths;
    for (const Camera* camera : Camera::AllActive()) depths.push_back(camera->Depth());
    // The comparison covers number and order: seven active cameras, from the lowest depth to the
    // highest.
    EXPECT_EQ(depths, (std::vector<float>{0, 10, 11, 20, 30, 31, 40}));
    const std::pair<const char*, int> panels[]{{"back-images", 200},          {"back-movies", 500},
                                               {"backeffect-particles", 600}, {"main-images", 700},
                                               {"front-images", 1000},        {"overlay-effects", 1500},
                                               {"overlay-loading", 1700}};
    for (const auto& [name, depth] : panels) {
        ASSERT_TRUE(Object::Find(name)) << name;
        EXPECT_EQ(Object::Find(name)->Get<Panel>()->Depth(), depth) << name;
    }
}

TEST_F(BuiltStage, OnlyItsTopLayerReceivesTouches) {
    Show({{FarType::BACKGROUND, MakeImage("bookshop")}});
    // Gives the background a touch area of its own, which would receive the touches if nothing lay
    // above it.
    Object::Find("background")->Add<TouchArea>();
    Tick();
    // Two points close to opposite corners and the centre, to show that the top layer covers the
    // whole stage.
    for (const Vec2 place : {Vec2(2, 2), Vec2(400, 225), Vec2(797, 447)}) {
        ASSERT_TRUE(Touches::FindArea(place));
        EXPECT_EQ(Touches::FindArea(place)->Host().Name(), "overlay-anywhere");
    }
}

TEST_F(BuiltStage, ASecondBuilderDoesNotBuildAnotherStage) {
    Object::Create("again")->Add<HierarchyBuilder>();
    Tick(2);
    EXPECT_EQ(TakeWarnings(), std::vector<std::string>{"StoryHandler is loaded ALREADY."});
    // Still the seven cameras of the first stage.
    EXPECT_EQ(Camera::AllActive().size(), 7);
}

// Writes down the calls in their order. A start with a configuration would add a question mark, so
// the word start also proves that none was passed.
class App : public Component, public Site::IController {
public:
    void OnEngineAwake() override { told += "awake "; }
    void OnEngineStart(const std::shared_ptr<Config>& config) override { told += config ? "?" : "start"; }
    std::string told;
};

class HierarchyBuilderTest : public Screen {};

TEST_F(HierarchyBuilderTest, NotifiesTheReaderScreenBeforeAndAfterBuildingTheStage) {
    auto* app = Object::Create("app")->Add<App>();
    HierarchyBuilder::SetMainController(app);
    auto* builder = Object::Create("builder")->Add<HierarchyBuilder>();
    EXPECT_EQ(app->told, "awake ");
    // Setting the scenario after adding the builder is early enough, because the stage is started
    // in a later tick.
    builder->FisrtScenarioId = "301011";
    Tick(3);
    EXPECT_EQ(app->told, "awake start");
    EXPECT_EQ(PermanentMemory::GetHash(PermanentMemory::STORY),
              (boost::json::object{{"scenario_id", "301011"}}));
    // The first controller still exists, so a second one causes a warning.
    HierarchyBuilder::SetMainController(Object::Create("other")->Add<App>());
    EXPECT_EQ(TakeWarnings(), std::vector<std::string>{"Main controller is ALREADY assigned !"});
}

TEST_F(HierarchyBuilderTest, IgnoresADestroyedReaderScreen) {
    auto* app = Object::Create("app")->Add<App>();
    HierarchyBuilder::SetMainController(app);
    // The builder must notice that the registered controller is gone, rather than call it.
    app->Host().DestroyNow();
    Object::Create("builder")->Add<HierarchyBuilder>();
    EXPECT_EQ(TakeWarnings(), std::vector<std::string>{"Main controller is NOT assigned !"});
    Tick(2);
    // Logs no warning, because the first screen no longer exists.
    HierarchyBuilder::SetMainController(Object::Create("next")->Add<App>());
}

}  // namespace
}  // namespace ScriptEngine
