#include "reader/chat/chat_message.h"

#include <gtest/gtest.h>

namespace {

TEST(ChatMessageTest, BracketsDistinguishSpeechThoughtsAndNarration) {
    const struct {
        const char* message;
        ChatMessage kind;
        const char* shown;
    } cases[]{
        {"「おはよう」", ChatMessage::Speech, "おはよう"},
        {"「」", ChatMessage::Speech, ""},
        {"「うん」（嘘だ）", ChatMessage::Speech, "うん嘘だ"},  // speech takes precedence
        {"（どうして）", ChatMessage::Thought, "どうして"},
        {"(why)", ChatMessage::Thought, "why"},
        {"()", ChatMessage::Narration, ""},
        {"<bird.png>", ChatMessage::Stamp, "<bird.png>"},
        {"「二行に\nわたる」", ChatMessage::Narration, "二行に\nわたる"},
        {"雨が降っていた。", ChatMessage::Narration, "雨が降っていた。"},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(KindOf(each.message), each.kind) << each.message;
        EXPECT_EQ(RemoveKakko(each.message), each.shown);
    }
}

TEST(ChatMessageTest, PicturesAreChosenByTheSuffixOfTheirFileName) {
    const ChatPictures pictures(
        {"", "ren_icon.png", "room.png", "mio_icon.png", "me_heroine.png", "bird_stamp.png"});
    EXPECT_EQ(pictures.icon, "mio_icon.png");
    EXPECT_EQ(pictures.heroine, "me_heroine.png");
    EXPECT_EQ(pictures.stamp, "bird_stamp.png");
}

}  // namespace
