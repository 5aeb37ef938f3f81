// The banners in the room, which change automatically.
#pragma once

#include "platform/ui/ui.h"
#include "state/user/my_room_dao.h"

class MyRoomAnnounceContainer : public Component {
public:
    void setBanner(const std::vector<BannerListDto>& banners);

private:
    void OnTapBanner(const BannerListDto& banner);
};
