// Runs the action for a tap on one of the vote's banners.
#pragma once

#include "platform/scene/component.h"
#include "vote/data/vote_records.h"

// Runs the banner's action, and logs the tap.
void OnTapVoteBanner(Component& screen, const MVoteAnnounceBannerDto& banner, const std::string& imageUrl);
