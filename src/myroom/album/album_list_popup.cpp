/*
 * Shows one title's pictures as a list that the reader filters by tab, character and ownership.
 * The choices live in the session data, not in the popup, so a popup that is opened later starts
 * with them. Every change is stored first, and then SelectTab rebuilds the cells from the stored
 * values and the album that Load fetched. A tap on a locked picture ends the popup and hands its
 * story to the caller of Show, while a tap on an unlocked one opens a film or the preview.
 */
#include "myroom/album/album_list_popup.h"

#include "core/storage/session_data.h"
#include "interfaces/myroom.h"
#include "myroom/album/album_preview_popup.h"
#include "myroom/album/texts.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/growing_list.h"
#include "shell/popups/close_signal.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/tab_look.h"
#include "state/master/master_dao.h"

using namespace SessionDataKey;

namespace {

// The position of a text is the value of its SORT: 0 is ALL and 1 is POSSEESION. Both lists must
// change together.
constexpr const char* kSorts[] = {Message::AllPullDown, Message::AlbumOwned};

// The default is needed because the values of TAB begin at 1, so 0 stands for no tab.
AlbumListPopup::TAB Tab() { return SessionData::Get(ALBUM_SELECT_TAB, AlbumListPopup::MAIN_TITLE_TAB); }

// Index of the chosen entry, or 0 if there is none.
int PlaceOf(const PullDown& pullDown) {
    const auto& items = pullDown.Items();
    const auto found = std::ranges::find(items, pullDown.SelectedText());
    return found == items.end() ? 0 : static_cast<int>(found - items.begin());
}

}  // namespace

Task<int> AlbumListPopup::Show(int titleId) {
    const CloseSignal closing;
    const Ref<AlbumListPopup> popup = CommonPopupManager::ShowPopup<AlbumListPopup>(
        "Prefabs/Popup/AlbumListPopup", closing.AsCallback(), PopupLayoutManager::LAYOUT_TYPE::headerA,
        PopupLayoutManager::SIZE_TYPE::verticalLarge);
    // Loading runs in the popup while Show already waits for the closing, so the reader can close
    // it before the pictures arrive.
    popup->Start(popup->Load(titleId));
    co_await closing.Wait();
    // The popup may be gone by the time the signal comes; then the result is 0, as if nothing had
    // been tapped.
    co_return popup ? popup->tappedStoryId_ : 0;
}

// ALBUM_SELECT_TITLE_ID is kept: the album's screen reads it to open the same title again after a
// story.
void AlbumListPopup::ForgetPosition() {
    SessionData::Delete(ALBUM_SELECT_TAB, ALBUM_SELECT_SORT, ALBUM_SELECT_FILTER_ID,
                        ALBUM_SCROLL_VERTICAL_POSITION);
}

Task<> AlbumListPopup::Load(int titleId) {
    albumTitleId_ = titleId;
    SessionData::Set(ALBUM_SELECT_TITLE_ID, titleId);
    const auto title = MasterDao::MTitleDao()->GetDto(titleId);
    if (title) SetText(Host(), "ConditionPanel/TitleLabel", title->name);
    // The drop-down lists are filled before the album is requested, since they need only the
    // catalogue. A title without characters ends in the error scene, and no request is sent.
    if (!SetPopupList(titleId)) {
        co_await CommonSceneManager::ErrorScene();
        co_return;
    }
    album_ = co_await AlbumDao::Using(titleId);
    SelectTab();
    // The position is taken out of the session data, so it counts for one opening only, even if
    // the album failed to load. It must be applied after SelectTab, which scrolls to the top.
    const auto place = static_cast<float>(SessionData::Take(ALBUM_SCROLL_VERTICAL_POSITION));
    if (album_) pictures->Get<GrowingList>()->ReturnTo(place);
}

bool AlbumListPopup::SetPopupList(int titleId) {
    const auto all = MasterDao::MCharaDao()->GetDtoListTitle(titleId);
    std::vector<std::string> names{Message::AllPullDown};
    // Characters without a story in this title get no entry.
    for (const auto& character : all)
        if (!MasterDao::MGstoryDao()->GetDtoListTitleChara(titleId, character->charaId).empty())
            names.push_back(character->name);
    const auto chosen = static_cast<std::size_t>(SessionData::Get<int>(ALBUM_SELECT_FILTER_ID));
    characters->SetItems(names);
    // The stored index may come from a longer list, so it is limited to the last entry: with 3
    // names, a stored 5 selects index 2. There is at least the entry for all characters, so size()
    // - 1 can't wrap around.
    characters->Select(names[std::min(chosen, names.size() - 1)]);
    possession->SetItems({std::begin(kSorts), std::end(kSorts)});
    possession->Select(kSorts[SessionData::Get(ALBUM_SELECT_SORT, ALL)]);
    return !all.empty();
}

void AlbumListPopup::ChangeTab(TAB tab) {
    // A tap on the tab that is already open leaves the list and its scroll position as they are.
    if (tab == Tab()) return;
    SessionData::Set(ALBUM_SELECT_TAB, tab);
    SelectTab();
}

void AlbumListPopup::OnChangePullDown() {
    // Stores the index in the list, not the character's id. 0 means all characters.
    SessionData::Set(ALBUM_SELECT_FILTER_ID, PlaceOf(*characters));
    SelectTab();
}

void AlbumListPopup::OnChangeSortPullDown() {
    SessionData::Set(ALBUM_SELECT_SORT, static_cast<SORT>(PlaceOf(*possession)));
    SelectTab();
}

