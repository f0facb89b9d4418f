#include "framework/game/bars/machine_id_transfer.h"

#include "app/config/game_config.h"

PX_MachineIDTransfer& PX_MachineIDTransfer::Instance() {
  static PX_MachineIDTransfer the;
  return the;
}

std::string PX_MachineIDTransfer::mainUrl() {
  return plexaslib::GameConfig_PX::GetData().find("/GameConfig/MachineApiUrl").text();
}
