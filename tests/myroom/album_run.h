// A reader who has read two chapters with 蓮 and one chapter of another title. Pictures are saved in the
// test's folder.
#pragma once

#include "platform/files/files.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "sample/server/stories/reading.h"
#include "shell/popups/common_popup_manager.h"
#include "tests/support/story_run.h"

class AlbumRun : public StoryRun {
protected:
    static constexpr int kMonday = 1, kUmbrella = 5;  // ids of two titles

    AlbumRun() {
        // Redirects saved pictures before a test can save one. The 1 replaces a value that the
        // environment already has.
        setenv("XDG_PICTURES_DIR", Pictures().c_str(), 1);
        Read({201011, 201012, 205011});
    }

    // Adds read marks to those that the reader already has, keyed by the scenario's id as text.
    // Call it before the album is loaded.
    void Read(std::initializer_list<int> scenarios) {
        using namespace Tacet::TcPermanentData;
        ChangeReader([&](Sample::User& user) {
            for (const int scenario : scenarios)
                Sample::StatePart(user, Sample::kRead)[std::to_string(scenario)] = 1;
        });
    }

    std::filesystem::path Pictures() const { return Folder() / "pictures"; }
    // Returns an empty list while the folder doesn't exist, because the error code keeps the
    // iterator from throwing. The names are sorted, as a directory has no fixed order.
    std::vector<std::string> SavedPictures() const {
        std::vector<std::string> names;
        std::error_code none;
        for (const auto& file : std::filesystem::directory_iterator(Pictures() / "brightmoor/Velmora", none))
            names.push_back(file.path().filename());
        std::ranges::sort(names);
        return names;
    }

    // A failed ASSERT here leaves only this method, and the test itself continues. The same is
    // true of Open.
    void Enter() {
        Go(SceneName::AlbumListScene);
        ASSERT_TRUE(Arrives(SceneName::AlbumListScene));
        ASSERT_TRUE(Sees("月曜の夜、書店で"));
        Wait(1);
    }
    static std::vector<std::string> Names(std::string_view grid) {
        std::vector<std::string> names;
        for (const Object* cell : Object::Find(grid)->Get<Grid>()->Cells()) names.push_back(cell->Name());
        return names;
    }
    // Waits for at least one picture, so it can't be used for an album that is empty or fails to
    // load.
    static void Open(const char* title) {
        TapText(title);
        ASSERT_TRUE(WaitUntil([] { return Object::Find("AlbumGrid") && !Names("AlbumGrid").empty(); }));
        Wait(1);
    }
    static void TapPicture(const char* id) { Tap(*Object::Find("AlbumGrid")->Child(id)); }
    static void CloseStory() { TapIn("StoryDetailPopup", "Sheet/CloseButton"); }
    // The texture can exist before its picture is loaded, so both are waited for.
    static bool HasStill() {
        return WaitUntil([] {
            const Object* still = Object::Find("ThumbnailTexture");
            return still && still->Get<Texture>()->GetPicture();
        });
    }
};
