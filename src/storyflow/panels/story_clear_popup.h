// The popup after a story. It has a panel for each kind of offer, and shows one of them:
//
//     co_await StoryClearPopup::Open(StoryClearPopup::RECCOMNED, [&](Offer offer) {
//         SetText(offer.panel, "HeaderLabel", Message::RecommendPopupMessage);
//     });
#pragma once

#include "platform/scene/component.h"

class StoryClearPopup : public Component {
public:
    enum CLEAR_POPUP_TYPE {
        NEXTSTORY = 1,    // with stars for the one that was read
        GSTORY,           // the rest of the story, for points
        RECCOMNED,        // like what was read
        REVIEW,           // stars
        GSTORYRECOMMEND,  // the next story, and others
        NEXTGSTORYFREE,   // the next story
        FREEGSTORYRECOMMEND,
        NEXTSTORYPURCHASE,  // the next part of a serial
        NEXTCHAPTERPLAY,
        ALLCHOICEEXCHANGE,  // all answers of a story, for hearts
        WEBSTORY,           // the page on which the story goes on
    };

    struct Offer {
        Object& panel;
        StoryClearPopup& popup;  // for what the panel starts

        void SetButton(std::string_view name, const std::string& caption, std::function<void()> tap) const;
    };
    // Opens with one panel, which `fill` prepares, and ends when the reader has closed it.
    static Task<> Open(CLEAR_POPUP_TYPE type, std::function<void(Offer offer)> fill);

    // What a tap on the close button does first: it closes the popup itself.
    void SetClose(std::function<void()> close) { close_ = std::move(close); }
    void OnTapCloseutton();

protected:
    void OnCreate() override;

private:
    std::function<void()> close_;
};
