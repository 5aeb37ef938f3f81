/*
 * Builds the entries of the memories popup by copying templates that lie in the panel itself. The
 * constructor empties both containers, then a Show method fills either Rows or Album, and
 * IsEmpty() tells from the children whether anything came of it. The layout runs once, after the
 * last entry has been added. Tap actions copy the ID or the record they need, because they run
 * long after the loop, when the MemoryRows object may be gone.
 */
#include "myroom/memories/memory_rows.h"

#include "core/storage/session_data.h"
#include "interfaces/catalogue.h"
#include "interfaces/gacha.h"
#include "interfaces/myroom.h"
#include "myroom/last_row.h"
#include "myroom/scene/texts.h"
#include "myroom/stories.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "shell/calls/event_log_config.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"
#include "state/master/master_dao.h"

namespace {

enum { ALBUM_TYPE_STILL = 1, ALBUM_TYPE_MOVIE };

// A story that isn't in the catalogue gives false, so ShowEventStories() counts it among the
// others.
bool IsOfEvents(const MemoryStoryDto& story) {
    const auto master = MasterDao::MGstoryDao()->GetDto(story.gstoryId);
    return master && master->genreId == MGenreDao::GENRE_ID_LOTO;
}

void OnTap(const Object& button, std::function<void()> action) {
    button.Get<Button>()->tap.Set(std::move(action));
}

void OpenPicture(const MemoryAlbumDto& picture) {
    const std::string url = picture.DownloadFileName();
    if (url.empty()) return;
    if (picture.albumType == ALBUM_TYPE_STILL) Album::ShowPicture(url, true);
    if (picture.albumType == ALBUM_TYPE_MOVIE)
        Titles::PlayMovie(url, "room", SessionData::Get(SessionDataKey::SCENE_NAME, SceneName::HomeScene));
}

}  // namespace

// Both containers are emptied, whichever is filled next. Otherwise entries of the previous tab
// would stay beside the new ones, and IsEmpty() would count them.
MemoryRows::MemoryRows(Object& panel, bool hidesLocked) : panel_(panel), hidesLocked_(hidesLocked) {
    for (const char* list : {"Rows", "Album"}) panel_.Child(list)->DestroyChildren();
}

bool MemoryRows::IsEmpty() const {
    return panel_.Child("Rows")->ChildCount() == 0 && panel_.Child("Album")->ChildCount() == 0;
}

// `kind` is the name of the template in the panel. Padding the number to five digits makes the
// names sort as text in the order of the numbers: 00012 comes before 00100, whereas 12 would come
// after 100.
Object& MemoryRows::AddRow(const char* kind, int sortNumber) const {
    Object& row = *panel_.Child(kind)->Get<Template>()->Make(panel_.Child("Rows"));
    row.SetName(fmt::format("{:05}", sortNumber));
    return row;
}

Object* MemoryRows::AddStory(const MemoryStoryDto& story, const std::string& details) const {
    const auto master = MasterDao::MGstoryDao()->GetDto(story.gstoryId);
    const auto title = master ? MasterDao::MTitleDao()->GetDto(master->titleId) : nullptr;
    // Leaves before AddRow(), so that a story without a catalogue entry doesn't leave an unfilled
    // row in the list.
    if (!title) return nullptr;
    Object& row = AddRow("StoryBase", story.sortNumber);
    ShowJacket(*row.Child("Icon"), master->ImgUrl(), title->ImgUrl(), title->bgColor1);
    SetText(row, "Story", master->name);
    SetText(row, "Details", details);
    SetShown(row, "NewBand", story.newFlag == 1);
    SetShown(row, "ReadButton", story.releaseFlag == 1);
    SetShown(row, "NoLabel", story.releaseFlag != 1);
    OnTap(*row.Child("ReadButton"), [id = story.gstoryId] {
        RoomStories::OnStartStory(id, EventLogConfig::ROUTE_MY_ROOM_MEMORY_POPUP);
    });
    // An ID of 0 stands for no item, so the icon then gets no action.
    if (story.getItemId != 0)
        OnTap(*row.Child("Icon"), [story] { Gacha::ShowItem(story.getItemId, story.releaseFlag == 1); });
    return &row;
}

void MemoryRows::ShowRewardStories(const std::vector<MemoryStoryDto>& stories) const {
    for (const MemoryStoryDto& story : stories) {
        // The row is null both for a story that the filter hides and for one that the catalogue
        // lacks.
        const Object* row = PassesFilter(story.releaseFlag) ? AddStory(story, story.details) : nullptr;
        if (row) SetText(*row, "NoLabel", Message::RoomMemoryPopupNoStoryLabel);
    }
    panel_.Child("Rows")->Get<Table>()->Reposition();
}

// The other stories are counted before the filter is asked, so the result is the same for both
// filters. With two other stories in the list, one of them released, it is {1, 2}. An event story
// that the filter hides is neither shown nor counted.
MyRoomMemoryDao::Count MemoryRows::ShowEventStories(const std::vector<MemoryStoryDto>& stories) const {
    MyRoomMemoryDao::Count others;
    for (const MemoryStoryDto& story : stories) {
        if (!IsOfEvents(story)) {
            ++others.all;
            others.released += story.releaseFlag == 1 ? 1 : 0;
        } else if (PassesFilter(story.releaseFlag)) {
            AddStory(story, story.gachaSeriesTitle);
        }
    }
    panel_.Child("Rows")->Get<Table>()->Reposition();
    return others;
}

void MemoryRows::ShowAlbum(const std::vector<MemoryAlbumDto>& pictures) const {
    Object& album = *panel_.Child("Album");
    for (const MemoryAlbumDto& picture : pictures) {
        if (!PassesFilter(picture.releaseFlag)) continue;
        Object& cell = *panel_.Child("PictureBase")->Get<Template>()->Make(&album);
        cell.SetName(fmt::format("{:05}", picture.sortNumber));
        SetText(cell, "Label", picture.name);
        SetShown(cell, "NewBand", picture.newFlag == 1);
        SetShown(cell, "NoImage", picture.releaseFlag != 1);
        // A locked picture keeps its place, its name and the NoImage mark, but gets no thumbnail
        // and no tap action. OpenPicture() is thus reached only from released pictures.
        if (picture.releaseFlag != 1) continue;
        FadeInPicture(*cell.Child("Icon"), picture.ThumbnailFileName());
        OnTap(cell, [picture] { OpenPicture(picture); });
    }
    // The constructor has emptied the album, so the count is that of the pictures which passed the
    // filter. Reposition() comes last in order to cover what FillLastRow() adds.
    FillLastRow(*album.Get<Grid>(), *panel_.Child("DummySprite")->Get<Template>(), album.ChildCount());
    album.Get<Grid>()->Reposition();
}

// The filter isn't asked here, so hidesLocked_ has no effect on messages.
void MemoryRows::ShowMessages(const std::vector<MemoryMessageDto>& messages) const {
    for (const MemoryMessageDto& message : messages) {
        const Object& row = AddRow("MessageBase", message.sortNumber);
        SetText(row, "DateLabel", message.startDate);
        SetText(row, "TitleLabel", message.caption);
        SetShown(row, "NewBand", message.unplayedFlag == 1);
        OnTap(*row.Child("ReadButton"), [id = message.gstoryId] {
            RoomStories::PlayMessage(id, RoomStories::COMPEL_MESSAGE_ACTION_TYPE_MEMORY_PLAY);
        });
    }
    panel_.Child("Rows")->Get<Table>()->Reposition();
}
