// A popup with the pictures that a title's stories unlock.
#pragma once

#include "core/storage/session_data_key.h"
#include "myroom/album/album_dao.h"
#include "platform/ui/controls/pull_down.h"

class AlbumListPopup : public Component {
public:
    // A filter, not an order. POSSEESION: only pictures that the reader has.
    enum SORT { ALL, POSSEESION };
    // MAIN_TITLE_TAB: pictures from the characters' main stories. SPECIAL_TITLE_TAB: from all other stories.
    enum TAB { MAIN_TITLE_TAB = 1, SPECIAL_TITLE_TAB };

    // Opens the popup and waits until it has closed. Returns the ID of the story whose locked picture the
    // reader has tapped, or 0. After a tap on a locked picture or a film, the next popup opens at the same
    // position in the list.
    static Task<int> Show(int titleId);
    static void ForgetPosition();  // the next popup opens at the top, without filters

    void OnTapMainTitleTab() { ChangeTab(MAIN_TITLE_TAB); }
    void OnTapSpecialTitleTab() { ChangeTab(SPECIAL_TITLE_TAB); }
    void OnChangePullDown();  // shows another character's pictures
    void OnChangeSortPullDown();

    Ref<PullDown> characters, possession;
    Ref<Object> pictures;  // parent of the pictures' cells

private:
    Task<> Load(int titleId);
    bool SetPopupList(int titleId);  // returns false if the title has no characters
    void ChangeTab(TAB tab);
    void SelectTab();  // shows the pictures for the current tab and filters
    std::vector<AlbumDto> FilteredPictures() const;
    void CreateAlbum(const AlbumDto& picture);  // adds a cell for this one picture
    void OnTap(const AlbumDto& picture);
    void OnTapStory(int gstoryId);  // closes the popup, so that Show returns this story
    void KeepScrollPosition() const;

    int albumTitleId_ = 0;
    int tappedStoryId_ = 0;
    std::optional<AlbumDao> album_;
};

namespace SessionDataKey {
// Filter and tab with which the popup opens next time.
inline constexpr SessionKey<AlbumListPopup::SORT> ALBUM_SELECT_SORT;
inline constexpr SessionKey<AlbumListPopup::TAB> ALBUM_SELECT_TAB;
}  // namespace SessionDataKey
