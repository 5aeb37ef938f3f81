/*
 * Drives the album through its screens: the list of titles, a title's pictures with their tabs and
 * filters, the view of a single picture, and voices and music. Most navigation runs through Enter,
 * Open and TapPicture in this order, while some tests call Album, StoryDetail or Gacha directly to
 * reach a popup without it. Replaced server answers must be set before the screen that requests
 * them opens. AlbumSounds also listens to the app's output, where Hears waits for a sound and
 * FallsSilent checks that it has ended.
 */
#include <gmock/gmock.h>

#include "core/storage/file_utility.h"
#include "interfaces/gacha.h"
#include "interfaces/myroom.h"
#include "interfaces/storydetail.h"
#include "platform/files/files.h"
#include "sample/server/http/wire.h"
#include "shared/story/album_item.h"
#include "shell/calls/server_sounds.h"
#include "state/user/my_room_dao.h"
#include "tests/myroom/album_run.h"
#include "tests/support/sound.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using AlbumTest = AlbumRun;

TEST_F(AlbumTest, SortsTitlesInTheChosenOrder) {
    Enter();
    EXPECT_THAT(Names("TitleGrid"), ElementsAre("5", "1", "6", "4"));
    // The first tap opens the menu through its current choice, the second picks the other order,
    // which is the exact reverse here.
    TapText("最新順");
    TapText("配信順");
    EXPECT_THAT(Names("TitleGrid"), ElementsAre("4", "6", "1", "5"));
}

TEST_F(AlbumTest, AnEmptyAlbumShowsAMessage) {
    // The album counts as empty both when the server lists no titles and when it lists only one
    // that can't be shown.
    for (const Json::Array& titles : {Json::Array{}, Json::Array{999}}) {
        server_->SetFault(CairnConfig::API_ALBUM_TITLE_LIST, 200, Sample::Wire::SuccessWithValue(titles));
        Go(SceneName::AlbumListScene);
        ASSERT_TRUE(Sees("アルバムは、まだ空です"));
        Wait(1);
        // Leaves the album, so that the next round enters it anew and requests the titles again.
        Go(SceneName::BookshelfScene);
        ASSERT_TRUE(Arrives(SceneName::BookshelfScene));
    }
}

TEST_F(AlbumTest, PicturesCanBeFilteredByCharacterAndOwnership) {
    Enter();
    Open("月曜の夜、書店で");
    Wait(1);
    EXPECT_THAT(Names("AlbumGrid"), ElementsAre("1", "2", "3", "4", "5", "6", "7"));
    Tap("PosseesionPullDown");
    TapText("所持済み");
    EXPECT_THAT(Names("AlbumGrid"), ElementsAre("1", "2", "3"));
    Tap("CharacterPullDown");
    TapText("三田村 千景");
    // Both filters apply together: pictures 1 to 3 are owned, but none shows this character.
    // Without the ownership filter, picture 7 remains.
    EXPECT_THAT(Names("AlbumGrid"), IsEmpty());
    EXPECT_TRUE(Sees("まだありません"));
    Tap("PosseesionPullDown");
    TapText("全て");
    EXPECT_THAT(Names("AlbumGrid"), ElementsAre("7"));
    TapText("番外編");
    // These are all the pictures that the tab shows without a filter, too.
    EXPECT_THAT(Names("AlbumGrid"), ElementsAre("8", "9", "14"));
}

TEST_F(AlbumTest, ClosingTheStoryOfALockedPictureReturnsToTheAlbum) {
    Enter();
    Open("月曜の夜、書店で");
    TapText("番外編");
    TapPicture("8");
    ASSERT_TRUE(Sees("雨の火曜日"));
    CloseStory();
    ASSERT_TRUE(WaitUntil([] { return Object::Find("AlbumGrid") && !Names("AlbumGrid").empty(); }));
    EXPECT_THAT(Names("AlbumGrid"), ElementsAre("8", "9", "14")) << "the album reopens on the same tab";

    Wait(1);
    TapPicture("8");
    ASSERT_TRUE(Sees("雨の火曜日"));
    Wait(2);
    // Counted after the album has settled. Starting the story also takes its popup away, which
    // must not be treated like the reader closing it, since that would request the album again.
    const auto calls = CountCalls(CairnConfig::API_ALBUM_LIST);
    TapText("初めから読む");
    ASSERT_TRUE(Arrives(SceneName::PlayScene));
    EXPECT_EQ(CountCalls(CairnConfig::API_ALBUM_LIST), calls)
        << "the album doesn't load again when a story starts";
}

