/*
 * Builds both pages of favourites from BookshelfDao::Data() and switches between them. Fill makes
 * a cell from a template for each favourite that the master data knows, then opens the stored tab
 * through ChangeFavoriteTab. That method counts the cells to decide whether a page shows its
 * NoData message, so both grids must be filled before it runs. The enumerators' names serve as the
 * pages' object names and as the stored text.
 */
#include "bookshelf/favorites/favorite_page.h"

#include "bookshelf/data/bookshelf_dao.h"
#include "core/net/cairn_config.h"
#include "core/storage/prefs_data_key.h"
#include "core/storage/tc_permanent_data.h"
#include "interfaces/catalogue.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "shared/story/favorite_star.h"
#include "shell/widgets/fade_in.h"
#include "shell/widgets/jacket.h"
#include "shell/widgets/tab_look.h"
#include "state/master/master_dao.h"

using Bookshelf::FAVORITE_TAB;

void FavoritePage::Fill() {
    FillTitles(*Host().Child("Title/Cells"));
    FillCharas(*Host().Child("Chara/Cells"));
    const std::string stored = Tacet::TcPermanentData::GetData(PrefsDataKey::BOOKSHELF_SELECT_FAVORITE);
    // Falls back to Title if the stored text names no tab.
    ChangeFavoriteTab(EnumValue<FAVORITE_TAB>(stored).value_or(FAVORITE_TAB::Title));
}

void FavoritePage::FillTitles(Object& grid) {
    grid.DestroyChildren();
    for (const int id : BookshelfDao::Data().favoriteTitleIds) {
        const auto title = MasterDao::MTitleDao()->GetDto(id);
        // A favourite without an entry in the master data gets no cell, so a page can come out
        // empty although the reader has favourites.
        if (!title) continue;
        Object& cell = *Host().Child("FavoriteTitleBase")->Get<Template>()->Make(&grid);
        // Padding makes text order match number order: "002" sorts before "010", but "2" would
        // sort after "10".
        cell.SetName(fmt::format("{:03}", grid.ChildCount()));
        ShowJacket(*cell.Child("Jacket"), title->IntroImgUrl(), title->ImgUrl(), title->bgColor1);
        SetText(cell, "Name", title->name);
        cell.Get<Button>()->tap.Add(this, [id] { Titles::OpenPage(id); });
        cell.First<FavoriteStar>()->Init(CairnConfig::API_TITLE_FAVORITE, id, 1);
    }
    grid.Get<Grid>()->Reposition();
}

void FavoritePage::FillCharas(Object& grid) {
    grid.DestroyChildren();
    for (const auto& [charaId, titleId] : BookshelfDao::Data().favoriteCharas) {
        const auto chara = MasterDao::MCharaDao()->GetDto(charaId);
        if (!chara) continue;
        Object& cell = *Host().Child("FavoriteCharaBase")->Get<Template>()->Make(&grid);
        cell.SetName(fmt::format("{:04}", grid.ChildCount()));
        FadeInPicture(*cell.Child("Picture/Texture"), chara->ImgUrl(), cell.Child("Picture/Loading"));
        SetText(cell, "Name", chara->name);
        cell.First<FavoriteStar>()->Init(CairnConfig::API_CHARA_FAVORITE, charaId, 1);
        // A character without a title still has its picture, name and star, but gets no tap
        // handler here.
        if (titleId <= 0) continue;
        // Copies both IDs, since the list they come from is replaced when the bookshelf loads
        // again.
        cell.Get<Button>()->tap.Add(this, [charaId = charaId, titleId = titleId] {
            Titles::OpenPage(titleId, {Titles::kMainStoriesTab, charaId});
        });
    }
    grid.Get<Grid>()->Reposition();
}

void FavoritePage::ChangeFavoriteTab(FAVORITE_TAB selectTab) {
    for (const FAVORITE_TAB tab : {FAVORITE_TAB::Title, FAVORITE_TAB::Chara}) {
        const Object& page = *Host().Child(EnumName(tab));
        SetTabActive(*Host().Child(fmt::format("Tabs/{}", EnumName(tab))), tab == selectTab);
        page.Child("NoData")->SetShown(page.Child("Cells")->ChildCount() == 0);
        SetShown(Host(), EnumName(tab), tab == selectTab);
    }
    Get<Table>()->Reposition();
    // Both pages share this scroll view, so the position in one would otherwise carry over to the
    // other.
    Host().Nearest<ScrollView>()->ResetPosition();
    Tacet::TcPermanentData::SetData(PrefsDataKey::BOOKSHELF_SELECT_FAVORITE, EnumName(selectTab));
}

static const auto type =
    ComponentType<FavoritePage>("FavoritePage").Method("ChangeFavoriteTab", &FavoritePage::ChangeFavoriteTab);
