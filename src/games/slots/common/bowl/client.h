#pragma once

#include "framework/game/client/game_link.h"
#include "framework/game/jackpot_games/shared_jackpot.h"
#include "games/slots/common/bowl/play.h"
#include "games/slots/common/pick/pick_server.h"

// A bowl slot's link to its server. A subclass for each protocol writes the requests, and reads the replies into
// `room`, `recovery`, `play` and `pick`; a reply that can't be shown changes nothing and answers nothing.
class BowlClient : public GameLink, public PickServer {
 public:
  int32_t m_iGameID = 0;  // unless the lobby has opened the game under another name
  std::string m_sGameName;

  bowl::Room room;
  bowl::Recovery recovery;
  bowl::Play play;
  SharedJackpot jackpot;
  Event<> joinComplete;
  Event<const std::vector<int32_t>&> potsChanged;

  void connect();
  virtual void send_Spin_Req(int32_t iBaseBet, int32_t iLineBet) = 0;
  virtual void send_SpinSettle_Req() = 0;
  virtual void Send_FreeSpinReq() = 0;
  virtual void Send_FreeSettleReq() = 0;
  void Send_CheatReq(int32_t cheatItem) { send(kCheat, cheatItem); }
  bool isAnswered() const { return m_awaited.empty(); }
  Wait answer() override { return until({this, &BowlClient::isAnswered}); }

  FIELDS(m_iGameID, m_sGameName)

 protected:
  static constexpr uint8_t kCheat = 100;  // the testers' request and its answer

  void onCreate() override;
  virtual void listen() = 0;
  virtual std::unique_ptr<LocalServer> makeLocalServer() const;  // none

  template <class... A>
  void ask(std::vector<CommandType> answers, CommandType type, const A&... content) {
    m_awaited = answers;
    request(type, content...).answeredBy(std::move(answers));
  }
  void arrived(CommandType);
  template <class... A>
  Route& onAnswer(CommandType type, std::type_identity_t<Callback<void(const A&...)>> handler) {
    return on<A...>(type, handler).then({this, [this, type] { arrived(type); }});
  }

  // Of a join, which may bring no face, or a part of one.
  static bowl::Face lastFace(bowl::Face, int32_t symbols);

  // These throw.
  static void checkFace(const bowl::Face&, int32_t symbols);
  static void checkStrips(const bowl::Strips&);
  static void checkBets(const bowl::Room&);
  static void checkRange(int32_t value, int32_t from, int32_t to);

 private:
  std::vector<CommandType> m_awaited;
};
