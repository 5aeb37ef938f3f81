// The blocks of the home screen, as defined in the content files.
#pragma once

#include "core/json/record.h"
#include "core/net/home_layout_type.h"

namespace Sample {

// A picture that opens something when it is tapped.
struct FeedBanner : Json::Record {
    std::string picture = Needed("picture");  // file name without .png
    int action = Optional("action");          // what a tap opens, as a number that the app defines
    std::string data = Optional("data");      // details of the action, such as an id
};

// One of several coloured buttons side by side.
struct FeedTile : Json::Record {
    int row = Needed("line");
    std::string label = Needed("label"), colour = Needed("colour"), textColour = Needed("text_colour");
    std::string picture = Optional("picture");
    int action = Needed("action");                   // what a tap opens; banners have other numbers
    std::vector<std::string> data = Needed("data");  // details of the action, such as ids
};

// A block of the home screen, such as a list of stories, or banners.
struct FeedBlock : Json::Record {
    E_HomeLayoutType type = Needed("type");
    std::string heading = Optional("label");
    std::string icon = Optional("icon");  // name of the small picture in the header
    // Name of the picture of an `image` block, or of the list that opens from the block.
    std::string picture = Optional("picture");
    std::string background = Optional("background");  // name of the picture behind the stories
    std::string text = Optional("text");              // text below the block's picture
    std::string listHeading = Optional("header");     // above the list that opens from the block
    std::vector<int> storyIds = Nullable("stories");
    std::vector<FeedBanner> banners = Nullable("banners");
    std::vector<FeedTile> tiles = Nullable("tiles");
    int position = Optional("sort");  // place among the blocks of all content files
};

}  // namespace Sample
