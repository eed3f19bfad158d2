// Every kind of element, and lists of them.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rows.h"
#include "engine/ui/ScrollList.h"
#include "engine/ui/Slider.h"
