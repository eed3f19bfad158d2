// Includes every kind of element, and the rows of lists.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Rows.h"
#include "engine/ui/ScrollList.h"
#include "engine/ui/Slider.h"
