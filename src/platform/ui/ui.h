// Includes the components that most screens use. Controls and lists have their own headers.
#pragma once

#include "platform/ui/anchors.h"
#include "platform/ui/button.h"
#include "platform/ui/camera.h"
#include "platform/ui/label.h"
#include "platform/ui/panel.h"
#include "platform/ui/sprite.h"
#include "platform/ui/texture.h"
#include "platform/ui/touch_area.h"
#include "platform/ui/tween.h"
#include "platform/ui/ui_root.h"
