#pragma once

#include "app/text/localization_system.h"
#include "engine/core/json.h"
#include "framework/game/bars/top_bar.h"
#include "framework/game/round/banners.h"
#include "framework/game/sound/game_sound_mgr.h"
#include "games/table/chinese_poker/count_down.h"
#include "games/table/chinese_poker/join.h"

// What all phases show on the table: the large messages, the panels, the player's own points, the words and the cards.
class ChinesePoker_GlobalResource : public Component {
 public:
  Ref<ChinesePoker_Join> server;
  Ref<PX_TopBar> TopBar;
  Ref<GameSoundMgr> SndMgr;
  Ref<TextAsset> m_LangTxt;
  std::vector<Ref<Picture>> m_Poker;  // by card
  Ref<Picture> m_PokerBack_Normal, m_PokerBack_HighClass;
  std::vector<Ref<Image>> cardBacks;  // lie on the table beside the seats' cards

  Ref<Panel> m_RecoverMsg, m_HallList, m_Tabel, m_AdjustPoker, m_Result;
  Ref<Object> WaitPanelRoot, SortFailMsg;
  Ref<Image> m_TabelDark;
  Ref<betting::RoundMessage> message;
  Ref<betting::BetResultBanner> betResult;  // whether the server took the cards as they were laid
  Ref<chinese_poker::CountDownHnd> WaitCountDown;
  Ref<Label> m_txtRoundNo, m_txtBetLimit, m_txtBringMoney, m_DragonPoint, m_TotalPoint;
  Ref<Panel> m_LimitPoint;  // says that the hall has cut the total
  Ref<Label> limitCount;
  std::vector<Ref<Label>> m_RowPoint;  // by row
  Ref<Toggle> m_LeaveRoom;
  Ref<Panel> m_LeaveRoomMsg;
  int32_t FreeModeAutoBackToHallCount = 0;  // rounds in the free hall, after which its list comes back

  void ShowStartMatchMessage() { tell("id_thirteen_start_match"); }
  void ShowExtendedMatchMessage() { tell("id_thirteen_extended"); }
  void ShowGameStartMessage() { tell("id_thirteen_game_start"); }
  void ShowStartBattleMessage();
  void ShowMessageHint(std::string_view words) { message->show(words, {}, betting::RoundMessage::kPurple, 44, 1.5f); }
  void CloseMessage(bool isRightNow) { message->CloseMessage(isRightNow); }

  void ShowWaitPanel(bool open);
  void ClearTable();
  void showCardBacks() const;  // those of the hall
  void showLeaveRoom(bool isShown, bool canChange = true);
  bool wantsToLeave() const { return m_LeaveRoom->on; }
  void OnLeaveRoomClick();
  void showRowPoint(int row, int32_t points);  // "+2"

  std::string word(std::string_view group, int entry) const {
    return LocalizationSystem::GetLocalizedValue(m_words[group].at(0).at(entry).text());
  }
  Ref<Picture> face(int card) const { return m_Poker[size_t(card)]; }
  Ref<Picture> back() const {
    return server->data.isIn(ChinesePokerProtocol::HALL_TYPE_HIGH) ? m_PokerBack_HighClass : m_PokerBack_Normal;
  }
  FIELDS(server, TopBar, SndMgr, m_LangTxt, sized(m_Poker, 52), m_PokerBack_Normal, m_PokerBack_HighClass, cardBacks,
         m_RecoverMsg, m_HallList, m_Tabel, m_AdjustPoker, m_Result, WaitPanelRoot, SortFailMsg, m_TabelDark, message,
         betResult, WaitCountDown, m_txtRoundNo, m_txtBetLimit, m_txtBringMoney, m_DragonPoint, m_TotalPoint,
         m_LimitPoint, limitCount, sized(m_RowPoint, 3), m_LeaveRoom, m_LeaveRoomMsg)
  METHODS(OnLeaveRoomClick)

  Event<bool> emojisAllowed;  // the phase says whether the player may send some

 protected:
  void onCreate() override;

 private:
  void tell(const char* id) {
    message->show(LocalizationSystem::GetLocalizedValue(id), {}, betting::RoundMessage::kPurple, 76);
  }
  Json m_words;
};

void showPanel(const Ref<Panel>&, bool isShown, float secs = 0);  // a hidden one takes no touches
std::string signedNumber(int32_t);                                // "+0", "-4"
