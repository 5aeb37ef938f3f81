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
// The jacket of a row: the story's picture fades in, and the title's lettering comes on it.
void LoadJacket(const Object& row, const HomeStory& story);
// As wide as its text, but no wider than this.
void FitWidth(Label& label, float most);
