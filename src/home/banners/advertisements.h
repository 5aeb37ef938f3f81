// Banners for the company's other apps. The home loads them when it opens; the shop shows one of them.
#pragma once

#include "core/json/record.h"
#include "platform/scene/task.h"
#include "shell/widgets/banner_picture.h"

struct MHomeLayoutDto;

struct Advertisement : Json::Record {
    std::string imageUrl = Optional("lead_img_path");
    std::string link = Optional("lead_url");
    int targetType = Optional("target_type");  // the server's type of the advertisement, to report taps
    int targetId = Optional("target_id");      // the server's id of the advertisement, to report taps

    // Whether there is an advertisement to show.
    explicit operator bool() const { return !imageUrl.empty() && !link.empty(); }
};

struct HomeAdvDao {
    static constexpr int DISPLAY_INTERVAL = 8;  // hours until the popups may open again

    // Advertisements in the carousel of large banners. Only readers with a passport account see flickTessera.
    Advertisement flickFirst, flickSecond, flickTessera;
    Advertisement horizontal;               // a banner below a tab's blocks
    Advertisement popupFirst, popupSecond;  // popups over the home
    Advertisement shop;
    std::int64_t nowTimeStamp = 0;  // the server's clock, in seconds since 1970

    static Task<> Using();  // after a failure, there are none
};
const HomeAdvDao& HomeAdvertisements();

// Shows an advertisement in a banner (Parts/Banner). After a tap, the reader is asked before the browser
// opens. `block` is the home's block with the banner, for the log of taps.
void ShowAdvertisement(Object& banner, const Advertisement& advertisement,
                       Json::Shared<MHomeLayoutDto> block = nullptr);
Task<> ReportAdvertisementTap(Advertisement advertisement);
