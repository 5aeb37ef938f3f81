// Fills the panel of the memories popup with entries. Each new MemoryRows removes the previous entries.
#pragma once

#include "myroom/memories/my_room_memory_dao.h"

class Object;
struct MGstoryDto;  // a story of the catalogue
struct MTitleDto;   // a title of the catalogue

class MemoryRows {
public:
    // `onlyOwn`: leaves out locked entries.
    MemoryRows(Object& panel, bool onlyOwn);

    void ShowRewardStories(const std::vector<MemoryStoryDto>& stories) const;
    // Returns the number of stories that aren't from events. They aren't shown, but the server's count
    // includes them.
    MyRoomMemoryDao::Count ShowEventStories(const std::vector<MemoryStoryDto>& stories) const;
    void ShowAlbum(const std::vector<MemoryAlbumDto>& pictures) const;
    void ShowMessages(const std::vector<MemoryMessageDto>& messages) const;

    bool IsEmpty() const;

private:
    bool IsWanted(int releaseFlag) const { return !onlyOwn_ || releaseFlag != 0; }
    Object& AddRow(const char* kind, int sortNumber) const;  // adds a copy of the template `kind`
    // Returns null if the story isn't in the catalogue.
    Object* AddStory(const MemoryStoryDto& story, const std::string& details) const;

    Object& panel_;
    bool onlyOwn_;  // hides entries that are still locked
};
