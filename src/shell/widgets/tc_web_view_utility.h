// Where a web page lies on the screen. It isn't part of the scene, so it takes its place in pixels.
#pragma once

namespace Tacet::TcWebViewUtility {

struct Margins {  // pixels, from the edges of the screen
    int left = 0, top = 0, right = 0, bottom = 0;
    bool operator==(const Margins&) const = default;
};

// Of a view so large on the 480 x 854 units of the app, on a screen of these proportions, moved up by
// `alignTop` units.
Margins ViewSize(int aspectRatio_W, int aspectRatio_H, float viewHeight, float viewWidth, float alignTop);
// Margins above and below as shares of the screen's height, beside as a share of the width that the
// proportions give.
Margins ViewMargins(int aspectRatio_W, int aspectRatio_H, float topMargin, float bottomMargin,
                    float widthMargin);

template <class WebView>
void TcSetViewSize(WebView& webView, int aspectRatio_W, int aspectRatio_H, float viewHeight, float viewWidth,
                   float alignTop) {
    webView.SetMargins(ViewSize(aspectRatio_W, aspectRatio_H, viewHeight, viewWidth, alignTop));
}

template <class WebView>
void TcSetMargines(WebView& webView, int aspectRatio_W, int aspectRatio_H, float topMargin,
                   float bottomMargin, float widthMargin) {
    webView.SetMargins(ViewMargins(aspectRatio_W, aspectRatio_H, topMargin, bottomMargin, widthMargin));
}

}  // namespace Tacet::TcWebViewUtility