TEST_F(AlbumTest, ClosingAStorysDetailsAfterReadingReopensTheAlbum) {
    // Sets by hand what reading a story from the album leaves behind: the flag and the id bring
    // back the details of story 104, and the title's id tells which album to open once they are
    // closed.
    SessionData::Set(SessionDataKey::STORY_DETAIL_POPUP_FLAG, 1);
    SessionData::Set(SessionDataKey::GSTORY_ID, 104);
    SessionData::Set(SessionDataKey::ALBUM_SELECT_TITLE_ID, kMonday);
    Go(SceneName::AlbumListScene);
    ASSERT_TRUE(Sees("雨の火曜日"));
    CloseStory();
    EXPECT_TRUE(WaitUntil([] { return Object::Find("AlbumGrid") && !Names("AlbumGrid").empty(); }));
}

TEST_F(AlbumTest, TheDetailsOfAStoryShowItsPictures) {
    StoryDetail::Show(101);
    ASSERT_TRUE(WaitUntil([] { return Object::Find("AlbumButtons") && !Names("AlbumButtons").empty(); }));
    Wait(2);
    auto* list = Object::Find("AlbumTab")->Nearest<ScrollView>();
    // The tab's y is negative below the top of the content, so its negation is the offset that
    // brings the tab to the top, where its buttons can be tapped.
    list->MoveTo(-Object::Find("AlbumTab")->Position().y);
    Wait(1);
    EXPECT_THAT(Names("AlbumButtons"), ElementsAre("01", "02", "03", "04", "05", "06"));
    Tap(*Object::Find("AlbumButtons")->Child("02"));
    ASSERT_TRUE(HasStill());
    EXPECT_TRUE(Sees("保存"));
}

TEST_F(AlbumTest, AFilmIsFollowedByTheDetailsOfItsStory) {
    // Has to be marked before the album is fetched, because the server's answer depends on what
    // has been read.
    Read({201051});
    Enter();
    Open("月曜の夜、書店で");
    TapText("番外編");
    TapPicture("9");
    ASSERT_TRUE(Arrives(SceneName::MovieScene));
    ASSERT_TRUE(Arrives(SceneName::AlbumListScene));
    ASSERT_TRUE(Sees("八時の鐘"));
    CloseStory();
    EXPECT_TRUE(WaitUntil([] { return Object::Find("AlbumGrid") && !Names("AlbumGrid").empty(); }));
}

// A complete entry of the album's list. Tests copy it and change a single field, such as
// album_type "2" for a film.
const Json::Object picture{{"m_album_id", 1},
                           {"m_gstory_id", 101},
                           {"release_flag", true},
                           {"album_type", "1"},
                           {"thumbnail_file_name", "a.png"},
                           {"download_file_name", "b.png"},
                           {"touch_voice_info", Json::Array()}};

TEST_F(AlbumTest, ACancelledFilmIsNotFollowedByTheDetailsOfItsStory) {
    Json::Object film = picture;
    film["album_type"] = "2";
    server_->SetFault(CairnConfig::API_ALBUM_LIST, 200,
                      Sample::Wire::Success({{"main_album_list", {{"11", Json::Array{film}}}}}));
    Enter();
    Open("月曜の夜、書店で");
    TapPicture("1");
    TapText("諦める");
    Wait(1);
    Go(SceneName::BookshelfScene);
    ASSERT_TRUE(Arrives(SceneName::BookshelfScene));
    // Gives a popup that is still pending time to appear. It would open late and over a different
    // scene.
    Wait(2);
    EXPECT_FALSE(Popup("StoryDetailPopup"));
}

TEST_F(AlbumTest, ASavedScrollPositionNeverLeadsPastTheEndOfTheList) {
    Enter();
    // A saved place can lie beyond the end of a shorter list, so it has to be limited to MaxOffset
    // when it is restored.
    SessionData::Set(SessionDataKey::ALBUM_SCROLL_VERTICAL_POSITION, 2000);
    Open("月曜の夜、書店で");
    const auto& list = *Object::Find("AlbumGrid")->Nearest<ScrollView>();
    EXPECT_LE(list.Offset(), list.MaxOffset());
    TapText("番外編");
    // The saved place belongs to the first tab and isn't carried over to another.
    EXPECT_EQ(list.Offset(), 0);
}

TEST_F(AlbumTest, InvalidEntriesAreSkipped) {
    Json::Object broken = picture;
    broken["thumbnail_file_name"] = nullptr;
    server_->SetFault(CairnConfig::API_ALBUM_LIST, 200,
                      Sample::Wire::Success({{"main_album_list", {{"11", Json::Array{broken, picture}}}}}));
    Enter();
    Open("月曜の夜、書店で");
    EXPECT_THAT(Names("AlbumGrid"), ElementsAre("1"));
    // The entry without a thumbnail costs one warning and its own cell, while the valid entry
    // after it still appears.
    EXPECT_EQ(TakeWarnings().size(), 1u);
    Tap("CharacterPullDown");
    TapText("三田村 千景");
    EXPECT_THAT(Names("AlbumGrid"), IsEmpty());
}

