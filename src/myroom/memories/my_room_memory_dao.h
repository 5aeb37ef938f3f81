// The memories that the reader shares with the character of the room, from the server's last reply. Main
// thread only.
#pragma once

#include "myroom/data/memory_records.h"
#include "platform/scene/task.h"
#include "state/user/reader_state.h"

struct MyRoomMemoryDao {
    struct Count {
        int released = 0, all = 0;  // released: entries that the reader has; all: also locked ones
        Count operator-(const Count& other) const { return {released - other.released, all - other.all}; }
    };

    int charaId = 0;
    std::string charaName;
    // Reward stories are unlocked by affection, event stories in events.
    Count rewardStoryCount, eventStoryCount, albumCount;
    std::vector<MemoryStoryDto> rewardStoryList, eventStoryList;
    std::vector<MemoryAlbumDto> albumList;
    std::vector<MemoryMessageDto> messageList;
    int unplayedMessageFlag = 0;

    // Loads the memories of the room's character from the server. If the call fails, keeps the previous
    // memories, unless they are another character's.
    static Task<> Using();
};
inline ReaderState<MyRoomMemoryDao> roomMemories;
