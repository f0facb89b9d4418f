#pragma once

#include "framework/game/client/game_link.h"
#include "games/fish/common/net/cmd_worker.h"
#include "games/fish/common/stage/event_system.h"
#include "games/fish/common/stage/game_data.h"

namespace fish {

enum class ENUM_NETWORK_STATUS { GOOD, DELAY, BAD };

// A shooter's requests, and the server's commands as events. It shows refusals itself, and rates the line by how often
// the players' update comes. The game's entry drives it.
class BD2Plus_Network : public Component {
 public:
  bool IsDebugMode = false;       // every command goes to the log
  bool isError = false;           // nothing is taken any more
  bool HandleGamePackets = true;  // false between two rooms: what is said of the play is dropped

  Event<const ThemeSetting&> onJoinLobby;
  Event<const std::vector<RoomData>&> onRoomList;
  Event<const GameInfo&> onGameInfo;
  Event<const std::vector<PlayerInfo>&> onPlayers;
  Event<const std::vector<MainScriptInfo>&> onScripts;  // never empty
  Event<const std::vector<BulletInfo>&> onBullets;
  Event<const std::vector<BlastResultInfo>&> onBlasts;
  Event<const SupplyFishInfo&> onSupplyFish;
  Event<const BlastResultInfo&> onBlast;
  Event<int32_t /*bulletCode*/> onHitLost;  // its answer doesn't come
  Event<int32_t /*bulletCode*/> onChargeFailed;
  Event<> onLeftRoom;
  Event<> onProtocolError;
  Event<ENUM_NETWORK_STATUS> onStatusChanged;
  Event<int32_t /*updates*/> onRated;

  virtual void Initialize();
  virtual void Update(float deltaTime);
  GameLink& link() const { return *m_Link; }
  // On the wire amounts are credits, which the room may value higher than the session's money. All others are money.
  int32_t inMoney(int32_t credits) const;
  int32_t inCredits(int32_t money) const { return money / m_ratio; }
  template <class Record>
  Record inMoney(Record record) const {  // or a list of them
    for (int32_t* amount : Amounts::of(record)) *amount = inMoney(*amount);
    return record;
  }

  void Send_room_list_req();
  virtual void Send_game_info_req(int32_t roomNo, int32_t roomPassword);
  void Send_shoot_req(int32_t bulletCode, int32_t playerBet, Vec2 tap = {}, int32_t fishSID = -1);
  // When no answer comes, the play goes on as if nothing had been caught: onHitLost.
  void Send_blast_req(int32_t bulletCode, std::vector<int16_t> fishIDs = {}, HitData = {}, int32_t bet = 0);
  void forgetHits(const Callback<bool(int32_t bulletCode)>&);  // whose answers change nothing any more
  void Send_leave_room_req();

  FIELDS(m_Link, m_Events, m_GameData, m_UsesWorker)

 protected:
  using S2C = ENUM_S2C_PROTOCOL;
  using C2S = ENUM_C2S_PROTOCOL;

  void logSending(C2S) const;
  template <class Record>
  void report(const Event<const Record&>& event, const Record& record) const {
    if (IsDebugMode) dump(describe(record));
    event(inMoney(record));
  }
  template <class Record>
  std::string describe(const Record& record) const {
    return ToString(record);
  }
  std::string describe(const BlastResultInfo& blast) const { return ToString(blast, m_hitForm); }
  std::string describe(const std::vector<BlastResultInfo>&) const;
  static void dump(const std::string&);
  virtual void rate(float deltaTime);  // how well the line does
  void showStatus(ENUM_NETWORK_STATUS);
  void takeTheme(const ThemeSetting&);
  void takePlayers(const std::vector<PlayerInfo>&);
  void takeScripts(const std::vector<MainScriptInfo>&);
  virtual void send(const ShootReq&, Vec2 tap);  // the record has whole numbers
  virtual void send(const BlastReq&, int32_t bet);
  virtual void tellChargeFailed(int32_t reason);
  virtual void noteBullet(C2S, int32_t /*bulletCode*/) const {}  // a shot or a hit has been sent

  HitData::Form m_hitForm = HitData::Heading;
  Ref<GameLink> m_Link;
  Ref<BD2Plus_EventSystem> m_Events;
  Ref<BD2Plus_GameData> m_GameData;

 private:
  bool isOfThePlay(uint8_t type) const;
  bool admits(uint8_t type);
  void logLoading() const;
  void takeParsed();
  void missAnswers();
  void takeChargeFailed(const ChargeFailed&);
  void showRefusal(int32_t code, uint8_t type);
  void stopWith(std::string_view title, int32_t code);

  int32_t m_ratio = 1;
  bool m_UsesWorker = false;  // so all is parsed on the main thread
  BD2Plus_SPCmdWorker m_Worker;
  std::map<int32_t, Patience> m_hits;  // by the bullet's code
  float m_NetworkTime = 0;
  int32_t m_RecvTimes = 0;
  ENUM_NETWORK_STATUS m_NetworkStatus = ENUM_NETWORK_STATUS::BAD;
};

}  // namespace fish
