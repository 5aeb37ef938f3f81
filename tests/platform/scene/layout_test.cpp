/*
 * Checks how layout files become scenes, objects and component fields, and what a change of scene
 * does to the old objects. A test component is registered by name, so the files in the test assets
 * can create it and set its fields. Its callbacks append to one shared list of notes, which the
 * fixture empties before each test. Scenes::Load is followed by Tick before a test looks at the
 * result.
 */
#include "platform/scene/layout.h"

#include "platform/draw/picture.h"
#include "platform/files/assets.h"
#include "platform/files/files.h"
#include "platform/scene/component_types.h"
#include "platform/scene/scenes.h"
#include "tests/support/files.h"
#include "tests/support/run.h"

namespace {

std::vector<std::string> notes;

class Probe : public Component {
public:
    int number = 0;
    std::string text;
    Color color;
    Ref<Object> target;
    Ref<Probe> other;
    Event<> tap;
    int tapped = 0;

    void OnTap(int argument) { tapped = argument; }

protected:
    void OnCreate() override { notes.push_back(Host().Name() + " created"); }
    void OnDestroy() override { notes.push_back(Host().Name() + " destroyed"); }
};

// The strings are the names by which layout files refer to the type, its fields and its method. As
// a constant at namespace scope, it is registered before the tests run.
const auto type = ComponentType<Probe>("Probe")
                      .Field("number", &Probe::number)
                      .Field("text", &Probe::text)
                      .Field("color", &Probe::color)
                      .Field("target", &Probe::target)
                      .Field("other", &Probe::other)
                      .Field("tap", &Probe::tap)
                      .Method("OnTap", &Probe::OnTap);

class LayoutTest : public Run {
protected:
    static void SetUpTestSuite() { Assets::AddFolder(SourceFolder() / "tests/platform/assets"); }
    LayoutTest() { notes.clear(); }
};

TEST_F(LayoutTest, BuildsAScene) {
    Scenes::Load("First");
    Tick();
    EXPECT_EQ(Scenes::Active(), "First");
    EXPECT_EQ(notes, std::vector<std::string>({"Screen created"}));  // OnCreate skips hidden objects
    auto* screen = Object::Find("Root/Screen")->Get<Probe>();
    EXPECT_EQ(screen->number, 3);
    EXPECT_EQ(screen->text, "{0} friends");
    EXPECT_EQ(screen->color, Color::Parse("0e1438")->WithAlpha(0.6f));
    EXPECT_EQ(screen->target->Name(), "Row");
    // The test adds no handler itself: the one that calls OnTap with 5 comes from the loaded
    // files.
    screen->tap.Fire();
    EXPECT_EQ(screen->tapped, 5);

    const auto* row = Object::Find("Row")->Get<Probe>();
    EXPECT_EQ(row->text, "hello");
    EXPECT_EQ(row->number, 4);
    EXPECT_EQ(row->Host().Position(), Vec3(5, 6, 0));
    EXPECT_EQ(row->Host().Child("Inner")->Get<Probe>()->text, "hello");
    // A path given to Find starts at a root object, so this finds nothing, though Child reaches
    // Inner from Plain.
    EXPECT_EQ(Object::Find("Plain/Inner"), nullptr);
    EXPECT_EQ(Object::Find("Plain")->Child("Inner")->Get<Probe>()->text, "deep");

    // A template's content isn't an object of the scene until Make builds one.
    EXPECT_EQ(Object::Find("Cell"), nullptr);
    const Object* cell = Object::Find("Cells")->Get<Template>()->Make();
    EXPECT_EQ(cell->Parent()->Name(), "Root");
    EXPECT_EQ(cell->Get<Probe>()->number, 9);
}

TEST_F(LayoutTest, DestroysTheOldSceneBeforeCreatingTheNewOne) {
    Scenes::Load("Second");
    Tick();
    const Ref<Object> resident = Object::Create("Resident");
    resident->SurviveScenes();
    Scenes::Load("First");
    Tick();
    EXPECT_EQ(notes, std::vector<std::string>({"Second created", "Second destroyed", "Screen created"}));
    EXPECT_TRUE(resident);
}

TEST_F(LayoutTest, ReportsUnknownLayoutsAndTypes) {
    EXPECT_EQ(Layout::Load("Prefabs/Parts/Nowhere"), nullptr);
    Object* made = Layout::Load("Prefabs/Parts/Broken")->Instantiate();
    EXPECT_EQ(made->Name(), "Broken(Clone)");
    // TakeWarnings also empties the list, so these three come from both loads above, and the later
    // one from the scene alone.
    EXPECT_EQ(TakeWarnings().size(), 3u);
    Scenes::Load("Nowhere");
    Tick();
    EXPECT_EQ(TakeWarnings().size(), 1u);
}

TEST_F(LayoutTest, RetriesFilesThatCouldNotBeRead) {
    const TemporaryFolder assets;
    Assets::AddFolder(assets.Path());
    const auto write = [&assets](std::string_view layout, std::string_view picture) {
        ASSERT_FALSE(Files::Write(assets.Path() / "prefabs/Moment.xml", layout));
        ASSERT_FALSE(Files::Write(assets.Path() / "pictures/moment.svg", picture));
    };
    // Both rounds and the valid files below use the same names, so a remembered failure would make
    // the last two checks fail.
    for (const char* layout : {"", R"(<Include layout="Nowhere"/>)"}) {
        write(layout, "");
        EXPECT_FALSE(Layout::Load("Prefabs/Moment")) << layout;
        EXPECT_FALSE(Picture::Find("moment"));
        EXPECT_FALSE(TakeWarnings().empty());
    }
    write("<Object/>", R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1 1"/>)");
    EXPECT_TRUE(Layout::Load("Prefabs/Moment"));
    EXPECT_TRUE(Picture::Find("moment"));
}

}  // namespace
