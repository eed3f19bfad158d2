#pragma once

#include <string>
#include <string_view>

// Where a file of the project lies: ProjectFolder("/assets/data").
std::string ProjectFolder(std::string_view path = "");
