// Places a web page on the screen. It isn't part of the scene, so its position is in pixels.
#pragma once

#include "platform/web/web_view.h"

namespace Tacet::TcWebViewUtility {

using Margins = WebView::Margins;

// Creates a hidden web view. `callback` gets the messages that its page sends.
WebView* CreateObject(std::function<void(const std::string&)> callback);

// Returns the margins of a view with this size in the app's units (480 x 854), on a screen with these
// proportions, moved up by `alignTop` units.
Margins ViewSize(int aspectRatio_W, int aspectRatio_H, float viewHeight, float viewWidth, float alignTop);
// Returns the margins of a view in the largest box with these proportions. The margins inside the box are
// shares of its size.
Margins ViewMargins(int aspectRatio_W, int aspectRatio_H, float topMargin, float bottomMargin,
                    float widthMargin);

inline void TcSetViewSize(WebView& webView, int aspectRatio_W, int aspectRatio_H, float viewHeight,
                          float viewWidth, float alignTop) {
    webView.SetMargins(ViewSize(aspectRatio_W, aspectRatio_H, viewHeight, viewWidth, alignTop));
}

inline void TcSetMargines(WebView& webView, int aspectRatio_W, int aspectRatio_H, float topMargin,
                          float bottomMargin, float widthMargin) {
    webView.SetMargins(ViewMargins(aspectRatio_W, aspectRatio_H, topMargin, bottomMargin, widthMargin));
}

}  // namespace Tacet::TcWebViewUtility
