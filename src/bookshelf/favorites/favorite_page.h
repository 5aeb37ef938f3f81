// The reader's favourite titles, and on a second page their favourite characters.
#pragma once

#include "platform/ui/ui.h"

namespace Bookshelf {
enum class FAVORITE_TAB { Title = 1, Chara };  // which page is shown; the names are stored on the device
BOOST_DESCRIBE_ENUM(FAVORITE_TAB, Title, Chara)
}  // namespace Bookshelf

class FavoritePage : public Component {
public:
    void Fill();  // lists the favourites, and opens the last tab
    void ChangeFavoriteTab(Bookshelf::FAVORITE_TAB selectTab);

private:
    void FillTitles(Object& grid);
    void FillCharas(Object& grid);
};
