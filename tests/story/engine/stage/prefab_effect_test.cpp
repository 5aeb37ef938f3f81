/*
 * Runs a stage with test layouts and checks when the front layer builds, keeps and drops a
 * layout's object. The fixture adds its asset folder before a test asks for a layout. A test then
 * assigns one step of the story, lets a frame pass and looks at what hangs below the front layer.
 */
#include "platform/files/assets.h"
#include "tests/story/engine/stage/stage_run.h"
#include "tests/support/files.h"

namespace ScriptEngine {
namespace {

class PrefabEffectTest : public StageRun {
protected:
    PrefabEffectTest() { Assets::AddFolder(SourceFolder() / "tests/story/engine/assets"); }

    // Shows a step of the story with this layout on the front layer, or without a layout if `uri` is null.
    // Returns the layout's object, or null.
    Ref<Object> Show(const char* uri) const {
        std::array<std::shared_ptr<ArticlePrefab>, CurrentUnits::LAYER_COUNT> prefabs;
        if (uri) {
            auto& prefab = prefabs[static_cast<std::size_t>(FarType::FRONT)] = Make<ArticlePrefab>();
            prefab->Uri = uri;
        }
        GetStage().AssignStoryArticlePrefab(prefabs);
        Tick();
        return Shown();
    }
    static Ref<Object> Shown() {
        const auto& objects = Object::Find("front-prefabs")->Child("front")->Children();
        return objects.empty() ? nullptr : objects.front();
    }
};

TEST_F(PrefabEffectTest, ALayoutStaysOnScreenWhileTheStepsOfTheStoryUseIt) {
    const Ref<Object> petals = Show("effects/petals.prefab");
    ASSERT_TRUE(petals);
    EXPECT_EQ(petals->Layer(), "Front");
    // The short name finds the same layout as the full path, and its object is kept rather than
    // built again.
    EXPECT_EQ(Show("petals"), petals);
    const Ref<Object> snow = Show("snow");
    ASSERT_TRUE(snow);
    EXPECT_EQ(snow->Name(), "snow");
    // `petals` turns false because its object went away when the snow replaced it.
    EXPECT_FALSE(petals);
    EXPECT_FALSE(Show("unknown"));
    EXPECT_TRUE(Show("snow"));
    EXPECT_FALSE(Show(nullptr));
}

TEST_F(PrefabEffectTest, TheEffectsLayoutDisappearsWhenTheLoadingPictureIsShown) {
    ASSERT_TRUE(Show("petals"));
    GetStage().AssignLoadingImage();
    Tick();
    EXPECT_FALSE(Shown());
}

}  // namespace
}  // namespace ScriptEngine
