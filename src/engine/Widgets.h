// Every kind of element.
#pragma once

#include "engine/Button.h"
#include "engine/Canvas.h"
#include "engine/Image.h"
#include "engine/Interface.h"
#include "engine/Label.h"
#include "engine/ScrollList.h"
#include "engine/Slider.h"
