// A page of the game's social network. Fill() adds a copy of the page's template for each record.
#pragma once

#include "platform/scene/layout.h"
#include "platform/ui/lists/arrangement.h"
#include "platform/ui/lists/scroll_view.h"
#include "platform/ui/ui.h"

namespace Pirou::SeekStory {

class FindFriendPageManager;
class FindFriendRoot;

// PostImageDetail is a post's picture, enlarged on top of a page.
enum class PageType { Home = 1, Timeline, Profile, Friends, Post, PostImageDetail };

class FindFriendPageBase : public Component {
public:
    virtual PageType Type() const = 0;
    virtual void OnEnterPage(int id) = 0;  // `id`: the person or the post to show
    virtual void OnExitPage();             // removes the entries

protected:
    template <class Cell, class Record>
    void Fill(const std::vector<Record>& records) {
        auto* list = Host().First<Table>();
        for (const Record& record : records) {
            Object* cell = Host().First<Template>()->Make(&list->Host());
            cells_.emplace_back(cell);
            cell->Get<Cell>()->SetData(record);
        }
        list->Reposition();
        Host().First<ScrollView>()->ResetPosition();
    }

    FindFriendRoot& Root() const;
    FindFriendPageManager& Pages() const;

private:
    std::vector<Ref<Object>> cells_;
};

}  // namespace Pirou::SeekStory
