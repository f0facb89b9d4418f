/*
 * Keeps the latest news of a game's contest and repeats most of it in the game's chat room.
 * OnCommand() stores each record for the getters before it announces anything; gains wait in a
 * queue until PopWinScoreMsg() takes them.
 */
#include "session/community/ranking_model.h"

#include "net/records/chat.h"
#include "net/records/protocol.h"
#include "session/core/guard.h"
#include "session/login/web_config.h"

namespace Va2::User::Ranking {

using Detail::whole;

[[maybe_unused]] static const bool kIsInGames = (Community::makeRanking = [](IUserClient& user, IGameClient& game) {
  return std::make_unique<RankingModel>(user, game);
}, true);

void RankingModel::OnCommand(Command& command) {
  switch (RankingToUserCommandType(command.type())) {
    case RankingToUserCommandType::HAVE_RANKING:
      m_haveRankingMsg = whole<HaveRankingMsg>(command);
      return OnReceiveRankingMessage(m_haveRankingMsg.rankName + " " + m_haveRankingMsg.beginMessage);
    case RankingToUserCommandType::USER_CURRENT_SCORE:
      m_scoreWithDescription = whole<ScoreWithDescription>(command);
      // This score replaces the total, while WIN_SCORE adds to it: 100 followed by a gain of 20
      // gives 120. Both overwrite the same description, so GetRankingDesc() gives the text of
      // whichever came last.
      currentScore = m_scoreWithDescription.score;
      m_hasRanking = true;
      return OnReceiveRankingMessage("目前積分 : " + std::to_string(currentScore));
    case RankingToUserCommandType::WIN_SCORE:
      m_scoreWithDescription = whole<ScoreWithDescription>(command);
      currentScore += m_scoreWithDescription.score;
      return m_winScoreQueue.push_back(m_scoreWithDescription.desc);
    case RankingToUserCommandType::TOP3:
      m_topPlayerInfo = whole<TopPlayers>(command);
      return;
    case RankingToUserCommandType::MESSAGE:
      m_playMessage = command.ReadString(Common::StringType::WIDE);
      return OnReceiveRankingMessage(m_playMessage);
    case RankingToUserCommandType::RESULT: {
      m_resultInfo = whole<ResultInfo>(command);
      // Only the participation ends. Score, name and top players stay readable until new ones
      // arrive.
      m_hasRanking = false;
      OnReceiveRankingMessage(m_resultInfo.message);
      // The binding is made on a copy, so joining the prizes leaves m_resultInfo as received. "A",
      // "" and "C" become "A，C".
      auto [prizes, second, third] = m_resultInfo.prizeMesssage;
      for (const std::string& more : {second, third})
        if (!more.empty()) prizes += "，" + more;
      return OnReceiveRankingMessage(prizes);
    }
  }
}

void RankingModel::OnReceiveRankingMessage(const std::string& message) {
  // Without a chat room the line is lost, but the stored values remain.
  if (INotification* room = m_gameClient.chatroomModel())
    room->AddChatMessage({"競賽訊息", Types::Color::YELLOW, 1, Types::ChatType::ANNOUNCE, message, {0}});
}

std::string RankingModel::GetWebLink() const {
  const std::string& link = m_haveRankingMsg.webLink;
  return link.empty() ? "http://www." + WebConfig::domains.production + "/" : link;
}

bool RankingModel::PopWinScoreMsg(std::string& message) {
  // Cleared first, so that the caller never keeps an old text when false is returned.
  message.clear();
  if (m_winScoreQueue.empty()) return false;
  message = m_winScoreQueue.front();
  m_winScoreQueue.erase(m_winScoreQueue.begin());
  return true;
}

void RankingModel::SendRankingCommand(UserToRankingCommandType type) {
  // The user client may be gone by now; then nothing is sent. Otherwise the request travels as a
  // command within a pass command to this game.
  if (m_userClient)
    m_userClient->SendPassCommandToGame(m_gameClient.gameIndex(),
                                        Command(Protocols::UserToGamePassCommandType::RANKING, Command(type)));
}

}  // namespace Va2::User::Ranking
