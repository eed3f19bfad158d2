#include "ProjectFolder.h"

std::string ProjectFolder(std::string_view path) { return SOURCE_DIR + std::string(path); }
