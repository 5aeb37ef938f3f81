// Fills the panel of the memories popup with entries. Each new MemoryRows removes the previous entries.
#pragma once

#include "myroom/memories/my_room_memory_dao.h"

class Object;

class MemoryRows {
public:
    MemoryRows(Object& panel, bool hidesLocked);

    void ShowRewardStories(const std::vector<MemoryStoryDto>& stories) const;
    // Shows the stories from events. Returns the number of all other stories in the list, which aren't shown.
    MyRoomMemoryDao::Count ShowEventStories(const std::vector<MemoryStoryDto>& stories) const;
    void ShowAlbum(const std::vector<MemoryAlbumDto>& pictures) const;
    void ShowMessages(const std::vector<MemoryMessageDto>& messages) const;

    bool IsEmpty() const;

private:
    bool PassesFilter(int releaseFlag) const { return !hidesLocked_ || releaseFlag != 0; }
    Object& AddRow(const char* kind, int sortNumber) const;
    // Returns null if the story isn't in the catalogue.
    Object* AddStory(const MemoryStoryDto& story, const std::string& details) const;

    Object& panel_;
    bool hidesLocked_;
};
