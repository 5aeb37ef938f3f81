/*
 * Saves pictures into an album below a temporary folder and reads the files back to see what was
 * written.
 */
#include "platform/device/picture_folder.h"

#include "platform/files/files.h"
#include "tests/support/files.h"
#include "tests/support/run.h"

namespace {

class PictureFolderTest : public Run {
protected:
    // Redirects the system's folder for pictures, so that the tests don't write into the user's
    // own.
    PictureFolderTest() { setenv("XDG_PICTURES_DIR", folder_.Path().c_str(), 1); }

    static bool Save(std::string_view name, std::string_view bytes) {
        return PictureFolder().Save("Album", name, bytes);
    }
    std::string Saved(const char* name) const {
        return Files::Read(folder_.Path() / "Album" / name).value_or("nothing");
    }

    TemporaryFolder folder_;
};

TEST_F(PictureFolderTest, SavingAPictureNeverReplacesAnotherPicture) {
    ASSERT_TRUE(Save("still.png", "one"));
    ASSERT_TRUE(Save("still.png", "two"));
    // This equals still.png and the next one equals still-2.png, so neither makes a file.
    ASSERT_TRUE(Save("still.png", "one"));
    ASSERT_TRUE(Save("still.png", "two"));
    EXPECT_EQ(Saved("still.png"), "one");
    EXPECT_EQ(Saved("still-2.png"), "two");
    EXPECT_EQ(Saved("still-3.png"), "nothing") << "the same picture isn't saved twice";
}

TEST_F(PictureFolderTest, RejectsPathsAndEmptyNames) {
    for (const char* name : {"", ".", "..", "../still.png", "/still.png", "deeper/still.png"})
        EXPECT_FALSE(Save(name, "one")) << name;
}

TEST_F(PictureFolderTest, ReportsAFailedWrite) {
    // Write returns false on success. A file now has the album's name, so the folder can't be
    // made.
    ASSERT_FALSE(Files::Write(folder_.Path() / "Album", "a file where the folder should be"));
    EXPECT_FALSE(Save("still.png", "one"));
}

}  // namespace
