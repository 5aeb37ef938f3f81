/*
 * Checks how brackets in a chat message decide its kind and its visible text, and how file names
 * decide the use of a chat's pictures.
 */
#include "reader/chat/chat_message.h"

#include <gtest/gtest.h>

namespace {

TEST(ChatMessageTest, BracketsDistinguishSpeechThoughtsAndNarration) {
    // Empty speech remains speech, but empty round brackets are narration. So is a message with a
    // line break inside its brackets, although they are still removed.
    const struct {
        const char* message;
        ChatMessageKind kind;
        const char* shown;
    } cases[]{
        {"「おはよう」", ChatMessageKind::Speech, "おはよう"},
        {"「」", ChatMessageKind::Speech, ""},
        {"「うん」（嘘だ）", ChatMessageKind::Speech, "うん嘘だ"},  // speech takes precedence
        {"（どうして）", ChatMessageKind::Thought, "どうして"},
        {"(why)", ChatMessageKind::Thought, "why"},
        {"()", ChatMessageKind::Narration, ""},
        {"<bird.png>", ChatMessageKind::Stamp, "<bird.png>"},
        {"「二行に\nわたる」", ChatMessageKind::Narration, "二行に\nわたる"},
        {"雨が降っていた。", ChatMessageKind::Narration, "雨が降っていた。"},
    };
    for (const auto& each : cases) {
        EXPECT_EQ(KindOf(each.message), each.kind) << each.message;
        EXPECT_EQ(RemoveKakko(each.message), each.shown);
    }
}

TEST(ChatMessageTest, TheEndOfAFileNameTellsWhetherAPictureIsAnIconOrAStamp) {
    // Of two icons, the later one is used. Empty names and other endings are passed over.
    const ChatPictures pictures(
        {"", "ren_icon.png", "room.png", "mio_icon.png", "me_heroine.png", "bird_stamp.png"});
    EXPECT_EQ(pictures.icon, "mio_icon.png");
    EXPECT_EQ(pictures.heroine, "me_heroine.png");
    EXPECT_EQ(pictures.stamp, "bird_stamp.png");
}

}  // namespace
