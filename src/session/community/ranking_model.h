#pragma once

#include "net/client/community.h"
#include "net/client/game_client.h"

namespace Va2::User::Ranking {

ENUM_CLASS(RankingToUserCommandType, uint8_t, HAVE_RANKING = 1, USER_CURRENT_SCORE = 2, WIN_SCORE = 3, TOP3 = 4,
           MESSAGE = 5, RESULT = 6)
ENUM_CLASS(UserToRankingCommandType, uint8_t, RANKING_REQ = 1)

struct HaveRankingMsg {  // there will be a contest
  std::string rankName, beginMessage, webLink;
  FIELDS(wide(rankName), wide(beginMessage), narrow(webLink))
};

struct ScoreWithDescription {
  uint32_t arcadeNo = 0, score = 0;
  std::string desc;
  FIELDS(arcadeNo, score, wide(desc))
};

struct PlayerInfo {
  Types::AccountId accountId;
  std::string nickname;
  uint32_t score = 0;
  FIELDS(accountId, wide(nickname), score)
};

struct ResultInfo {
  std::string message;
  std::array<std::string, 3> prizeMesssage;
  FIELDS(wide(message), wide(prizeMesssage))
};

// The contest among the players of one game, as the game's server tells of it. Most of that also appears in the game's
// chat room. What has not come yet is empty.
//
//   auto* contest = RankingModel::of(*m_game);
//   for (std::string gain; contest->PopWinScoreMsg(gain);) showGain(gain);
class RankingModel final : public IRankingModel {
 public:
  using TopPlayers = std::array<PlayerInfo, 3>;
  RankingModel(IUserClient& userClient, IGameClient& gameClient) : m_userClient(userClient), m_gameClient(gameClient) {}
  static RankingModel* of(const IGameClient& game) { return dynamic_cast<RankingModel*>(game.rankingModel()); }

  bool HasRanking() const { return m_hasRanking; }  // it is under way and the player takes part
  uint32_t currentScore = 0;
  const std::string& GetRankingName() const { return m_haveRankingMsg.rankName; }
  const std::string& GetBeginMessage() const { return m_haveRankingMsg.beginMessage; }
  std::string GetWebLink() const;
  const std::string& GetRankingDesc() const { return m_scoreWithDescription.desc; }
  const std::string& GetMessage() const { return m_playMessage; }
  const std::string& GetResultInfo() const { return m_resultInfo.message; }
  const TopPlayers& GetTopPlayerInfo() const { return m_topPlayerInfo; }  // the first place first
  void SetTopPlayersScore(const TopPlayers& players) { m_topPlayerInfo = players; }
  bool PopWinScoreMsg(std::string& message);  // the oldest gain that was not taken

  void SendRankingCommand(UserToRankingCommandType);
  void OnCommand(Command&) override;

 private:
  void OnReceiveRankingMessage(const std::string& message);

  eng::Ref<IUserClient> m_userClient;
  IGameClient& m_gameClient;
  bool m_hasRanking = false;
  HaveRankingMsg m_haveRankingMsg;
  std::string m_playMessage;
  ResultInfo m_resultInfo;
  TopPlayers m_topPlayerInfo;
  ScoreWithDescription m_scoreWithDescription;
  std::vector<std::string> m_winScoreQueue;
};

}  // namespace Va2::User::Ranking
