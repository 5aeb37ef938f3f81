// The folder in which the reader's other programs look for pictures.
#pragma once

#include "platform/device/service.h"

class PictureFolder {
public:
    virtual ~PictureFolder() = default;
    // Into an album within it. Another picture of the same name stays as it is: then this one gets a number.
    // False where it can't be kept there.
    virtual bool Save(std::string_view album, std::string_view name, std::string_view bytes);
};
