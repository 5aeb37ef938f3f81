// What the server last said of the memories that the reader shares with the character of the room. Main
// thread only.
#pragma once

#include "myroom/data/memory_records.h"
#include "platform/scene/task.h"
#include "state/user/reader_state.h"

struct MyRoomMemoryDao {
    struct Count {
        int released = 0, all = 0;
        Count operator-(const Count& other) const { return {released - other.released, all - other.all}; }
    };

    int charaId = 0;  // whose they are
    std::string charaName;
    Count rewardStories, eventStories, album;
    std::vector<MemoryStoryDto> rewardStoryList, eventStoryList;
    std::vector<MemoryAlbumDto> albumList;
    std::vector<MemoryMessageDto> messageList;
    int unplayedMessageFlag = 0;  // 1: some of the messages

    // Afterwards they are those of the room's character; none where the server has never told of them.
    static Task<> Using();
};
inline ReaderState<MyRoomMemoryDao> roomMemories;
