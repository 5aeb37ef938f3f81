// The panels with offers after a chapter. Each loads its data, opens if there is something to show, and ends
// when the reader has closed it.
#pragma once

#include "platform/scene/task.h"

namespace RecommendPopupContainer {  // stories that are similar to the last story
Task<> Show();
}
namespace FreeGstoryRecommendPopupContainer {  // stories that cost nothing
Task<> Show();
}
namespace NextStoryFreePopupContainer {  // the next story, which is free to start
Task<> Show();
}
namespace NextGstoryReccomendPopupContainer {  // the next story, and recommended stories
Task<> Show();
}
namespace NextStoryPurchasePopupContainer {  // the next part of a serial
Task<> Show();
}
namespace NextChapterPlayPopupContainer {  // the next chapter, which is free
Task<> ShowPopup();
}
namespace WebStoryPopupContainer {  // a story that continues on a web page
Task<> ShowPopup();
}
