// Resource packages of stories: files that the chapters of a title or story share.
#pragma once

#include "core/download/tc_download_api_handler.h"

namespace StoryPackages {

using OnProgress = Tacet::TcDownloadUtility::TcDownloadApiHandler::OnAction;

// Downloads what is missing or outdated in a story's packages, then deletes packages of titles that haven't
// been opened for a long time. Failures are only reported to `onProgress`.
Task<> Refresh(int titleId, int gstoryId, OnProgress onProgress = {});

}  // namespace StoryPackages
