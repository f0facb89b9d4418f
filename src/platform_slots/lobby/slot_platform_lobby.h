#pragma once

#include "entry/catalogue/game_icon_data.h"
#include "platform_slots/client/slot_game_config.h"

namespace VyrnSlotGame {

class PlatformSlotVisit;

// The application's side of the platform's games, for the whole run: it knows whether the player is in one, turns the
// screen, and sees the player out again. While a slot is played a PlatformSlotVisit does the rest.
class PX_SlotPlatformLobby : public Component {
 public:
  static PX_SlotPlatformLobby& Instance();  // made when it is first asked for
  static bool IsInVyrnSlotGame() { return bool(CurrentGameIconData); }
  static inline GameIcon CurrentGameIconData;
  static inline Event<> ReSizeResolution, ExtraBetOnCB;  // for games: the bets are set up; the extra bet is

  void LobbyEnterGame(GameIcon, const SlotGameConfig* = nullptr);  // a web game has no configuration
  void CheckAndExitVyrnGame();                                     // home
  void ClearPlatformReference();                                   // the game is over, however that came
  static void PX_ScreenOrientation(bool isLandscape);
  static Ref<PlatformSlotVisit> visit();  // none outside a slot

  bool IsAtGameScene = false;  // it stands in a slot's scene, and plays that by itself when there is no lobby
  bool IsShowCmdLog = true;
  Vec3 vc3_ExtraContent{1, 1, 1};  // the scale of a game's pictures in the offer of the extra bet
  FIELDS(IsAtGameScene, IsShowCmdLog, vc3_ExtraContent)

 protected:
  void onCreate() override;

 private:
  static inline Ref<PX_SlotPlatformLobby> m_Instance;
  Ref<PlatformSlotVisit> m_visit;
};

}  // namespace VyrnSlotGame
