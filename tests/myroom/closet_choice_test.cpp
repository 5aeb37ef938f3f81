/*
 * Checks how the closet collects choices tab by tab before they are saved. StartTab takes a tab's
 * items with those in use, Tap changes the choice, and the class then gives the names that changed
 * and the fields to send. A dress replaces the one before, comment packs are switched one by one,
 * and music can be switched off.
 */
#include "myroom/closet/closet_choice.h"

#include <gtest/gtest.h>

using Room::TAB;

namespace {

ClosetItemDto Thing(int id, const char* name, bool isInUse = false) {
    ClosetItemDto item{};
    item.id = id;
    item.name = name;
    item.activeFlag = isInUse ? 1 : 0;
    item.releaseFlag = 1;
    return item;
}

const ClosetItemDto kCoat = Thing(1, "上着", true), kCardigan = Thing(2, "カーディガン");
const ClosetItemDto kMorning = Thing(3, "朝の言葉", true), kNight = Thing(4, "夜の言葉");
const ClosetItemDto kRain = Thing(5, "雨", true), kRiver = Thing(6, "川");

// Both arrays run in parallel: an id belongs to the type at the same position.
Json::Object Sent(Json::Array types, Json::Array ids) {
    return {{"setting_type", std::move(types)}, {"setting_id", std::move(ids)}};
}

}  // namespace

TEST(ClosetChoice, OnlyChoicesInOpenedTabsAreSentToTheServer) {
    ClosetChoice choice;
    EXPECT_EQ(choice.FieldsForServer(), Sent({}, {}));
    choice.StartTab(TAB::DRESS_TAB, {kCoat, kCardigan});
    EXPECT_EQ(choice.ChangedItemNames(), "");
    // An opened tab is sent even if nothing changed, here with the coat in use.
    EXPECT_EQ(choice.FieldsForServer(), Sent({1}, {1}));
    choice.Tap(TAB::DRESS_TAB, kCardigan);
    EXPECT_EQ(choice.ChangedItemNames(), "カーディガン\n");
    EXPECT_EQ(choice.FieldsForServer(), Sent({1}, {2}));
    choice.Tap(TAB::DRESS_TAB, kCoat);  // the dress that is in use already
    EXPECT_EQ(choice.ChangedItemNames(), "");
}

// A comment pack contains things that the character says.
TEST(ClosetChoice, SeveralCommentPacksCanBeActiveAtOnce) {
    ClosetChoice choice;
    choice.StartTab(TAB::COMMENT_PACK_TAB, {kMorning, kNight});
    choice.Tap(TAB::COMMENT_PACK_TAB, kNight);
    EXPECT_EQ(choice.FieldsForServer(), Sent({2, 2}, {3, 4}));
    choice.Tap(TAB::COMMENT_PACK_TAB, kMorning);
    // Both packs differ from the start by now: 4 was added, and 3, which was in use, was taken
    // off.
    EXPECT_EQ(choice.ChangedItemNames(), "夜の言葉\n朝の言葉（外す）\n");
    choice.Tap(TAB::COMMENT_PACK_TAB, kNight);
    // No pack is left, which is sent as one pair with id 0 instead of empty arrays.
    EXPECT_EQ(choice.FieldsForServer(), Sent({2}, {0}));
}

TEST(ClosetChoice, MusicCanBeTurnedOff) {
    ClosetChoice choice;
    choice.StartTab(TAB::BACKGROUNDMUSIC_TAB, {kRain, kRiver});
    choice.Tap(TAB::BACKGROUNDMUSIC_TAB, kRiver);
    // Swapping rain for river names just the new music; rain isn't listed as taken off.
    EXPECT_EQ(choice.ChangedItemNames(), "川\n");
    choice.Tap(TAB::BACKGROUNDMUSIC_TAB, kRiver);  // turns all music off, also the room's own
    EXPECT_EQ(choice.ChangedItemNames(), "雨（外す）\n");
    EXPECT_EQ(choice.FieldsForServer(), Sent({4}, {0}));
}
