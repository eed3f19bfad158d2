#include "app/Installers.h"
#include "engine/program/Program.h"

int main(int argc, char** argv) { return engine::RunProgram(argc, argv, app::ProjectInstaller::Install); }
