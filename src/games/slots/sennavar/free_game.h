#pragma once

#include "games/slots/common/boards/board_free_game.h"
#include "platform_slots/tools/image_text.h"

namespace QEB_GAME_EX {

class G121_AnimeEvent : public BoardAnimeEvent {};

class G121_SceneCtrl : public LookSwitch {
 public:
  void FGTransBG(bool toFreeGame, const ReelGrid& mainGameReels) override;
};

// The free game has bubbles of its own; the main game's wait until it is over. "sg_map" has a spin under "2", the small
// and the big bubbles under "3" and "4", the main game's reels under "5" and the spins won again under "6". The first
// board's Animator has "in" and "out", the last one's "Appear".
class G121_FreeGameCtrl : public BoardFreeGame {
 public:
  G121_FreeGameCtrl() : BoardFreeGame(0) {}
  void Recovery(const Json& script) override;

  Ref<CVUI_ImageText> m_YouWinBoardText;
  FIELDS_ON(BoardFreeGame, m_YouWinBoardText)

 protected:
  void onCreate() override;
  void ReceiveInitData(const Json& data) override;
  void ReceiveProcessData(const Json& data) override;
  void afterLastSpin() override;
  void onBoardOpens(bool isRetrigger) override;
  void onBoardStarts() override { m_FGBoard_BGM = audio::loop("Free_BoardAppear"); }
  void onBoardLeaves() override;
  void onBoardGone() override { audio::stop(m_FGBoard_BGM); }
  void onLookChanges() override;
  void ShowAwardAnimeBoardStart() override;
  void ShowAwardAnimeBoardEnd() override;

 private:
  void putBubblesAside();
  void OpenShowAwardAnimeBoard();

  double m_dTotalWinValue = 0;
  audio::Source m_FGBoard_BGM;
  bool m_isLastBoardUp = false;
};

}  // namespace QEB_GAME_EX
