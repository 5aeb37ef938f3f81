/*
 * Connects a ring of characters with the list of stories below it. OnCreate adds a portrait for
 * each character, and whenever the ring stops at another one, ShowChara fills the name, the
 * counter and the buttons and has the list shown again. Stories() supplies the list for the
 * character in the centre, together with the stories shared by all. The states of the favourites
 * are kept in favoriteCharaList_, which is filled with the portraits and changed after each answer
 * from the server.
 */
#include "catalogue/title/title_main_container.h"

#include "catalogue/texts.h"
#include "catalogue/title/title_scene_controller.h"
#include "core/net/cairn_config.h"
#include "core/storage/session_data.h"
#include "interfaces/catalogue.h"
#include "platform/scene/component_types.h"
#include "platform/ui/lists/arrangement.h"
#include "shared/story/favorite_update_dao.h"
#include "shell/calls/event_log.h"
#include "shell/scenes/common_scene_manager.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/recoloring/uber_unlit_ui.h"
#include "state/master/master_dao.h"

using TitleTopDao::FAVORITE_STATUS;

namespace {

constexpr float kBeside = 81;  // units from the centre to the buttons for the introduction and the star
// Titles that are introduced as a whole, not character by character.
constexpr std::array kTitlesWithOneCard{48, 71, 72, 73};

// Character 0 stands for the stories that belong to all characters.
MGstoryDao::List StoriesOf(int charaId) {
    return MasterDao::MGstoryDao()->GetDtoListTitleChara(TitleSceneController::TitleId(), charaId);
}

}  // namespace

// With these settings, the rows keep the earlier price during time sales, while FillRow hides the
// ratings of prologues.
TitleMainContainer::TitleMainContainer()
    : TitleStoryTab({.tab = "MAIN",
                     .route = EventLogConfig::ROUTE_TITLE_MAIN_CONTAINER,
                     .showsTimeSales = true,
                     .showsPrologueRatings = false,
                     .showsSeriesNumbers = true}) {}

void TitleMainContainer::OnCreate() {
    const int title = TitleSceneController::TitleId();
    charaDtoList_ = MasterDao::MCharaDao()->GetDtoListTitle(title);
    // Without a character, Chara() would have nothing to refer to, so the tab stops here, before
    // the ring and the list are set up.
    if (!MasterDao::MTitleDao()->GetDto(title) || charaDtoList_.empty()) {
        CommonSceneManager::StartOnScene(CommonSceneManager::ErrorScene());
        return;
    }
    TitleStoryTab::OnCreate();
    strip_ = Host().First<CharaStrip>();
    strip_->centered.Add(this, [this] { ShowChara(); });
    // The character that Titles::SetNextPage or TitleSceneController::ReopenStory asked for. An id
    // that isn't in the list leaves the first character selected.
    const int wanted = SessionData::Take(SessionDataKey::TITLE_SCENE_SELECT_CHARA);
    int way = 0;
    for (const auto& chara : charaDtoList_) {
        // Count() is read before the portrait is added, so it equals this character's index: 2 for
        // the third one.
        if (chara->charaId == wanted) way = strip_->Count();
        CreateChara(*chara);
    }
    for (const char* button : {"Chara/LeftButton", "Chara/RightButton"})
        SetShown(Host(), button, strip_->Count() > 1);
    const bool hasOneCard = std::ranges::count(kTitlesWithOneCard, title) > 0;
    SetText(Host(), "Chara/IntroductionButton/Label",
            hasOneCard ? Message::TitleIntroduction : Message::CharaIntroduction);
    SetText(Host(), "Chara/FavoriteButton/Label", Message::Favorite);
    // At the first character the ring doesn't turn and `centered` never fires, so the panel is
    // filled directly. Otherwise, Step turns the ring to the character, and ShowChara runs when it
    // stops there.
    if (way == 0) return ShowChara();
    Get<Table>()->Reposition();
    strip_->Step(way);
}

const MCharaDto& TitleMainContainer::Chara() const {
    // Works because OnCreate adds the portraits in the order of charaDtoList_, so the ring and the
    // list share their indices.
    return *charaDtoList_[static_cast<std::size_t>(strip_->Center())];
}

void TitleMainContainer::CreateChara(const MCharaDto& chara) {
    TitleMainChara& portrait = strip_->Add();
    Object& picture = *portrait.Host().Child("Texture");
    const auto stories = StoriesOf(chara.charaId);
    // Only the character's own stories count here, not the shared ones. This agrees with
    // Stories(), which lists nothing for a character without its own.
    portrait.isCommingSoon = stories.empty();
    if (stories.empty()) picture.Add<UberUnlit::UberUnlitUIColorAdjust>()->HSVShift.y = 0;
    SetText(portrait.Host(), "ComingSoon", stories.empty() ? Message::CharaCommingSoon : "");
    ShowFreeLabel(portrait.Host(), stories);
    FadeInPicture(picture, chara.ImgUrl(), portrait.Host().Child("Loading"));
    // Gives each character an entry, which SetFavoriteButton needs, as at() throws for a missing
    // key.
    favoriteCharaList_[chara.charaId] = TitleTopDao::IsFavoriteByChara(chara.charaId);
}

void TitleMainContainer::ShowFreeLabel(const Object& portrait, const MGstoryDao::List& stories) const {
    // One free story of these two types is enough for the label; a free story of another type
    // doesn't count.
    const bool isFree = std::ranges::any_of(stories, [](const auto& story) {
        return story->allStoryFreeFlag == MGstoryDto::ALL_FREE_STORY_TYPE_NORMAL &&
               (story->storyType == MGstoryDao::TYPE_MAIN || story->storyType == MGstoryDao::TYPE_NO_REVIEW);
    });
    SetTextOrHide(portrait, "FreeAnnounceLabel", isFree ? Message::FreeAnnounceLabel : "");
}

