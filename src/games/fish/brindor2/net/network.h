#pragma once

#include <map>
#include <set>

#include "games/fish/brindor2/net/game_data.h"
#include "games/fish/common/net/network.h"

namespace BD2 {

std::string messageOf(int32_t errorCode);  // its words, with the code below them

// Carries this game's own records, and hands them on as the shooters' common ones. A bullet's number on the wire is
// given out here; to the game it has a code as everywhere, whose serial is 0 for another seat's special weapons.
class BD2_Network : public fish::BD2Plus_Network {
 public:
  Event<int32_t /*type*/> onWounded;                // a king was hit, and lives
  Event<const pX06_BulletInfo&> onSpecialShot;      // another seat's; and the own drill's, with its walls
  Callback<pX06_HitFishInfo(int16_t sid)> hitInfo;  // of a fish in the path tables

  void Initialize() override;
  void Update(float deltaTime) override;
  void Send_game_info_req(int32_t, int32_t) override;
  // A special weapon's: the record says from which gun it comes, and its places and numbers.
  void Send_special_shot(int32_t code, const pX06_BulletInfo&);
  void forgetNumbers(int32_t code) { m_ids.erase(code); }  // of bullets that have hit nothing
  void Send_Cheat_Req(int32_t item) { m_Link->send(U2G::BRINDOR2_U2G_CHEAT_REQ, item); }

 protected:
  void send(const ShootReq&, Vec2 tap) override;
  void send(const BlastReq&, int32_t bet) override;

 private:
  BD2_GameData& data() const { return dynamic_cast<BD2_GameData&>(*m_GameData); }
  void Recv_JoinLobbyComplete(const pX06_ThemeSettings&);
  void Recv_Game_Info_Ack(const GameInfoAck&);
  void refuseTable(int32_t result);
  void Recv_ScriptUpdate(int32_t mode, const std::vector<pX06_MainScriptInfo>&);
  void Recv_BulletUpdate(const std::vector<pX06_BulletInfo>&);
  void Recv_BlastUpdate(const std::vector<pX06_BlastResultInfo>&);
  void Recv_ShootAck(const ShootAck&);
  void Recv_ChargeFailed(const fish::ChargeFailed&);
  void Recv_BlastAck(GameLink::Command&);
  fish::BlastResultInfo resultOf(const pX06_BlastResultInfo&);
  int32_t codeOf(int32_t seat, int32_t type, int32_t bulletID);
  void answered();
  void leaveFor(int32_t errorCode);

  int32_t m_iCount = 0;
  std::optional<pX06_BulletInfo> m_special;      // that is being sent
  std::map<int32_t, int32_t> m_codes;            // of the player's bullets whose result is due, by their numbers
  std::map<int32_t, std::deque<int32_t>> m_ids;  // and those that have hit nothing yet, by code
  Patience m_answers{3};                         // the table speaks in every second
};

}  // namespace BD2
