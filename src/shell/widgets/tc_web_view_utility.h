// Where a web page lies on the screen. It isn't part of the scene, so it takes its place in pixels.
#pragma once

#include "platform/web/web_view.h"

namespace Tacet::TcWebViewUtility {

using Margins = WebView::Margins;

// Hidden at first, on an object of the scene. `callback` gets what the page sends.
WebView* CreateObject(std::function<void(const std::string&)> callback);

// Of a view so large on the 480 x 854 units of the app, on a screen of these proportions, moved up by
// `alignTop` units.
Margins ViewSize(int aspectRatio_W, int aspectRatio_H, float viewHeight, float viewWidth, float alignTop);
// Margins as shares of the largest box of these proportions on the screen.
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
