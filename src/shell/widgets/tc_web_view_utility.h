// Places a web page on the screen. It isn't part of the scene, so its position is in pixels.
#pragma once

#include "platform/web/web_view.h"

namespace Tacet::TcWebViewUtility {

using Margins = WebView::Margins;

// Creates a hidden web view. `callback` gets the messages that its page sends.
WebView* CreateObject(std::function<void(const std::string&)> callback);

// Returns the margins around a view in the middle of the screen, in pixels. The view's size is in units: the
// largest box with the given proportions that fits on the screen is 480 x 854 units. `alignTop`: units by
// which the view is moved up.
Margins MarginsForSize(int aspectRatio_W, int aspectRatio_H, float viewHeight, float viewWidth,
                       float alignTop);
// Returns the margins, in pixels, of a view inside the largest box with these proportions that fits on the
// screen. `topMargin`, `bottomMargin` and `widthMargin` are shares of the box's height or width.
Margins MarginsForShares(int aspectRatio_W, int aspectRatio_H, float topMargin, float bottomMargin,
                         float widthMargin);

inline void TcSetViewSize(WebView& webView, int aspectRatio_W, int aspectRatio_H, float viewHeight,
                          float viewWidth, float alignTop) {
    webView.SetMargins(MarginsForSize(aspectRatio_W, aspectRatio_H, viewHeight, viewWidth, alignTop));
}

inline void TcSetMargines(WebView& webView, int aspectRatio_W, int aspectRatio_H, float topMargin,
                          float bottomMargin, float widthMargin) {
    webView.SetMargins(MarginsForShares(aspectRatio_W, aspectRatio_H, topMargin, bottomMargin, widthMargin));
}

}  // namespace Tacet::TcWebViewUtility
