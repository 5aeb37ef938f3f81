// Runs the action for a tap on one of the vote's banners, and logs the tap.
#pragma once

#include "platform/scene/component.h"
#include "vote/data/vote_records.h"

void OnTapVoteBanner(Component& screen, const MVoteAnnounceBannerDto& banner, const std::string& imageUrl);
