// What the blocks of the home have in common.
#pragma once

#include "home/screen/layout/home_block.h"
#include "platform/ui/ui.h"
#include "state/master/master_dao.h"

// A story of the catalogue with its title. False where either is missing: it isn't shown then.
struct HomeStory {
    explicit HomeStory(int gstoryId);
    explicit operator bool() const { return story && title; }

    Json::Shared<MGstoryDto> story;
    Json::Shared<MTitleDto> title;
};

// The line above a block: "ContentHeader" with its "Label" and "Icon". Gone where there is no text.
void FillHeader(const Object& block, const MHomeLayoutDto& layout);
// The picture of a story in a row: `picture` fades in over "Loading", with the title's lettering on it.
void LoadPictures(const Object& row, std::string_view picture, const HomeStory& story);
// As wide as its text, but no wider than this.
void FitWidth(Label& label, float most);
