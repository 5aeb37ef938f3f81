// A column of stories' cards, as story lists and whole lists have it. It stands on the table that holds the
// cards; the template is below the same parent.
#pragma once

#include "home/blocks/taps.h"
#include "platform/scene/layout.h"
#include "shared/story/story_row.h"

class StoryCards : public Component {
public:
    // Whose list it is: in this the lists differ.
    class Owner {
    public:
        virtual void ShowPopupStoryDetail(const HomeLayoutBannerItem& card) = 0;
        virtual HomeTaps::Route Route() const = 0;  // from here into a story or to its prompts
        virtual void OnStoryStart() {}
        // What a card offers if its chapters don't open over time for this reader.
        virtual RowButtons Describe(const MGstoryDto& story) const = 0;

    protected:
        ~Owner() = default;
    };
    void SetOwner(Owner& owner) { owner_ = &owner; }  // somewhere above

    // Null where the catalogue doesn't have the story. `choice`: its chapters open over time.
    Object* Add(std::string name, int gstoryId, const ScenarioChoiceStoryDto* choice = nullptr);
    void ShowButtons();  // again: prices may have changed

protected:
    void OnCreate() override;

private:
    struct Card {
        Ref<Object> object;
        int gstoryId = 0;
        std::optional<ScenarioChoiceStoryDto> choice;
    };

    void ShowButtons(const Card& card);
    Task<> Follow(StoryAction action, int gstoryId);

    Owner* owner_ = nullptr;
    Ref<Template> shape_;  // of a card
    std::vector<Card> cards_;
};
