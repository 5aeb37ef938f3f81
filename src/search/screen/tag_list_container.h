// Tags as buttons, in rows that wrap.
#pragma once

#include "platform/ui/lists/flow.h"
#include "shared/home/search_tag_dao.h"

namespace SearchTop {

class TagListContainer : public Component {
public:
    using Tags = std::vector<SearchTagDto::Tag>;

    Event<const SearchTagDto::Tag&> tapped;

    void LineUp(const Tags& tags);  // creates a button for each tag, instead of the current buttons
    void ShowChosen(const Tags& chosen);
    float Height() const { return Get<Flow>()->Height(); }

private:
    std::vector<std::pair<int, Ref<Object>>> buttons_;
};

}  // namespace SearchTop
