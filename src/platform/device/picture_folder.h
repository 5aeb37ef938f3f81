// Saves pictures where the reader's other programs look for them.
#pragma once

#include "platform/device/service.h"

class PictureFolder {
public:
    virtual ~PictureFolder() = default;
    // Saves a picture in an album, which is a subfolder. If another picture has the same name, the new one
    // gets a number. False if it can't be saved.
    virtual bool Save(std::string_view album, std::string_view name, std::string_view bytes);
};
