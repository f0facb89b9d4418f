#pragma once

#include "vyrn/http/http_system.h"

// Tells the operator's platform that the player enters or leaves one of its games, and asks it for the player's money
// there.
class PX_VyrnLobbyBaseSystem : public Vyrn::VyrnBaseHttpSystem {
 public:
  // One of the two is called, once: with the answer, whose "Code" below 0 is a refusal, or with the request when no
  // answer came; its "Code" is -1 when the platform knows the player no longer, and else there is none. Who sends the
  // same command again meanwhile takes the place of the one before.
  using Answer = Callback<void(const Json&)>;

  explicit PX_VyrnLobbyBaseSystem(Ref<Vyrn::VyrnClient>);
  ~PX_VyrnLobbyBaseSystem() override;

  void SendEnterVyrnGame(const std::string& gameName, Answer success, Answer error);
  void SendLeaveVyrnGame(const std::string& gameName, Answer success, Answer error);
  void SendGetAssest(Answer success, Answer error);  // the money: "Asset"

 private:
  struct Callbacks {
    Answer success, error;
  };
  void send(const std::string& cmdName, Json data, Callbacks);
  Callbacks take(const std::string& cmdName);
  void onSystemCmdErrorEvent(Vyrn::ResultStatus, const Command&);

  std::map<std::string, Callbacks> m_waiting;  // by command name
};
