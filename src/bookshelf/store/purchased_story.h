// A story that the reader has bought, as a row of the device's table "bookshelf_purchased".
#pragma once

#include "core/json/json.h"
#include "core/storage/sqlite/sqlite_record.h"

struct UBookshelfPurchased : SqlKit::DescribedRecord<UBookshelfPurchased> {
    int gstory_id = 0;
    std::string caption;
    std::optional<DateTime> get_date, release_date, play_date;  // the year 1 if the server has sent no date
    int title_id = 0;
    std::string chara_name;
    int read_status = 0;  // a Bookshelf::READ_TYPE
    // From the catalogue, which may drop the story later. Empty if the catalogue has never had the story.
    std::string story_name, detail;
    int story_type = 0;  // kind of story, such as MGstoryDao::TYPE_MAIN
    std::string image_url;
    int del_flag = 0;  // not used, but a column of the table

    // Reads a story from a reply. Returns nothing if it is invalid.
    static std::optional<UBookshelfPurchased> Read(const Json::Value& reply);

    bool HasCatalogueData() const { return !image_url.empty(); }  // false if only the server's reply is known
    bool AddCatalogueData();                                      // false if the catalogue lacks the story
};
BOOST_DESCRIBE_STRUCT(UBookshelfPurchased, (),
                      (gstory_id, caption, get_date, release_date, play_date, title_id, chara_name,
                       read_status, story_name, detail, story_type, image_url, del_flag))
