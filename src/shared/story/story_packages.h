// The resource packages of stories: materials that a title or a story shares between its chapters.
#pragma once

#include "core/download/tc_download_api_handler.h"

namespace StoryPackages {

using OnProgress = Tacet::TcDownloadUtility::TcDownloadApiHandler::OnAction;

// Brings the packages of a story up to date, then deletes those of titles that nobody has opened for long.
// A failure is only reported.
Task<> Refresh(int titleId, int gstoryId, OnProgress onProgress = {});

}  // namespace StoryPackages
