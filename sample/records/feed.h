// The home's blocks, as the content files tell of them.
#pragma once

#include "core/json/record.h"
#include "core/net/home_layout_type.h"

namespace Sample {

// A picture that leads somewhere.
struct FeedBanner : Json::Record {
    std::string picture = Needed("picture");
    int action = Optional("action");  // what a tap does, as the app numbers it, and with what
    std::string data = Optional("data");
};

// One of several that stand side by side, and what it leads to.
struct FeedTile : Json::Record {
    int line = Needed("line");
    std::string label = Needed("label"), colour = Needed("colour"), textColour = Needed("text_colour");
    std::string picture = Optional("picture");
    int action = Needed("action");  // as the app numbers those of tiles
    std::vector<std::string> data = Needed("data");
};

// A part of the home.
struct FeedBlock : Json::Record {
    E_HomeLayoutType type = Needed("type");
    std::string label = Optional("label");
    std::string icon = Optional("icon");  // both are drawings
    std::string picture = Optional("picture");
    std::string background = Optional("background");  // a drawing behind the stories
    std::string text = Optional("text");              // below the picture
    std::string header = Optional("header");          // above the whole list
    std::vector<int> stories = Nullable("stories");
    std::vector<FeedBanner> banners = Nullable("banners");
    std::vector<FeedTile> tiles = Nullable("tiles");
    int sort = Optional("sort");  // blocks of other files than the feed's own say where they belong
};

}  // namespace Sample
