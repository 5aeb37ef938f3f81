// The records in the data files of a game. In names, SNS is the game's social network; M stands for data that
// the server defines, and R for a relation of two records.
#pragma once

#include "core/storage/sqlite/sqlite_record.h"

namespace Pirou::SeekStory {

using SqlKit::DescribedRecord;

// A person in the game's social network, with a timeline of posts.
struct MStorySNSTimeline : DescribedRecord<MStorySNSTimeline> {
    int m_story_sns_timeline_id = 0;      // id of the person and their timeline
    std::string name, profile_file_name;  // profile_file_name: the person's picture
    bool base_timeline_flag = false;      // the reader's own timeline
};
BOOST_DESCRIBE_STRUCT(MStorySNSTimeline, (),
                      (m_story_sns_timeline_id, name, profile_file_name, base_timeline_flag))

// A friend in a person's list. It links the person's timeline to the friend's.
struct MStorySNSTimelineLink : DescribedRecord<MStorySNSTimelineLink> {
    int m_story_sns_timeline_link_id = 0;
    int m_story_sns_timeline_id = 0;       // whose friend list it is
    int link_m_story_sns_timeline_id = 0;  // the friend
    std::string name, icon_file_name;
    int mutual_friend_count = 0;
    int sort_number = 0;
};
BOOST_DESCRIBE_STRUCT(MStorySNSTimelineLink, (),
                      (m_story_sns_timeline_link_id, m_story_sns_timeline_id, link_m_story_sns_timeline_id,
                       name, icon_file_name, mutual_friend_count, sort_number))

// An entry in a person's profile.
struct MStorySNSProfile : DescribedRecord<MStorySNSProfile> {
    int m_story_sns_profile_id = 0;
    int m_story_sns_timeline_id = 0;    // the person whose profile it is
    std::string profile_category_name;  // heading of the entry
    int m_effect_set_id = 0;            // effects that play when the entry is seen; 0: none
    std::string icon_file_name, body;
};
BOOST_DESCRIBE_STRUCT(MStorySNSProfile, (),
                      (m_story_sns_profile_id, m_story_sns_timeline_id, profile_category_name,
                       m_effect_set_id, icon_file_name, body))

struct MStorySNSPost : DescribedRecord<MStorySNSPost> {
    // When the post's effects play: when it is seen, or when its picture is opened.
    enum class EffectTriggerType { Default, ShowImage };
    BOOST_DESCRIBE_NESTED_ENUM(EffectTriggerType, Default, ShowImage)

    int m_story_sns_post_id = 0;
    std::string title, icon_file_name, location, post_date, body;  // title and icon: the author's
    std::string post_image_file_name, post_image_thumbnail_file_name;
    int comment_count = 0;
    int link_m_story_sns_timeline_id = 0;  // the author
    int m_effect_set_id = 0;               // 0: the post has no effects
    EffectTriggerType trigger_type = EffectTriggerType::Default;
    int sort_number = 0;
};
BOOST_DESCRIBE_STRUCT(MStorySNSPost, (),
                      (m_story_sns_post_id, title, icon_file_name, location, post_date, body,
                       post_image_file_name, post_image_thumbnail_file_name, comment_count,
                       link_m_story_sns_timeline_id, m_effect_set_id, trigger_type, sort_number))

struct MStorySNSComment : DescribedRecord<MStorySNSComment> {
    int m_story_sns_comment_id = 0;
    int m_story_sns_post_id = 0;
    std::string name, icon_file_name, body, comment_date;  // name and icon: the author's
    int link_m_story_sns_timeline_id = 0;                  // the author
    int m_effect_set_id = 0;                               // effects that play when it is seen; 0: none
    int sort_number = 0;
};
BOOST_DESCRIBE_STRUCT(MStorySNSComment, (),
                      (m_story_sns_comment_id, m_story_sns_post_id, name, icon_file_name, body, comment_date,
                       link_m_story_sns_timeline_id, m_effect_set_id, sort_number))

// Puts a post on a timeline. A post can be on several timelines.
struct RStorySNSPost : DescribedRecord<RStorySNSPost> {
    int r_story_sns_post_id = 0;
    int m_story_sns_timeline_id = 0;  // the person on whose timeline the post appears
    int m_story_sns_post_id = 0;
};
BOOST_DESCRIBE_STRUCT(RStorySNSPost, (), (r_story_sns_post_id, m_story_sns_timeline_id, m_story_sns_post_id))

// One step of a set of effects. Its type decides which table has the details, for example MFeelingEffect.
struct MEffect : DescribedRecord<MEffect> {
    enum class EffectType { Undefined, Notification, Feeling, Evidence, Comment };  // Feeling: a thought
    BOOST_DESCRIBE_NESTED_ENUM(EffectType, Undefined, Notification, Feeling, Evidence, Comment)

    int m_effect_id = 0;
    int m_effect_set_id = 0;
    EffectType effect_type = EffectType::Undefined;
    int sort_number = 0;
};
BOOST_DESCRIBE_STRUCT(MEffect, (), (m_effect_id, m_effect_set_id, effect_type, sort_number))

// A notification in the game, which slides in from above.
struct MNotificationEffect : DescribedRecord<MNotificationEffect> {
    int m_notification_effect_id = 0;
    int m_effect_id = 0;
    std::string body;
};
BOOST_DESCRIBE_STRUCT(MNotificationEffect, (), (m_notification_effect_id, m_effect_id, body))

// A thought of the reader.
struct MFeelingEffect : DescribedRecord<MFeelingEffect> {
    int m_feeling_effect_id = 0;
    int m_effect_id = 0;
    std::string body;
};
BOOST_DESCRIBE_STRUCT(MFeelingEffect, (), (m_feeling_effect_id, m_effect_id, body))

// A step that gives the reader evidence.
struct MEvidenceEffect : DescribedRecord<MEvidenceEffect> {
    enum class EvidenceType { None, Screenshot, SaveImage };  // how the reader saves the evidence
    BOOST_DESCRIBE_NESTED_ENUM(EvidenceType, None, Screenshot, SaveImage)

    int m_evidence_effect_id = 0;
    int m_effect_id = 0;
    int m_evidence_id = 0;  // id of an MStoryEvidence
    std::string icon_file_name;
    EvidenceType get_evidence_type = EvidenceType::None;
    bool auto_close_flag = false;  // the evidence closes without a tap
};
BOOST_DESCRIBE_STRUCT(MEvidenceEffect, (),
                      (m_evidence_effect_id, m_effect_id, m_evidence_id, icon_file_name, get_evidence_type,
                       auto_close_flag))

// Evidence that the reader can find in a game.
struct MStoryEvidence : DescribedRecord<MStoryEvidence> {
    int m_story_evidence_id = 0;
    std::string name;
    bool selectable_flag = false;  // true: the list shows its name, caption and picture
    std::string caption;
    // Icons in the game, for evidence that was found and evidence that wasn't.
    std::string evidence_bar_image_filename, unreleased_icon_file_name;
    // Icons in the list, and the enlarged picture.
    std::string small_icon_file_name, big_icon_file_name, expand_image;
    int sort_number = 0;
};
BOOST_DESCRIBE_STRUCT(MStoryEvidence, (),
                      (m_story_evidence_id, name, selectable_flag, caption, evidence_bar_image_filename,
                       unreleased_icon_file_name, small_icon_file_name, big_icon_file_name, expand_image,
                       sort_number))

}  // namespace Pirou::SeekStory
