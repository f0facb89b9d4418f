#pragma once

#include "games/fish/brindor3/net/network_manager.h"
#include "games/fish/brindor3/ui/award_system.h"

namespace Brindor3::UI {

// A win in large digits, which roll one after the other, the last one first.
class MegaNumCtrl : public Component {
 public:
  void Hide();
  Routine SetValue(int32_t value);
  FIELDS(m_arrNum)

 private:
  std::vector<Ref<Label>> m_arrNum;  // as many as it may need
};

// The treasure that the player's shots fill. A full one is opened as soon as the server allows, and pays a small, a big
// or a mega win, or gives some energy back.
class EventTreasure : public Component {
 public:
  void Toggle(bool isOn);
  void SyncBar(int32_t value, bool sendOpenReq);  // in hundredths of a per cent; it only grows
  void ShowAward(const Network::JpTreasureAck&);
  void MegaWinMsg(const Network::JpWinnerBroadcast&);
  int32_t barValue() const { return int32_t(m_rtfBar->fill * 10000); }

  FIELDS(m_rtfTreasureRoot, m_rtfBar, m_tfBarScaleCntr, m_aniTreasure, m_arrTreasure, m_imgTreasureLight, m_txtAward,
         m_AwardMega, m_Num, m_txtWinner, m_psOpen, m_psTreasureCloseShine, m_Network, m_Data, m_Awards, m_Sound)

 protected:
  void onCreate() override;
  void onUpdate() override;

 private:
  enum State { NONE, FILLING, SHOW_AWARD };
  enum Size { energy = 0, small = 65, big = 80, mega = 100 };
  Size sizeOf(int32_t win) const;
  Routine award(int32_t win, int32_t barValue);
  Routine showSmall(Size, std::string text, int32_t win, int32_t barValue);
  Routine showMega(int32_t win);
  void filled(bool sendOpenReq);
  void rock(bool hurries);

  Ref<Object> m_rtfTreasureRoot, m_AwardMega, m_tfBarScaleCntr;
  Ref<Image> m_rtfBar, m_aniTreasure, m_imgTreasureLight;
  std::vector<Ref<Picture>> m_arrTreasure;  // closed, open
  Ref<Label> m_txtAward, m_txtWinner;
  Ref<MegaNumCtrl> m_Num;
  Ref<Particles> m_psOpen, m_psTreasureCloseShine;
  Ref<Network::NetworkManager> m_Network;
  Ref<GameData> m_Data;
  Ref<AwardSystem> m_Awards;
  Ref<fish::BD2Plus_SoundManager> m_Sound;
  Tween m_filling;
  State m_state = NONE;
  float m_sinceRock = 0;
  bool m_bWaitOpen = false;
};

}  // namespace Brindor3::UI