void TitleMainContainer::ShowChara() {
    const Object& panel = *Host().Child("Chara");
    SetText(panel, "NameLabel", Chara().name);
    // The centre counts from 0, the label from 1: index 2 of 5 characters reads "3/5".
    SetText(panel, "CountLabel", fmt::format("{}/{}", strip_->Center() + 1, strip_->Count()));
    // Must come before the positions are set, as it decides whether the favourite button is shown.
    SetFavoriteButton();
    Object& introduction = *panel.Child("IntroductionButton");
    Object& favorite = *panel.Child("FavoriteButton");
    introduction.SetShown(!Chara().IntroductionImgUrl1().empty());
    // If both buttons are shown, they stand at -81 and 81. A button without its neighbour moves to
    // the centre.
    introduction.SetPosition(favorite.IsShown() ? -kBeside : 0, introduction.Position().y);
    favorite.SetPosition(introduction.IsShown() ? kBeside : 0, favorite.Position().y);
    ShowGstory();
}

// The selected character's stories, sorted by genre. Within a genre, stories that belong to all characters
// are first. A prologue that belongs to all characters is left out if this character has no story of its
// genre.
MGstoryDao::List TitleMainContainer::Stories() const {
    const MGstoryDao::List own = StoriesOf(Chara().charaId);
    // A character without own stories gets an empty list, even if there are shared ones.
    if (own.empty()) return {};
    MGstoryDao::List stories = StoriesOf(0);
    std::erase_if(stories, [&own](const auto& story) {
        return story->storyType == MGstoryDao::TYPE_PROLOGUE &&
               std::ranges::none_of(own,
                                    [&story](const auto& each) { return each->genreId == story->genreId; });
    });
    // Own stories go behind the shared ones, and the stable sort keeps that order within a genre.
    // With shared S in genre 2 and own A in genre 1 and B in genre 2, the result is A, S, B if
    // genre 1 sorts first.
    stories.insert(stories.end(), own.begin(), own.end());
    const auto genres = MasterDao::MGenreDao();
    std::ranges::stable_sort(
        stories, {}, [&genres](const auto& story) { return genres->GetGenreSortMap().at(story->genreId); });
    return stories;
}

void TitleMainContainer::OnIntroductionButton() {
    // The same condition shows the button in ShowChara. Here it also keeps a view from being
    // logged when no card opens.
    if (Chara().IntroductionImgUrl1().empty()) return;
    Titles::ShowCharacterCard(Chara());
    const std::string params =
        fmt::format("|title={}|chara={}|", TitleSceneController::TitleId(), Chara().charaId);
    CommonSceneManager::StartOnScene(EventLogDao::DoEventLogAPI(
        EventLogConfig::ACTION_POPUP_VIEW, EventLogDao::CurrentScreenName(), "", "", params));
}

void TitleMainContainer::SetFavoriteButton() const {
    // With a status other than done or yet, the button is hidden.
    const FAVORITE_STATUS status = favoriteCharaList_.at(Chara().charaId);
    const bool isDone = status == FAVORITE_STATUS::done;
    SetShown(Host(), "Chara/FavoriteButton", isDone || status == FAVORITE_STATUS::yet);
    Host()
        .Child("Chara/FavoriteButton/Icon")
        ->Get<Sprite>()
        ->SetPictureName(isDone ? "button_fav_on" : "button_fav_off");
}

void TitleMainContainer::OnTapFavoriteButton() {
    // Further taps are ignored until the server has answered, even if another character has been
    // selected meanwhile.
    if (!std::exchange(isDoneFavorite_, true))
        CommonSceneManager::StartOnScene(UpdateFavoriteChara(Chara().charaId));
}

// Takes the id as a value, so the answer is stored for the character that was tapped, wherever the
// ring stands by then.
Task<> TitleMainContainer::UpdateFavoriteChara(int charaId) {
    const int before = static_cast<int>(favoriteCharaList_[charaId]);
    const int now = co_await FavoriteUpdateDao::Using(CairnConfig::API_CHARA_FAVORITE, charaId, before);
    // The new state follows the answer instead of simply being the opposite of the old one.
    favoriteCharaList_[charaId] = now != 0 ? FAVORITE_STATUS::done : FAVORITE_STATUS::yet;
    // Lets OnTapFavoriteButton accept the next tap.
    isDoneFavorite_ = false;
    SetFavoriteButton();  // the selected character may have changed since the tap
}

static const auto type = ComponentType<TitleMainContainer>("TitleMainContainer")
                             .Method("OnTapAllStory", &TitleMainContainer::OnTapAllStory)
                             .Method("OnTapNotPurchaseStory", &TitleMainContainer::OnTapNotPurchaseStory)
                             .Method("OnTapPurchaseStory", &TitleMainContainer::OnTapPurchaseStory)
                             .Method("OnSortButton", &TitleMainContainer::OnSortButton)
                             .Method("OnLeftCharaButton", &TitleMainContainer::OnLeftCharaButton)
                             .Method("OnRightCharaButton", &TitleMainContainer::OnRightCharaButton)
                             .Method("OnIntroductionButton", &TitleMainContainer::OnIntroductionButton)
                             .Method("OnTapFavoriteButton", &TitleMainContainer::OnTapFavoriteButton);
