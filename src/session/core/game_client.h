#pragma once

#include "net/client/community.h"
#include "net/client/game_client.h"

namespace Va2::User::Detail {

class UserClient;

class GameClient final : public IGameClient, public std::enable_shared_from_this<GameClient> {
 public:
  ENUM(State, uint8_t, INITIAL, JOINING, JOIN_FAILED, JOINED, LEAVING, LEFT)

  GameClient(UserClient&, IGameClientCallbacks&);
  void Join(std::string_view themeName, const Types::ReleaseVersion&) override;
  void Leave() override;
  void SendCommand(const Command&) override;
  void SendCommandToService(Types::ServiceType, const Command&) override;
  bool IsJoined() const override { return m_state == JOINED; }
  bool IsLeft() const override { return m_state == LEFT; }
  bool isHeard() const { return bool(m_callbacks); }  // false: the game went away while it was joining

  Types::GameId gameId() const override { return m_permit.themeId.gameId(); }
  uint32_t gameIndex() const override { return m_permit.gameIndex; }
  Types::ThemeId themeId() const override { return m_permit.themeId; }
  const std::string& themeName() const override { return m_permit.themeName; }
  const std::string& themeTitle() const override { return m_permit.themeTitle; }
  UserJoinGameResult joinResult() const override { return m_permit.result; }
  LeaveGameReason leaveReason() const override { return m_leaveReason; }
  INotification* chatroomModel() const override { return m_chatroom.get(); }
  IRankingModel* rankingModel() const override { return m_ranking.get(); }

  // The session's: what the base server decides.
  void OnJoinedGame(const PermitJoinGameContent&);
  void onExpelled(LeaveGameReason);
  LeaveGameReason permittedReason() const;  // of the leave that was asked for
  void onLeaveRefused();
  void OnLeftGame(LeaveGameReason);
  void OnCommand(Command&);

 private:
  void leave(LeaveGameReason expelReason, Types::UserDisconnectReason);
  template <class F>
  void tellGame(std::string_view callback, F&& call);
  void warn(std::string_view what) const;

  eng::Ref<UserClient> m_userClient;
  eng::Ref<IGameClientCallbacks> m_callbacks;
  std::unique_ptr<INotification> m_chatroom;
  std::unique_ptr<IRankingModel> m_ranking;
  State m_state = INITIAL;
  PermitJoinGameContent m_permit;  // its theme's name is the wanted one until it has come
  LeaveGameReason m_leaveReason = LeaveGameReason::UNDEF, m_expelReason = LeaveGameReason::UNDEF;
};

}  // namespace Va2::User::Detail
