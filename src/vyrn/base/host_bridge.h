#pragma once

#include <map>

#include "engine/engine.h"

namespace VyrnSDK {

// Takes messages of a host that the client runs in: {"cmd": ..., "data": ...}. There is no way back to it.
class UFlash : public Component {
 public:
  using ReceiveCallback = Callback<void(const std::string& cmd, const std::string& data)>;

  static UFlash& Instance();  // the scene's, else one on an object "UFlash" that stays when scenes go
  void setReceiveCallBack(const std::string& cmd, ReceiveCallback call) { m_receiveCBs[cmd] = std::move(call); }
  void receiveF2UCmd(const std::string& jsonCmdStr);  // throws when it is no JSON object; unknown commands are dropped
  METHODS(receiveF2UCmd)

 private:
  std::map<std::string, ReceiveCallback> m_receiveCBs;
};

}  // namespace VyrnSDK
