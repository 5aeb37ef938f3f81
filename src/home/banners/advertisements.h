// Pictures that lead to the maker's other apps. The server fills the places for each reader; the home asks
// for them when it opens, and the shop shows what it got.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "shell/widgets/banner_picture.h"

struct MHomeLayoutDto;

struct Advertisement : Json::Record {
    std::string imageUrl = Optional("lead_img_path");
    std::string link = Optional("lead_url");
    int targetType = Optional("target_type");  // what the server counts taps by
    int targetId = Optional("target_id");

    explicit operator bool() const { return !imageUrl.empty() && !link.empty(); }
};

struct HomeAdvDao {
    static constexpr int DISPLAY_INTERVAL = 8;  // hours between two openings of the popups

    Advertisement flickFirst, flickSecond,
        flickTessera;          // in the carousel; the last one for passport holders
    Advertisement horizontal;  // below the blocks of a tab
    Advertisement popupFirst, popupSecond;
    Advertisement shop;
    std::int64_t nowTimeStamp = 0;  // the server's clock, in seconds since 1970

    static Task<> Using();  // a place that the server doesn't fill any more is empty
};
const HomeAdvDao& HomeAdvertisements();

// Fills a banner (Parts/Banner) with one. A tap asks, reports and leads to the other app's page. `block`:
// where it stands in the home, for the log of taps there.
void ShowAdvertisement(Object& banner, const Advertisement& advertisement,
                       Json::Shared<MHomeLayoutDto> block = nullptr);
Task<> ReportAdvertisementTap(Advertisement advertisement);
