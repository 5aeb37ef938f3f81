// Popup on the home screen with the reader's favourite titles, and a button that opens the bookshelf.

#include "core/json/number.h"
#include "interfaces/bookshelf.h"
#include "interfaces/catalogue.h"
#include "platform/scene/component_types.h"
#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/ui.h"
#include "shell/popups/common_popup_manager.h"
#include "shell/widgets/fill.h"
#include "shell/widgets/jacket.h"
#include "state/master/master_dao.h"
#include "state/user/user_dao.h"

namespace {

// Fills its grid once, in OnCreate, with a copy of the template "TitleButtonBase" for each
// favourite. Favourites that change while the popup is open therefore don't show up in it.
class FavoriteTitleListPopup : public Component {
public:
    void OnTapCloseButton() { CommonPopupManager::Close(Host()); }
    void OnTapBookshelf() { Bookshelf::Open(Bookshelf::TAB::Favorite); }

protected:
    void OnCreate() override {
        Object& grid = *Host().Child("ScrollPanel/Grid");
        for (const auto& [key, flag] : User().titleFavoriteList) {
            const int id = Json::Number(key);
            // A flag other than 1 gives null without a lookup, so the test below skips both
            // entries that aren't favourites now and titles that the catalogue doesn't have.
            const auto title = Json::To<int>(flag) == 1 ? MasterDao::MTitleDao()->GetDto(id) : nullptr;
            if (!title) continue;
            Object& cell = *Host().Child("TitleButtonBase")->Get<Template>()->Make(&grid);
            // Pads the id to three digits: 7 becomes "007", and 1234 stays as it is.
            cell.SetName(fmt::format("{:03}", id));
            SetText(cell, "Text", title->name);
            ShowJacket(*cell.Child("Jacket"), title->IntroImgUrl(), title->ImgUrl(), title->bgColor1);
            // The id is captured by value, because the tap comes long after the loop's variables
            // are gone.
            cell.Get<Button>()->tap.Add(this, [id] { Titles::OpenPage(id); });
        }
        // Runs after the loop, so that the cells are arranged once, when all are there.
        grid.Get<Grid>()->Reposition();
    }
};

const auto type = ComponentType<FavoriteTitleListPopup>("FavoriteTitleListPopup")
                      .Method("OnTapCloseButton", &FavoriteTitleListPopup::OnTapCloseButton)
                      .Method("OnTapBookshelf", &FavoriteTitleListPopup::OnTapBookshelf);

}  // namespace
