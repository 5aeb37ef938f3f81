// The entries of the memories, in the panel that the popup has for them. A new list takes the place of the
// one before.
#pragma once

#include "myroom/memories/my_room_memory_dao.h"

class Object;
struct MGstoryDto;
struct MTitleDto;

class MemoryRows {
public:
    // `onlyOwn`: without what is still locked.
    MemoryRows(Object& panel, bool onlyOwn);

    void ShowRewardStories(const std::vector<MemoryStoryDto>& stories) const;
    // Returns how many of them don't belong there: the server counts them, too.
    MyRoomMemoryDao::Count ShowEventStories(const std::vector<MemoryStoryDto>& stories) const;
    void ShowAlbum(const std::vector<MemoryAlbumDto>& pictures) const;
    void ShowMessages(const std::vector<MemoryMessageDto>& messages) const;

    bool IsEmpty() const;

private:
    bool IsWanted(int releaseFlag) const { return !onlyOwn_ || releaseFlag != 0; }
    Object& Add(const char* kind, int sortNumber) const;
    Object* AddStory(const MemoryStoryDto& story, const std::string& details) const;

    Object& panel_;
    bool onlyOwn_;
};