TEST_F(AlbumTest, IfPicturesFailToLoadTheAlbumDoesNotSayItIsEmpty) {
    server_->Refuse(CairnConfig::API_ALBUM_LIST, 500, "アルバムを開けません。");
    Enter();
    // Open isn't used here, since it would fail while waiting for pictures that never come.
    TapText("月曜の夜、書店で");
    ASSERT_TRUE(Sees("アルバムを開けません。"));
    CommonPopupManager::ClosePopup();
    Wait(1);
    // A failed request leaves it unknown whether there are pictures, so the message for an empty
    // album would be wrong.
    EXPECT_FALSE(Sees("まだありません", 0));
    const auto isChosen = [](const char* tab) {
        return Object::Find("ConditionPanel")->Child(tab)->Child("TabActive")->IsShown();
    };
    // The tabs have to work even though nothing was loaded: the first is active, and another can
    // be chosen.
    EXPECT_TRUE(isChosen("MainButton"));
    TapText("番外編");
    EXPECT_TRUE(isChosen("SpecialButton"));
}

TEST_F(AlbumTest, IfTitlesFailToLoadTheAlbumDoesNotSayItIsEmpty) {
    server_->Refuse(CairnConfig::API_ALBUM_TITLE_LIST, 500, "アルバムを開けません。");
    Go(SceneName::AlbumListScene);
    ASSERT_TRUE(Sees("アルバムを開けません。"));
    CommonPopupManager::ClosePopup();
    Wait(1);
    EXPECT_FALSE(Sees("アルバムは、まだ空です", 0));
}

TEST_F(AlbumTest, SavesTheCurrentPicture) {
    Enter();
    Open("月曜の夜、書店で");
    TapPicture("3");
    ASSERT_TRUE(HasStill());
    TapText("保存");
    ASSERT_TRUE(Sees("保存しました"));
    ASSERT_EQ(SavedPictures().size(), 1u);
    EXPECT_THAT(SavedPictures().front(), testing::EndsWith("_card-meet.png"));
    const auto bytes = Files::Read(Pictures() / "brightmoor/Velmora" / SavedPictures().front());
    // Decoding the file proves that a whole picture in full size was written, and not just a file
    // with the right name.
    EXPECT_EQ(Picture::Decode(*bytes)->Size(), Vec2(1600, 900));
    CommonPopupManager::ClosePopup();
    // Pictures 4 to 7 aren't owned, so picture 3 is the last one that the button stops at.
    Tap("NextButton");
    TapText("保存");
    ASSERT_TRUE(Sees("保存しました"));
    EXPECT_THAT(SavedPictures(), testing::Contains(testing::EndsWith("_card-change.png")))
        << "the next button leads from the last picture to the first";
}

TEST_F(AlbumTest, SavingCanBeRetriedAfterAFailure) {
    // The server has no such picture, so saving can't succeed.
    Album::ShowPicture(server_->Address() + "/contents/album/none.png", true);
    TapText("保存");
    TapText("諦める");
    ASSERT_TRUE(Sees("失敗しました"));
    CommonPopupManager::ClosePopup();
    TapText("保存");
    // The second attempt has to get as far as the first. If the failed one still counted as
    // running, this tap would do nothing.
    EXPECT_TRUE(Sees("諦める"));
    EXPECT_THAT(SavedPictures(), IsEmpty());
}

class AlbumSounds : public AlbumRun, public SoundRun {
protected:
    // TakeSamples hands over what has played since it was last called, so each check looks at new
    // sound only.
    bool Hears() {
        return WaitUntil([this] { return Peak(TakeSamples()) > 0.01f; });
    }
    // The first half second leaves time for a fade, and its samples are thrown away. Then a whole
    // second must stay below 0.001, a tenth of what Hears counts as sound.
    bool FallsSilent() {
        Wait(0.5f);
        TakeSamples();
        Wait(1);
        return Peak(TakeSamples()) < 1e-3f;
    }
};

TEST_F(AlbumSounds, AVoicePlaysUntilThePictureIsClosed) {
    Enter();
    Open("雨傘と約束");
    TapPicture("11");
    ASSERT_TRUE(HasStill());
    Wait(1);
    EXPECT_FALSE(Object::Find("SaveButton")->IsShown());
    Tap("TouchVoiceButton2");
    EXPECT_TRUE(Hears());
    EXPECT_TRUE(Sees("肩が、濡れています。"));
    // Moving on to another picture has to stop the voice just as closing does. The save button is
    // back because this picture can be saved.
    Tap("NextButton");
    EXPECT_TRUE(FallsSilent());
    EXPECT_TRUE(Object::Find("SaveButton")->IsShown());
}

