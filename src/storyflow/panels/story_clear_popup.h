// The popup after a chapter. It has a panel for each type of offer, and shows one of them:
//
//     co_await StoryClearPopup::Open(StoryClearPopup::RECCOMNED, [&](Offer offer) {
//         SetText(offer.panel, "HeaderLabel", Message::RecommendPopupMessage);
//     });
#pragma once

#include "platform/scene/component.h"

class StoryClearPopup : public Component {
public:
    enum CLEAR_POPUP_TYPE {
        NEXTSTORY = 1,        // the next story, and a rating for the last story
        GSTORY,               // the rest of the story, for points
        RECCOMNED,            // recommended stories
        REVIEW,               // a rating
        GSTORYRECOMMEND,      // the next story, and recommended stories
        NEXTGSTORYFREE,       // the next story, which is free to start
        FREEGSTORYRECOMMEND,  // recommended stories that are free
        NEXTSTORYPURCHASE,    // the next part of a serial, or a story's web page
        NEXTCHAPTERPLAY,      // the next chapter, which is free
        ALLCHOICEEXCHANGE,    // all choices of a story, for hearts
        WEBSTORY,             // a story's web page, and recommended stories
    };

    struct Offer {
        Object& panel;
        StoryClearPopup& popup;  // runs the panel's tasks

        void SetButton(std::string_view name, const std::string& caption, std::function<void()> tap) const;
    };
    // Opens the popup with one panel, which `fill` prepares. Ends when the reader has closed it.
    static Task<> Open(CLEAR_POPUP_TYPE type, std::function<void(Offer offer)> fill);

    // Replaces the action of the close button. `close` must close the popup itself.
    void SetCloseAction(std::function<void()> close) { closeAction_ = std::move(close); }
    void OnTapCloseutton();

protected:
    void OnCreate() override;

private:
    std::function<void()> closeAction_;
};
