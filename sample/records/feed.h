// The blocks of the home screen, as defined in the content files.
#pragma once

#include "core/json/record.h"
#include "core/net/home_layout_type.h"

namespace Sample {

// A picture that opens something when it is tapped.
struct FeedBanner : Json::Record {
    std::string picture = Needed("picture");
    int action = Optional("action");  // what a tap does, as the app numbers it; `data` has the details
    std::string data = Optional("data");
};

// One of several coloured buttons side by side.
struct FeedTile : Json::Record {
    int row = Needed("line");  // row in which the button is
    std::string label = Needed("label"), colour = Needed("colour"), textColour = Needed("text_colour");
    std::string picture = Optional("picture");
    int action = Needed("action");  // what a tap does; the app has other numbers for tiles than for banners
    std::vector<std::string> data = Needed("data");
};

struct FeedBlock : Json::Record {
    E_HomeLayoutType type = Needed("type");
    std::string label = Optional("label");  // the block's heading
    std::string icon = Optional("icon");    // name of a picture, like `picture` and `background`
    std::string picture = Optional("picture");
    std::string background = Optional("background");  // behind the stories
    std::string text = Optional("text");              // below the picture
    std::string header = Optional("header");          // above the list that opens from the block
    std::vector<int> stories = Nullable("stories");
    std::vector<FeedBanner> banners = Nullable("banners");
    std::vector<FeedTile> tiles = Nullable("tiles");
    int sort = Optional("sort");  // position among the blocks of all content files
};

}  // namespace Sample