void AlbumListPopup::SelectTab() {
    SetTabActive(*Host().Child("ConditionPanel/MainButton"), Tab() == MAIN_TITLE_TAB);
    SetTabActive(*Host().Child("ConditionPanel/SpecialButton"), Tab() == SPECIAL_TITLE_TAB);
    characters->Host().SetShown(Tab() == MAIN_TITLE_TAB);
    // Until the album has loaded, only the tabs and the character list change. The choice is
    // stored already, so the call from Load shows the right pictures. If loading failed, the list
    // stays empty without the label that says there are none.
    if (!album_) return;
    pictures->DestroyChildren();
    pictures->Nearest<ScrollView>()->ResetPosition();
    const std::vector<AlbumDto> selected = FilteredPictures();
    SetText(Host(), "ConditionPanel/EmptyLabel", selected.empty() ? Message::NoAlbumPictures : "");
    // The callback for the cells holds its own copy of the selection, so it doesn't depend on the
    // local vector after this method returns.
    pictures->GetOrAdd<GrowingList>()->Fill(
        selected.size(), [=, this](std::size_t i) { CreateAlbum(selected[i]); },
        [this] { pictures->Get<Grid>()->Reposition(); });
}

// The pictures for the chosen tab, character and filter. The groups in mainAlbumList have the same order as
// the characters in the drop-down list.
std::vector<AlbumDto> AlbumListPopup::FilteredPictures() const {
    std::vector<AlbumDto> selected;
    const auto add = [&selected](const AlbumDao::AlbumList& group) {
        std::ranges::copy_if(group, std::back_inserter(selected), [](const AlbumDto& picture) {
            // A picture that the reader has passes with either filter; a locked one passes only
            // with ALL.
            return picture.releaseFlag || SessionData::Get(ALBUM_SELECT_SORT, ALL) == ALL;
        });
    };
    const int character = SessionData::Get<int>(ALBUM_SELECT_FILTER_ID);
    if (Tab() == SPECIAL_TITLE_TAB) {
        // The character filter stays stored but has no effect here, as its list is hidden on this
        // tab.
        add(album_->subAlbumList);
    } else if (character == 0) {
        std::ranges::for_each(album_->mainAlbumList, add);
    } else if (const auto place = static_cast<std::size_t>(character - 1);
               place < album_->mainAlbumList.size()) {
        // Entry 0 of the list means all, so character 3 is group 2. If the server sent fewer
        // groups, nothing is added.
        add(album_->mainAlbumList[place]);
    }
    return selected;
}

void AlbumListPopup::CreateAlbum(const AlbumDto& picture) {
    Object& cell = *Host().Child("ScrollPanel/AlbumButtonBase")->Get<Template>()->Make(&*pictures);
    cell.SetName(std::to_string(picture.albumId));
    // If the title isn't in the catalogue, the cell keeps the colours of its template.
    if (const auto title = MasterDao::MTitleDao()->GetDto(albumTitleId_)) {
        cell.Child("GradationSprite")->Get<Widget>()->SetColor(title->bgColor1);
        cell.Child("Label")->Get<Widget>()->SetColor(title->textColor1);
    }
    const auto story = MasterDao::MGstoryDao()->GetAnyDto(picture.gstoryId);
    SetText(cell, "Label", story ? story->name : "");
    Album::FillItem(cell, picture);
    // The handler keeps a copy of the picture, since the cell outlives the reference passed in.
    cell.Get<Button>()->tap.Set([this, picture] { OnTap(picture); });
}

void AlbumListPopup::OnTap(const AlbumDto& picture) {
    // This test comes first, so a locked film leads to its story, too, and isn't played.
    if (!picture.releaseFlag) return OnTapStory(picture.gstoryId);
    if (picture.IsFilm()) {
        // The film leaves this screen, so the position must be stored before it starts.
        KeepScrollPosition();
        return Album::PlayFilm(picture, albumTitleId_, picture.gstoryId);
    }
    std::vector<AlbumDto> stills = FilteredPictures();
    // The preview turns only through unlocked stills, so the index must be found again in the
    // shorter list. From a locked picture, still A, a film and still B, only A and B remain, and a
    // tap on B opens index 1.
    std::erase_if(stills, [](const AlbumDto& each) { return !each.releaseFlag || each.IsFilm(); });
    const auto place = std::ranges::find(stills, picture.albumId, &AlbumDto::albumId) - stills.begin();
    AlbumPreviewPopup::Open(std::move(stills), static_cast<std::size_t>(place));
}

void AlbumListPopup::OnTapStory(int gstoryId) {
    KeepScrollPosition();
    // Must be set before the popup closes, because Show reads it as soon as the closing is
    // signalled.
    tappedStoryId_ = gstoryId;
    CommonPopupManager::Close(Host());
}

void AlbumListPopup::KeepScrollPosition() const {
    // The offset is stored as a whole number; Load turns it back into a float.
    SessionData::Set(ALBUM_SCROLL_VERTICAL_POSITION,
                     static_cast<int>(pictures->Get<GrowingList>()->Offset()));
}

// Nothing in this class sets characters, possession or pictures, though Load uses them unchecked.
// They depend on the names registered here.
static const auto type = ComponentType<AlbumListPopup>("AlbumListPopup")
                             .Field("characters", &AlbumListPopup::characters)
                             .Field("possession", &AlbumListPopup::possession)
                             .Field("pictures", &AlbumListPopup::pictures)
                             .Method("OnTapMainTitleTab", &AlbumListPopup::OnTapMainTitleTab)
                             .Method("OnTapSpecialTitleTab", &AlbumListPopup::OnTapSpecialTitleTab)
                             .Method("OnChangePullDown", &AlbumListPopup::OnChangePullDown)
                             .Method("OnChangeSortPullDown", &AlbumListPopup::OnChangeSortPullDown);