TEST_F(AlbumSounds, ACaptionDisappearsAfterItsVoiceEvenIfTheNextVoiceIsMissing) {
    TouchVoiceInfoDto voice, missing;
    // The position is also the end of the button's name: "2" belongs to TouchVoiceButton2.
    voice.touchPosition = "2";
    voice.voiceFileName = "dlc/common/1.0.0/1/voice_wet.ogg";
    voice.displayComment = "肩が、濡れています。";
    missing.touchPosition = "8";
    missing.voiceFileName = "none.ogg";
    Album::ShowTouchVoices(server_->Address() + "/contents/album/street-two.png", {voice, missing});
    ASSERT_TRUE(HasStill());
    Tap("TouchVoiceButton2");
    ASSERT_TRUE(Sees(voice.displayComment));
    Tap("TouchVoiceButton8");
    // The second voice can't be loaded and has no caption, so nothing replaces the first caption.
    // It has to disappear on its own.
    EXPECT_TRUE(WaitUntil([] { return !Object::Find("TouchVoiceCommentBg")->IsShown(); }));
}

TEST_F(AlbumSounds, DamagedFilesAreDownloadedAgain) {
    const auto file = [](const char* name) {
        return FileUtility::GetCacheDirPath(FileUtility::CACHE_TYPE::Audio, name);
    };
    // Write returns something that is false on success. The cache path is a folder for the kind of
    // sound followed by the server's path, so loading finds these files first and has to replace
    // them.
    ASSERT_FALSE(Files::Write(file("TouchVoice/dlc/common/1.0.0/1/voice_wet.ogg"), "damaged"));
    ASSERT_FALSE(Files::Write(file("BGM/MyRoom/dlc/common/1.0.0/1/warm.ogg"), "damaged"));
    using ServerSounds::SoundKind;
    EXPECT_TRUE(Result(ServerSounds::Load("dlc/common/1.0.0/1/voice_wet.ogg", SoundKind::TouchVoice)));
    Album::PlayMusic("dlc/common/1.0.0/1/warm.ogg", Album::DIRECTORY_TYPE::MYROOM);
    EXPECT_TRUE(Hears());
}

TEST_F(AlbumSounds, MusicPlaysUntilItsPopupIsClosed) {
    constexpr char kSong[] = "dlc/common/1.0.0/1/warm.ogg";
    Album::PlayMusic(kSong, Album::DIRECTORY_TYPE::MYROOM);
    EXPECT_TRUE(Hears());
    Tap("CloseButton");
    EXPECT_TRUE(FallsSilent());
    Wait(1);

    constexpr char kOther[] = "dlc/common/1.0.0/1/rain.ogg";
    server_->Delay(std::string("/") + kOther, std::chrono::seconds(2));
    Album::PlayMusic(kOther, Album::DIRECTORY_TYPE::DEFAULT);
    Tap("CloseButton");
    EXPECT_TRUE(FallsSilent()) << "music that loads after its popup was closed isn't played";
}

TEST_F(AlbumSounds, MusicFadesIn) {
    Album::PlayMusic("dlc/common/1.0.0/1/rain.ogg", Album::DIRECTORY_TYPE::MYROOM);
    std::vector<float> heard;
    // Keeps the first samples that contain sound, to compare the start of the music with a later
    // part.
    ASSERT_TRUE(WaitUntil([&] { return Peak(heard = TakeSamples()) > 0; }));
    Wait(0.5f);
    // Half a second later, the music has to be more than twice as loud as at its start.
    EXPECT_LT(Peak(heard), 0.5f * Peak(TakeSamples()));
}

TEST_F(AlbumSounds, TheRoomsMusicResumesAfterAnItemPreviewButNotAfterAlbumMusic) {
    constexpr char kOwn[] = "dlc/common/1.0.0/1/rain.ogg";
    constexpr int kWarmRoom = 4'003'105;
    EditMyRoom().bgm = kOwn;  // the reader has music in the room
    const auto close = [] {
        TapIn("BgmPlayPopup", "CloseButton");
        Wait(2);
    };
    Caller().Start(ServerSounds::PlayRoomMusic(kOwn, {.isLoop = true}));
    ASSERT_TRUE(Hears());
    Album::PlayMusic("dlc/common/1.0.0/1/warm.ogg", Album::DIRECTORY_TYPE::MYROOM);
    close();
    // The room's music played before, but closing album music doesn't bring it back.
    EXPECT_TRUE(FallsSilent());
    for (const char* own : {"", kOwn}) {
        Gacha::ShowItem(kWarmRoom, true, false, own);
        TapText("BGMを再生");
        EXPECT_TRUE(Hears());
        close();
        // The last argument of ShowItem names the room's own music. Where *own is 0 there is none,
        // so silence follows; with kOwn, that music starts again and FallsSilent has to be false.
        EXPECT_EQ(FallsSilent(), *own == 0);
    }
}

}  // namespace
