// A story that the reader has bought, as the device keeps it: a row of the table "bookshelf_purchased".
#pragma once

#include "core/json/json.h"
#include "core/storage/sqlite/sqlite_record.h"

struct UBookshelfPurchased : SqlKit::DescribedRecord<UBookshelfPurchased> {
    int gstory_id = 0;
    std::string caption;
    std::optional<DateTime> get_date, release_date, play_date;  // the year 1 where the server has none
    int title_id = 0;
    std::string chara_name;
    int read_status = 0;
    // From the catalogue, which may lose the story later. Empty until it has known it.
    std::string story_name, detail;
    int story_type = 0;
    std::string image_url;
    int del_flag = 0;

    // As a reply has it. None where that can't be read.
    static std::optional<UBookshelfPurchased> Read(const Json::Value& reply);

    bool IsDescribed() const { return !image_url.empty(); }
    bool Describe();  // as the catalogue does. False where that doesn't know the story
};
BOOST_DESCRIBE_STRUCT(UBookshelfPurchased, (),
                      (gstory_id, caption, get_date, release_date, play_date, title_id, chara_name,
                       read_status, story_name, detail, story_type, image_url, del_flag))
