// Where the server keeps the app's resources and how long they are cached, according to its last reply.
#pragma once

#include <boost/describe/enum.hpp>

#include "core/json/json.h"

namespace MasterDao {

// Selects the kind of a resource. KEY: the server's table with the name of the file. SUB_KEY: the column in
// this table, or a type of cache. Both decide in which folder the server keeps the file, and how the app
// caches it.
BOOST_DEFINE_ENUM_CLASS(KEY, none, common, m_home_announce_banner, m_home_feature_layout_group, m_home_layout,
                        m_home_layout_new_gstory, m_title, m_chara, m_title_announce_banner, m_title_layout,
                        m_gstory, m_album, m_bgm, m_illust, m_movie, m_voice_file, m_dlc_version,
                        m_more_popup_header, m_top_image, m_bundle, m_bundle_get_item, m_daily_free,
                        m_daily_free_chara, m_vote, m_vote_announce_banner, m_vote_chara, m_vote_fever,
                        m_vote_image, m_vote_help, m_vote_event, m_novel, m_profile_image, m_coupon,
                        m_challenge_clear_bonus)
BOOST_DEFINE_ENUM_CLASS(SUB_KEY, none, weekly, persistent, myroom, image_file_name, thumbnail_file_name,
                        download_file_name, introduction_file_name, button_image_file_name,
                        chara_image_file_name, chara_introduction_image_file_name, file_data, file_path,
                        icon_image_file_name, common_file_name, background_image_file_name,
                        bonus_item_image_file_name)

// Reads the "config_data" of a reply.
void CheckConfigData(const Json::Value& data);

// Returns the URL of a resource, given its file name or path. Empty if the path is empty or contains
// "UNKNOWN".
std::string SetPathUrl(std::string_view path, KEY key = KEY::none, SUB_KEY subKey = SUB_KEY::none,
                       int titleId = 0, int gstoryId = 0, int voteId = 0);
// Returns the folder in which the server keeps files of this kind.
std::string GetSrcFilePath(KEY key, SUB_KEY subKey, int titleId, int gstoryId);
std::string GetVoteSrcFilePath(KEY key, SUB_KEY subKey, int voteId);
// Returns the URL with the type of cache added to its query.
std::string SetCacheType(KEY key, SUB_KEY subKey, std::string_view url);

const std::string& SRC_DOMAIN();  // address of the server's resources; ends in a slash
std::string FooterVipMessage();   // not used
const std::string& MPolicyVersion();
int MCacheKeepDays();  // days that files stay in the weekly cache
int MCacheStoryResourceKeepDays();
std::int64_t MCacheSizeLimit();     // bytes; limit of the cache folder "Size"
std::string MCacheTypeParamName();  // name of the query parameter with the type of cache
int MShowZephTransferButton();      // 1: the title screen offers to transfer purchases

}  // namespace MasterDao
