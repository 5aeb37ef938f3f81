// The tables of a game's two data files, as SQL. The packer leaves some columns empty, such as birthday and
// comment_date.
#pragma once

namespace StoryPacker {

// Tables with the game's social network, and what happens when the reader sees its texts.
constexpr char kNetworkTables[] = R"(
CREATE TABLE m_story_sns_timeline (
    m_story_sns_timeline_id INTEGER PRIMARY KEY, name TEXT, birthday TEXT, location TEXT, profile_file_name TEXT,
    profile_thumbnail_file_name TEXT, base_timeline_flag INTEGER, del_flag INTEGER NOT NULL DEFAULT 0);
CREATE TABLE m_story_sns_timeline_link (
    m_story_sns_timeline_link_id INTEGER PRIMARY KEY, m_story_sns_timeline_id INTEGER,
    link_m_story_sns_timeline_id INTEGER, name TEXT, icon_file_name TEXT, mutual_friend_count INTEGER,
    sort_number INTEGER, del_flag INTEGER NOT NULL DEFAULT 0);
CREATE TABLE m_story_sns_profile (
    m_story_sns_profile_id INTEGER PRIMARY KEY, m_story_sns_timeline_id INTEGER, profile_category_name TEXT,
    m_effect_set_id INTEGER, icon_file_name TEXT, body TEXT, del_flag INTEGER NOT NULL DEFAULT 0);
CREATE TABLE m_story_sns_post (
    m_story_sns_post_id INTEGER PRIMARY KEY, title TEXT, icon_file_name TEXT, location TEXT, post_date TEXT, body TEXT,
    post_image_file_name TEXT, post_image_thumbnail_file_name TEXT, comment_count INTEGER,
    link_m_story_sns_timeline_id INTEGER, m_effect_set_id INTEGER, trigger_type INTEGER, sort_number INTEGER,
    del_flag INTEGER NOT NULL DEFAULT 0);
CREATE TABLE m_story_sns_comment (
    m_story_sns_comment_id INTEGER PRIMARY KEY, m_story_sns_post_id INTEGER, name TEXT, icon_file_name TEXT, body TEXT,
    comment_date TEXT, link_m_story_sns_timeline_id INTEGER, m_effect_set_id INTEGER, sort_number INTEGER,
    del_flag INTEGER NOT NULL DEFAULT 0);
CREATE TABLE r_story_sns_post (
    r_story_sns_post_id INTEGER PRIMARY KEY, m_story_sns_timeline_id INTEGER, m_story_sns_post_id INTEGER,
    del_flag INTEGER NOT NULL DEFAULT 0);
CREATE TABLE m_effect (
    m_effect_id INTEGER PRIMARY KEY, m_effect_set_id INTEGER, effect_type INTEGER, sort_number INTEGER,
    del_flag INTEGER NOT NULL DEFAULT 0);
CREATE TABLE m_notification_effect (
    m_notification_effect_id INTEGER PRIMARY KEY, m_effect_id INTEGER, body TEXT, del_flag INTEGER NOT NULL DEFAULT 0);
CREATE TABLE m_feeling_effect (
    m_feeling_effect_id INTEGER PRIMARY KEY, m_effect_id INTEGER, body TEXT, del_flag INTEGER NOT NULL DEFAULT 0);
CREATE TABLE m_evidence_effect (
    m_evidence_effect_id INTEGER PRIMARY KEY, m_effect_id INTEGER, m_evidence_id INTEGER, evidence_name TEXT,
    icon_file_name TEXT, get_evidence_type INTEGER, auto_close_flag INTEGER, del_flag INTEGER NOT NULL DEFAULT 0);
)";

constexpr char kEvidenceTables[] = R"(
CREATE TABLE m_story_evidence (
    m_story_evidence_id INTEGER PRIMARY KEY, name TEXT, selectable_flag INTEGER, caption TEXT, image_file_name TEXT,
    evidence_bar_image_filename TEXT, small_icon_file_name TEXT, big_icon_file_name TEXT, expand_image TEXT,
    unreleased_icon_file_name TEXT, sort_number INTEGER, del_flag INTEGER NOT NULL DEFAULT 0);
)";

}  // namespace StoryPacker
