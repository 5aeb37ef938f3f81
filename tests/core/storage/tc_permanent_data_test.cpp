/*
 * Checks the encrypted texts and lists that are kept in the preferences file. Keys given as text
 * are stored with the prefix TCPD, while those of the KEY enum keep their plain name, so the two
 * kinds can't collide. The tests write through one layer and look at the result through another:
 * the file's bytes, the raw preferences or the warnings. BeginNewRun separates writing from
 * reading where values have to outlast a run.
 */
#include "core/storage/tc_permanent_data.h"

#include <gmock/gmock.h>

#include "core/storage/prefs_custom_data.h"
#include "core/storage/tc_permanent_data_core.h"
#include "platform/files/files.h"
#include "platform/files/preferences.h"
#include "tests/support/data_run.h"

namespace {

using namespace Tacet::TcPermanentData;
namespace Core = Tacet::Core::TcPermanentDataCore;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

class PermanentDataTest : public DataRun {
protected:
    std::string File() const { return Files::Read(Folder() / "preferences").value_or(""); }
};

TEST_F(PermanentDataTest, KeepsTextsEncryptedOnDisk) {
    SetData("VOTE_ID", "夏の投票");
    Core::SetData(KEY::UID, "reader-1");
    EXPECT_THAT(File(), Not(HasSubstr("reader-1")));
    BeginNewRun();
    EXPECT_EQ(GetData("VOTE_ID"), "夏の投票");
    EXPECT_EQ(GetData(KEY::UID), "reader-1");
    // The text "UID" and KEY::UID are different entries, so this one is still unset.
    EXPECT_EQ(GetData("UID"), "");
    EXPECT_EQ(GetData(KEY::POLICY_VERSION), "");
}

TEST_F(PermanentDataTest, WritesOnlyChangedValues) {
    // An empty text for a missing key creates no entry, but below it replaces an existing value
    // and leaves the key in place.
    SetData("VOTE_ID", "");
    EXPECT_FALSE(HasKey("VOTE_ID"));
    SetData("VOTE_ID", "1");
    const std::string before = File();
    SetData("VOTE_ID", "1");
    EXPECT_EQ(File(), before);
    SetData("VOTE_ID", "");
    EXPECT_TRUE(HasKey("VOTE_ID"));
    EXPECT_FALSE(HasKeyAndNullOrEmptyCheck("VOTE_ID"));
}

TEST_F(PermanentDataTest, DeletesOnlyItsOwnKeys) {
    Preferences::Set("SOUND_VOLUME_BGM", 0.5f);
    Core::SetData(KEY::AES_KEY, "key");
    SetData("VOTE_ID", "1");
    SetData("TITLE_SEARCH_WORD", "夏");
    // Deleting and setting the key again must leave it listed once, not twice.
    Delete("VOTE_ID");
    SetData("VOTE_ID", "1");
    EXPECT_THAT(Core::ContentKeys(), ElementsAre("TCPDTITLE_SEARCH_WORD", "TCPDVOTE_ID"));
    DeleteAll();
    BeginNewRun();
    for (const char* key : {"AES_KEY", "TCPDVOTE_ID", "TCPDTITLE_SEARCH_WORD", "TCPDCMK"})
        EXPECT_FALSE(Preferences::Has(key)) << key;
    EXPECT_EQ(Preferences::GetFloat("SOUND_VOLUME_BGM"), 0.5f);
}

TEST_F(PermanentDataTest, IgnoresUnreadableValues) {
    // Written past the encryption, so reading it gives an empty text and a warning. Replacing it
    // warns once more and then works.
    Preferences::Set("UID", "not encrypted");
    EXPECT_EQ(GetData(KEY::UID), "");
    EXPECT_THAT(TakeWarnings(), ElementsAre(HasSubstr("UID")));
    Core::SetData(KEY::UID, "new");
    EXPECT_THAT(TakeWarnings(), ElementsAre(HasSubstr("UID")));
    EXPECT_EQ(GetData(KEY::UID), "new");
}

TEST_F(PermanentDataTest, StoresLists) {
    SetDataArray("NEXT_FREE_STORY_DATA", {"1", "", "3"});
    EXPECT_THAT(GetDataArray("NEXT_FREE_STORY_DATA"), ElementsAre("1", "", "3"));
    EXPECT_THAT(GetDataArray("VOTE_ID"), IsEmpty());
}

TEST_F(PermanentDataTest, AFullListDropsItsOldestId) {
    constexpr char key[] = "RECCOMEND_DATA";
    // The limit is 3. Setting 2 again moves it to the end, giving 1, 3, 2; adding 4 then drops 1,
    // the oldest.
    for (const int id : {1, 2, 3, 2}) PrefsCustomData::Set(key, id, 3);
    EXPECT_THAT(PrefsCustomData::Get(key), ElementsAre(1, 3, 2));
    PrefsCustomData::Set(key, 4, 3);
    EXPECT_THAT(PrefsCustomData::Get(key), ElementsAre(3, 2, 4));
    PrefsCustomData::Remove(key, 2);
    EXPECT_FALSE(PrefsCustomData::IsCheckData(key, 2));
    EXPECT_TRUE(PrefsCustomData::IsCheckData(key, 4));

    // Ids are stored as one text with commas. Reading stops at the first part that isn't a number,
    // keeps the 7 before it and removes the entry.
    SetData(key, "7,x,8");
    EXPECT_THAT(PrefsCustomData::Get(key), ElementsAre(7));
    EXPECT_FALSE(HasKey(key));
}

}  // namespace
