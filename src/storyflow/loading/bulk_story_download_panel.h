// Downloads all scripts of a story, so that it can be read where the connection is poor.
#pragma once

#include "platform/scene/component.h"

class BulkStoryDownloadPanel : public Component {
public:
    void StartStoryDownload(int gstoryId, int titleId) { Start(Download(gstoryId, titleId)); }
    void OnTapCancel();

private:
    Task<> Download(int gstoryId, int titleId);
    void ShowProgress(std::size_t done, std::size_t all) const;
};
