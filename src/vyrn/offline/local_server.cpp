#include "vyrn/offline/local_server.h"

namespace Vyrn {

void Vyrn_BaseLocalServer::SendCmd(const std::string& cmdId, const std::string& cmdName, const Json& cmdData,
                                   VyrnCallback callback, const std::string& sn, float, const Json& extraLocalData,
                                   const Json&) {
  VyrnReply reply{"", ResultStatus::NetworkError, {}, sn, extraLocalData};
  if (const auto handler = findHandler(m_systemDict, cmdId, cmdName)) {
    reply.vyrnData = handler(cmdData);
    reply.status = ResultStatus::Ok;
  }
  if (callback) callback(reply);
}

}  // namespace Vyrn
