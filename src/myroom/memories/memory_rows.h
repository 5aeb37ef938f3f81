// Fills the panel of the memories popup with entries. Each new MemoryRows removes the previous entries.
#pragma once

#include "myroom/memories/my_room_memory_dao.h"

class Object;

class MemoryRows {
public:
    // `hidesLocked`: leaves out locked entries.
    MemoryRows(Object& panel, bool hidesLocked);

    // Shows the stories that affection unlocks.
    void ShowRewardStories(const std::vector<MemoryStoryDto>& stories) const;
    // Shows the stories from events. Returns the number of all other stories in the list, which aren't shown.
    MyRoomMemoryDao::Count ShowEventStories(const std::vector<MemoryStoryDto>& stories) const;
    void ShowAlbum(const std::vector<MemoryAlbumDto>& pictures) const;
    void ShowMessages(const std::vector<MemoryMessageDto>& messages) const;

    bool IsEmpty() const;

private:
    // False if the entry is locked and the filter hides locked entries.
    bool PassesFilter(int releaseFlag) const { return !hidesLocked_ || releaseFlag != 0; }
    Object& AddRow(const char* kind, int sortNumber) const;  // adds a copy of the template `kind`
    // Adds a story's row. Returns null if the story isn't in the catalogue.
    Object* AddStory(const MemoryStoryDto& story, const std::string& details) const;

    Object& panel_;
    bool hidesLocked_;
};
