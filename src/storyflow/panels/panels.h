// What a reader is offered after a chapter. Each panel asks the server first, opens when it has something to
// show, and ends when the reader has closed it.
#pragma once

#include "platform/scene/task.h"

namespace RecommendPopupContainer {  // stories like the one that was read
Task<> Show();
}
namespace FreeGstoryRecommendPopupContainer {  // stories that cost nothing
Task<> Show();
}
namespace NextStoryFreePopupContainer {  // the next story. The home offers it again, once.
Task<> Show();
}
namespace NextGstoryReccomendPopupContainer {  // ... beside recommended ones
Task<> Show();
}
namespace NextStoryPurchasePopupContainer {  // the next part of a serial
Task<> Show();
}
namespace NextChapterPlayPopupContainer {
Task<> ShowPopup();
}
namespace WebStoryPopupContainer {  // a story that goes on on a page outside the app
Task<> ShowPopup();
}
