// What other screens may open of the reader's album: pictures to be looked at and saved, voices, music.
#pragma once

#include "core/json/record.h"

// What somebody says when a still is touched.
struct TouchVoiceInfoDto : Json::Record {
    std::string touchPosition = OwnKey();  // names the place
    std::string voiceFileName = Optional("voice_file_name");
    std::string displayComment = Optional("display_comment");
};

namespace Album {

// Over the current screen, by its address.
void ShowPicture(const std::string& url, bool canSave);
void ShowTouchVoices(const std::string& url, const std::vector<TouchVoiceInfoDto>& voices);

// Until the reader closes it, by its path on the content server. `closed` may go on with other music.
enum class Music { Plain, OfRoom };
void PlayMusic(const std::string& path, Music kind, std::function<void()> closed = {});

}  // namespace Album
