// A popup with the pictures that a title's stories unlock.
#pragma once

#include "core/storage/session_data_key.h"
#include "myroom/album/album_dao.h"
#include "platform/ui/controls/pull_down.h"

class AlbumListPopup : public Component {
public:
    // ALL: also the pictures that the reader doesn't have yet. POSSEESION: only the reader's pictures.
    enum SORT { ALL, POSSEESION };
    // MAIN: pictures from the characters' main stories. SPECIAL: pictures from other stories.
    enum TAB { MAIN_TITLE_TAB = 1, SPECIAL_TITLE_TAB };

    // Waits until the popup has closed. Returns the story of the locked picture that the reader has tapped,
    // or 0. After a tap on a locked picture or a film, the next popup opens at the same position in the list.
    static Task<int> Show(int titleId);
    static void ForgetPosition();  // the next popup opens at the top, without filters

    void OnTapMainTitleTab() { ChangeTab(MAIN_TITLE_TAB); }
    void OnTapSpecialTitleTab() { ChangeTab(SPECIAL_TITLE_TAB); }
    void OnChangePullDown();
    void OnChangeSortPullDown();

    Ref<PullDown> characters, possession;  // drop-down lists that filter the pictures
    Ref<Object> pictures;

private:
    Task<> Load(int titleId);
    bool SetPopupList(int titleId);
    void ChangeTab(TAB tab);
    void SelectTab();
    std::vector<AlbumDto> Selected() const;
    void CreateAlbum(const AlbumDto& picture);
    void OnTap(const AlbumDto& picture);
    void OnTapStory(int gstoryId);
    void KeepScrollPosition() const;

    int albumTitleId_ = 0;
    int wantedStory_ = 0;            // story of the locked picture that was tapped; 0: none
    std::optional<AlbumDao> album_;  // set when it has loaded
};

namespace SessionDataKey {
inline constexpr SessionKey<AlbumListPopup::SORT> ALBUM_SELECT_SORT;
inline constexpr SessionKey<AlbumListPopup::TAB> ALBUM_SELECT_TAB;
}  // namespace SessionDataKey
