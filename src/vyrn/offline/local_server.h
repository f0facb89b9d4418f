#pragma once

#include "vyrn/http/http_system.h"
#include "vyrn/offline/local_system.h"

namespace Vyrn {

// Stands in for the platform behind command systems. Derive, keep the modules' systems as members, and register them:
//
//   struct QuestServer : Vyrn_BaseLocalServer {
//     Vyrn_BaseLocalServerSystem quests{"Quest"};
//     QuestServer() {
//       quests.registerCmd("GET_INFO", [](const Json&) { return Json::object().set("done", 3); });
//       registerSystem(quests);
//     }
//   };
//   VyrnBaseHttpSystem system(std::make_shared<QuestServer>(), "Quest");
//
// It answers within the call. What it doesn't know is a NetworkError.
class Vyrn_BaseLocalServer : public VyrnSystemClientInterface {
 public:
  void registerSystem(Vyrn_BaseLocalServerSystem& system) { m_systemDict[system.cmdID] = system; }
  void SendCmd(const std::string& cmdId, const std::string& cmdName, const Json& cmdData, VyrnCallback callback,
               const std::string& sn, float timeout, const Json& extraLocalData, const Json& extraData) override;

 private:
  std::map<std::string, Ref<Vyrn_BaseLocalServerSystem>> m_systemDict;  // by module id
};

// The handler of a command among such systems. None: it is missing, which is logged.
template <class System>
typename System::Handler findHandler(const std::map<std::string, Ref<System>>& systems, const std::string& cmdId,
                                     const std::string& cmdName) {
  const auto system = systems.find(cmdId);
  const bool isKnown = system != systems.end() && system->second;
  if (isKnown) {
    const auto handler = system->second->CallBackDict.find(cmdName);
    if (handler != system->second->CallBackDict.end()) return handler->second;
  }
  log::write(log::Failure,
             "LocalServer未註冊該System[ " + cmdId + " ]" + (isKnown ? " 的 Cmd[ " + cmdName + " ]" : ""));
  return {};
}

}  // namespace Vyrn
