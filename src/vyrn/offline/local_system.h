#pragma once

#include <map>
#include <string>

#include "engine/core/json.h"

namespace Vyrn {

// The commands of one module, answered without the platform.
class Vyrn_BaseLocalServerSystem : public eng::Thing {
 public:
  using Handler = eng::Callback<eng::Json(const eng::Json& cmdData)>;
  std::string cmdID;
  std::map<std::string, Handler> CallBackDict;

  explicit Vyrn_BaseLocalServerSystem(std::string id) : cmdID(std::move(id)) {}
  void registerCmd(const std::string& cmdName, Handler callBack) { CallBackDict[cmdName] = std::move(callBack); }
};

}  // namespace Vyrn
