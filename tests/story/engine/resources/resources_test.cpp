/*
 * Tests how story files are stored, found, decrypted and loaded. The fixture points DownloadClient
 * at a folder of the test run, and the tests put packages there with ImportStory or Save. Load
 * then starts a coroutine on a component and waits until it has written its outcome as text. The
 * last test asks a ResourceManager for files that several sources could have.
 */
#include "core/settings.h"
#include "platform/files/files.h"
#include "story/engine/resources/download_client.h"
#include "story/engine/resources/resource_manager.h"
#include "story/engine/resources/story_resource.h"
#include "story/engine/resources/texture_manager.h"
#include "story/engine/site/log.h"
#include "tests/story/engine/player/reading.h"
#include "tests/support/data_run.h"

namespace ScriptEngine {
namespace {

class StoryFilesTest : public DataRun {
protected:
    // The root is static state, so it is set again for each test. File names given to
    // DownloadClient below are relative to it.
    StoryFilesTest() { DownloadClient::SetRootDir(Folder() / "Story/1"); }

    // Loads a script's package. Returns "none", its title or the error.
    std::string Load(const std::string& id) {
        auto* reader = Object::Create("Reader")->Add<Component>();
        std::string outcome;
        reader->Start(Loading(id, outcome));
        // A filled string is the sign that the coroutine has ended. A story with an empty title
        // would look unfinished, so the packages here need a title.
        EXPECT_TRUE(WaitUntil([&outcome] { return !outcome.empty(); }));
        return outcome;
    }

    std::string PackageOf(const std::string& title) {
        StoryBody story;
        story.Title = title;
        return *Loader().PackQs4j(story);
    }

private:
    // The id is taken by value so that the coroutine's frame owns it across the wait. The outcome
    // is a reference to a local variable of Load, which waits for it.
    static Task<> Loading(std::string id, std::string& outcome) {
        const auto story = co_await StoryResource::LoadCurrentStory(id, Config::Language::NONE);
        // The result has two layers: the outer one is empty if there is no story, and the inner
        // one holds either the story or the error.
        outcome = !story ? "none" : *story ? (**story)->Title.value_or("") : story->error().ToString();
    }
};

TEST_F(StoryFilesTest, LoadsStoriesFromTheirFolder) {
    EXPECT_EQ(Load("12"), "none");
    EXPECT_TRUE(StoryResource::ImportStory("12", PackageOf("Tea")));
    EXPECT_FALSE(StoryResource::ImportStory("13", "PNG"));
    // Unlike ImportStory, which refuses "PNG", Save stores these bytes unchecked. They consist of
    // a four-byte signature and nothing else, so loading fails at byte 4, just behind it.
    EXPECT_TRUE(DownloadClient::Save("14.bytes", "QS4J"));
    EXPECT_TRUE(DownloadClient::Save("door.mp3", ""));
    EXPECT_EQ(Load("12"), "Tea");
    EXPECT_EQ(Load("13"), "none");
    EXPECT_EQ(Load("14"), "The package contains no script @ byte 4");
    StoryResource::DeleteCaches();
    EXPECT_EQ(Load("12"), "none");
    // Clearing the caches removes the packages, but not other files in the same folder.
    EXPECT_TRUE(DownloadClient::Exists("door.mp3"));
}

TEST_F(StoryFilesTest, DecryptsStoriesWithTheKeyFromTheSettings) {
    StoryBody story;
    story.Title = "Tea";
    EXPECT_TRUE(DownloadClient::Save("12.bytes", *Loader({.cipherSeed = "seed"}).PackQs4c(story)));
    EXPECT_EQ(Load("12"), "No seed is set for encrypted packages");
    // Write and Settings::Load return an error if there is one, so a false or empty result means
    // success.
    EXPECT_FALSE(Files::Write(Folder() / "settings.json", R"({"PackageSeed":"seed"})"));
    EXPECT_EQ(Settings::Load(Folder() / "settings.json"), std::nullopt);
    EXPECT_EQ(Load("12"), "Tea");
}

TEST_F(StoryFilesTest, RejectsPathsOutsideTheStorysFolder) {
    // This file really exists next to the root folder. If "../secret" got through, it would be
    // read, overwritten or deleted, and the check of its content below would notice the last two.
    EXPECT_FALSE(Files::Write(Folder() / "Story/secret", "x"));
    for (const std::string name : {"../secret", "", "/etc/passwd"}) {
        EXPECT_FALSE(DownloadClient::LoadBytes(name)) << name;
        EXPECT_FALSE(DownloadClient::Save(name, "y")) << name;
        DownloadClient::Delete(name);
        EXPECT_FALSE(ResourceManager::StandardDirectory(Folder() / "Story/1").LoadBytes(name)) << name;
    }
    EXPECT_EQ(Files::Read(Folder() / "Story/secret"), "x");
    // An empty root finds nothing, rather than standing for the working directory.
    EXPECT_FALSE(ResourceManager::StandardDirectory("").LoadBytes("CMakeLists.txt"));
}

TEST_F(StoryFilesTest, TakesAFileFromTheFirstSourceThatHasIt) {
    StoryBody story;
    story.Resources.Set("a.txt", {"a.txt", "story"});
    ResourceManager manager;
    // The order of these calls is the order of the search. "a.txt" is in the story and in the
    // folder, and the story wins because it was added first.
    manager.AddResource(std::make_unique<ResourceManager::ResourceDirectory>())
        .AddResource(std::make_unique<ResourceManager::ScriptResources>(std::make_shared<StoryBody>(story)))
        .AddResource(std::make_unique<ResourceManager::StandardDirectory>(DownloadClient::RootDir()));
    DownloadClient::Save("a.txt", "folder");
    DownloadClient::Save("b.txt", "folder");
    EXPECT_EQ(manager.LoadBytes("a.txt"), "story");
    EXPECT_EQ(manager.LoadBytes("b.txt"), "folder");
    EXPECT_EQ(manager.LoadBytes("c.txt"), std::nullopt);
    // Neither the story nor the folder is given this sound here, which leaves ResourceDirectory
    // among the three sources.
    EXPECT_TRUE(manager.LoadAudio("se_03_select.mp3"));
    EXPECT_FALSE(manager.LoadAudio("nothing.mp3"));
}

}  // namespace
}  // namespace ScriptEngine
