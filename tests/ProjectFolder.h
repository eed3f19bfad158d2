#pragma once

#include <string>
#include <string_view>

// The full path of a file of the project: ProjectFolder("/assets/data").
std::string ProjectFolder(std::string_view path = "");
