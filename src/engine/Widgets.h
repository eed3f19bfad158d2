// Every kind of element, and lists of them.
#pragma once

#include "engine/Button.h"
#include "engine/Canvas.h"
#include "engine/Image.h"
#include "engine/Interface.h"
#include "engine/Label.h"
#include "engine/Rows.h"
#include "engine/ScrollList.h"
#include "engine/Slider.h"
